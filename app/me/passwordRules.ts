import { S } from "../texts/S.ts"
import { isPassword, isWeakNasPassword } from "../ui/inputRules.ts"

export interface PasswordChange {
  /** What the user typed for the password that holds now. */
  old: string
  new: string
  again: string
}

/** A password of the cloud account and one of a NAS follow different rules. */
export const passwordKinds = {
  cloud: {
    most: 20,
    rule: () => S.passwdRule1,
    mistakeIn: (password: string) => (isPassword(password) ? undefined : S.passwdUnlegal),
  },
  nas: {
    most: 16,
    rule: () => S.and1,
    mistakeIn(password: string) {
      if (password.length < 8) return S.passwdRule2
      if (/[^a-zA-Z0-9&*._]/.test(password)) return S.passwdRule4
      if (isWeakNasPassword(password)) return S.weakPasswd
      return password.length > 16 ? S.passwdLimit : undefined
    },
  },
}
export type PasswordKind = keyof typeof passwordKinds

/** The first thing that is wrong with what was typed. */
export function mistakeIn(typed: PasswordChange, kind: PasswordKind, current: string) {
  if (!typed.old || !typed.new || !typed.again) return S.passwdRule3
  if (typed.old !== current) return S.oldPasswdErr
  if (typed.new === typed.old) return S.onPasswdSame
  if (typed.again !== typed.new) return S.twoPasswdDiff
  return passwordKinds[kind].mistakeIn(typed.new)
}
