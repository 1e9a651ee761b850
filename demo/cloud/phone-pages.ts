import { createAccount, needFreePhone, setPassword } from "./accounts.ts"
import type { Cloud } from "./cloud.ts"
import { html, page, type Html } from "./html.ts"
import { Refused } from "./refused.ts"
import { checkCode, checkProof, sendCode } from "./sms.ts"
import { md5 } from "./vault.ts"

type Fields = Record<string, string>

/** A page in two steps: the phone number, then the code sent there with a new password. */
interface PhonePage {
  title: string
  start: string
  button: string
  done: string
  /** Before a code is sent. */
  check(cloud: Cloud, country: string, phone: string): void
  finish(cloud: Cloud, country: string, phone: string, password: string): void
}

const register: PhonePage = {
  title: "Create your account",
  start: "For accounts outside mainland China. We send a code to your phone.",
  button: "Create account",
  done: "Your account is ready. Go back to the app and sign in with your country code and phone number.",
  check: (cloud, country, phone) => needFreePhone(cloud, { country, phone }),
  finish(cloud, country, phone, password) {
    createAccount(cloud, { country, phone, password, userName: `${phone.slice(0, 3)}***` })
  },
}

const retrieve: PhonePage = {
  title: "Reset your password",
  start: "Type the phone number of your account. We send a code to it.",
  button: "Set new password",
  done: "Your new password holds from now on. Go back to the app and sign in.",
  check: (cloud, country, phone) => void abroad(cloud, country, phone),
  finish: (cloud, country, phone, password) => setPassword(cloud, abroad(cloud, country, phone), password),
}

export const phonePages = {
  "/register": { answer: (cloud: Cloud, fields?: Fields) => answer(register, cloud, fields) },
  "/retrievePwd": { answer: (cloud: Cloud, fields?: Fields) => answer(retrieve, cloud, fields) },
}

const countries: Record<string, string> = {
  44: "United Kingdom",
  1: "United States, Canada",
  33: "France",
  49: "Germany",
  39: "Italy",
  34: "Spain",
  31: "Netherlands",
  47: "Norway",
  61: "Australia",
  65: "Singapore",
  81: "Japan",
  852: "Hong Kong",
}

function answer(which: PhonePage, cloud: Cloud, fields: Fields = {}): string {
  const { country = "44", phone = "", code, password = "" } = fields
  if (!phone) return page(which.title, phoneStep(which, fields))
  try {
    if (!Object.hasOwn(countries, country) || !/^\d{5,15}$/.test(phone)) throw new Refused("badParameter")
    if (code === undefined) {
      which.check(cloud, country, phone)
      sendCode(cloud, phone)
      return page(which.title, codeStep(which, fields))
    }
    if (!passwordRule.test(password))
      return page(which.title, codeStep(which, fields, "Choose a password by the rule."))
    const useProof = checkProof(cloud, phone, checkCode(cloud, phone, code))
    which.finish(cloud, country, phone, md5(password))
    cloud.change(useProof)
    return page(which.title, html`<p role="status">${which.done}</p>`)
  } catch (error) {
    if (!(error instanceof Refused)) throw error
    return page(which.title, (code === undefined ? phoneStep : codeStep)(which, fields, error.message))
  }
}

function phoneStep(which: PhonePage, { country = "44", phone = "" }: Fields, problem?: string): Html {
  const options = Object.entries(countries).map(
    ([code, name]) => html`<option value="${code}" ${code === country && "selected"}>${name} (+${code})</option>`,
  )
  return html`${problemLine(problem)}
    <p>${which.start}</p>
    <form method="post">
      <label
        >Country
        <select name="country">
          ${options}
        </select></label
      >
      <label>
        Phone number
        <input name="phone" value="${phone}" type="tel" inputmode="numeric" pattern="[0-9]{5,15}" required autofocus />
      </label>
      <button>Send code</button>
    </form>`
}

function codeStep(which: PhonePage, { country, phone }: Fields, problem?: string): Html {
  return html`${problemLine(problem)}
    <p>We sent a code to +${country} ${phone}.</p>
    <form method="post">
      <input type="hidden" name="country" value="${country}" />
      <input type="hidden" name="phone" value="${phone}" />
      <label>
        Code
        <input name="code" inputmode="numeric" pattern="[0-9]{6}" autocomplete="one-time-code" required autofocus />
      </label>
      <label>
        New password
        <input name="password" type="password" autocomplete="new-password" minlength="6" maxlength="20" required />
        <small>6 to 20 characters. Mix letters, digits or symbols.</small>
      </label>
      <button>${which.button}</button>
    </form>`
}

const passwordRule = /^(?![0-9]+$)(?![a-zA-Z]+$)(?![\W_]+$)[0-9A-Za-z\W_]{6,20}$/

function problemLine(problem?: string): Html | undefined {
  return problem === undefined ? undefined : html`<p class="problem" role="alert">${problem}</p>`
}

function abroad(cloud: Cloud, country: string, phone: string) {
  const account = cloud.state.accounts.find((one) => one.country === country && one.phone === phone)
  if (!account) throw new Refused("notRegistered")
  return account
}
