import { S } from "../texts/S.ts"
import { PasswordField, TextField } from "../ui/fields.tsx"
import { Lock, Person } from "../ui/icons.tsx"
import type { AccountLogin } from "./logins.ts"

interface AccountFieldsProps {
  login: AccountLogin
  onChange: (login: AccountLogin) => void
  hints: Record<keyof AccountLogin, string>
  /** What is wrong with the name. */
  error: string | undefined
  /** The user has tried to go on, so that an empty password is told, too. */
  isChecked: boolean
}

/** Name and password of an account on a NAS. */
export function AccountFields({ login, onChange, hints, error, isChecked }: AccountFieldsProps) {
  return (
    <>
      <TextField
        icon={Person}
        value={login.username}
        onChange={(username) => onChange({ ...login, username })}
        hint={hints.username}
        autoComplete="username"
        error={error}
        clearable
        firstFocus
      />
      <PasswordField
        icon={Lock}
        value={login.passwd}
        onChange={(passwd) => onChange({ ...login, passwd })}
        hint={hints.passwd}
        autoComplete="current-password"
        error={isChecked && !login.passwd ? S.printPasswd : undefined}
      />
    </>
  )
}
