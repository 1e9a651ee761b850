import { useState, type ComponentProps, type ReactNode } from "react"
import { IconButton } from "./Button.tsx"
import styles from "./fields.module.css"
import { ChevronDown, Close, Eye, EyeOff, Search, type Icon } from "./icons.tsx"
import { label as nameOf } from "./labels.ts"

type InputProps = Pick<
  ComponentProps<"input">,
  "type" | "inputMode" | "maxLength" | "disabled" | "autoComplete" | "name" | "enterKeyHint" | "ref" | "onBlur"
>

interface TextFieldProps extends InputProps {
  value: string
  onChange: (value: string) => void
  /** Shown while the field is empty, and its name for screen readers. */
  hint: string
  /** Its name where the hint is only an example. */
  label?: string
  icon?: Icon
  /** Stands before the text, after the icon. */
  before?: ReactNode
  /** Stands at the right end: a unit, a choice, a button. */
  after?: ReactNode
  clearable?: boolean
  /** Takes digits only, and so many at the most. */
  digits?: number
  /** What is wrong with the value, shown below it. */
  error?: string
  /** Takes the focus when its screen or dialog opens. */
  firstFocus?: boolean
}

export function TextField(props: TextFieldProps) {
  const {
    value,
    onChange,
    hint,
    label = hint,
    icon: Icon,
    before,
    after,
    clearable,
    digits,
    error,
    firstFocus,
    ...input
  } = props
  return (
    <div>
      <label className={styles.field} data-invalid={Boolean(error) || undefined}>
        {Icon && <Icon size={20} className={styles.icon} />}
        {before}
        <input
          autoCapitalize="off"
          autoCorrect="off"
          spellCheck={false}
          autoComplete="off"
          inputMode={digits ? "numeric" : undefined}
          {...input}
          value={value}
          placeholder={hint}
          aria-label={label}
          data-first-focus={firstFocus || undefined}
          aria-invalid={Boolean(error) || undefined}
          onChange={({ target }) => onChange(digits ? onlyDigits(target.value, digits) : target.value)}
        />
        {clearable && value && !input.disabled && <ClearButton onClick={() => onChange("")} />}
        {after}
      </label>
      {error && (
        <p className={styles.error} role="alert">
          {error}
        </p>
      )}
    </div>
  )
}

const onlyDigits = (text: string, most: number) => text.replaceAll(/\D/g, "").slice(0, most)

function ClearButton({ onClick }: { onClick: () => void }) {
  return (
    <button type="button" className={styles.clear} aria-label={nameOf("clear")} onClick={onClick}>
      <Close size={12} />
    </button>
  )
}

/** Hides what is typed until the eye is tapped. */
export function PasswordField(props: Omit<TextFieldProps, "type" | "after" | "clearable">) {
  const [isVisible, setVisible] = useState(false)
  return (
    <TextField
      {...props}
      type={isVisible ? "text" : "password"}
      after={
        <IconButton
          icon={isVisible ? Eye : EyeOff}
          label={nameOf(isVisible ? "hidePassword" : "showPassword")}
          onClick={() => setVisible(!isVisible)}
          size={20}
          tone="second"
        />
      }
    />
  )
}

interface PhoneFieldProps extends Omit<TextFieldProps, "type" | "before" | "clearable"> {
  /** The country's code with its plus sign. */
  prefix: string
  /** Lets the user choose another country. */
  onPrefix?: () => void
}

export function PhoneField({ prefix, onPrefix, ...rest }: PhoneFieldProps) {
  const before = onPrefix ? (
    <button
      type="button"
      className={styles.prefix}
      aria-label={`${nameOf("countryCode")} ${prefix}`}
      onClick={onPrefix}
    >
      {prefix}
      <ChevronDown size={16} />
    </button>
  ) : (
    <span className={styles.prefix}>{prefix}</span>
  )
  return <TextField inputMode="tel" autoComplete="tel-national" {...rest} before={before} clearable />
}

/** The cells only show the digits; they are typed or pasted into one field that lies over them. */
export function CodeField({ value, onChange, length = 6, label = nameOf("code"), firstFocus }: CodeFieldProps) {
  return (
    <div className={styles.code}>
      <input
        value={value}
        aria-label={label}
        inputMode="numeric"
        autoComplete="one-time-code"
        data-first-focus={firstFocus || undefined}
        onChange={(event) => onChange(onlyDigits(event.target.value, length))}
        onSelect={({ currentTarget: input }) => input.setSelectionRange(input.value.length, input.value.length)}
      />
      {Array.from({ length }, (_, place) => (
        <span key={place} aria-hidden data-next={place === Math.min(value.length, length - 1) || undefined}>
          {value[place]}
        </span>
      ))}
    </div>
  )
}

interface CodeFieldProps {
  value: string
  onChange: (digits: string) => void
  length?: number
  label?: string
  firstFocus?: boolean
}

interface SearchFieldProps extends Pick<TextFieldProps, "firstFocus" | "ref"> {
  value?: string
  onChange?: (value: string) => void
  hint: string
  /** Makes it a button that leads to a search page. */
  onOpen?: () => void
}

export function SearchField({ value = "", onChange = () => {}, hint, onOpen, ...rest }: SearchFieldProps) {
  if (onOpen)
    return (
      <button type="button" className={`${styles.field} ${styles.search}`} onClick={onOpen}>
        <Search size={20} className={styles.icon} />
        <span className={styles.hint} data-set={value !== "" || undefined}>
          {value || hint}
        </span>
      </button>
    )
  return (
    <search className={styles.searching}>
      <TextField
        {...rest}
        type="search"
        enterKeyHint="done"
        icon={Search}
        value={value}
        onChange={onChange}
        hint={hint}
        clearable
      />
    </search>
  )
}
