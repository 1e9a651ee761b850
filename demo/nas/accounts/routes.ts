/*
 * Answers the requests about signing in and out and about a user's own account. The sign-in is the
 * one handler here that works without a session; it opens the one that later calls are bound to.
 * Details and password changes go through a check that the named user is the caller, while group
 * memberships may be asked about anyone. Passwords stay encrypted, except while a new one is
 * checked.
 */
import { type Call, needSelf, noRight, Refusal, type Routes } from "../call.ts"
import { Code } from "../codes.ts"
import { text, wrong } from "../members.ts"
import { administrators, appNames } from "./accounts.ts"

const granted = 2
const denied = 1

function own(call: Call, named: unknown) {
  needSelf(call, named)
  // The session holds the name just as the account has it, so the exact search finds it as long as
  // the account exists.
  return call.nas.accounts.find(call.user)!
}

/** 8 to 16 letters, digits and signs, at least one of each. */
const isGoodPassword = (password: string) =>
  /^[A-Za-z\d&*._]{8,16}$/.test(password) && [/[A-Za-z]/, /\d/, /[&*._]/].every((kind) => kind.test(password))

function memberships(domain: boolean) {
  return ({ nas, query }: Call) => {
    const user = nas.accounts.find(text(query, "account_name"))
    if (!user || user.domain !== domain) throw new Refusal(Code.failed, "There is no such user.")
    // The set drops the second "administrators", which the stored groups may hold too, and keeps
    // it first in the list.
    const groups = new Set([
      administrators,
      ...nas.accounts.groups(false),
      ...(domain ? nas.accounts.groups(true) : []),
    ])
    return { accounts: [...groups].map((name) => ({ account_name: name, join: user.groups.includes(name) ? 1 : 0 })) }
  }
}

export const accountRoutes: Routes = {
  "POST /login": ({ nas, body }) => {
    const user = nas.accounts.typed(text(body, "nasUser"))
    // Both sides are encrypted texts, and the cipher gives equal texts for equal passwords. One
    // refusal covers both cases, so the reply does not tell whether the user exists.
    if (!user || user.password !== text(body, "nasPasswd"))
      throw new Refusal(Code.wrongPassword, "The user name or the password is wrong.", { loginERR: 1 })
    // The stored name is used and not the typed one, because later checks compare it letter for
    // letter.
    return { nasPassKey: nas.sessions.open(user.name).key, nasUser: user.name }
  },

  "GET /logout": ({ nas, session }) => {
    if (nas.switches.refuseLogout) throw new Refusal(Code.failed, "The NAS could not sign you out.")
    nas.sessions.end(session)
  },

  "GET /keepalive": () => {},

  "GET /account/user/setting": (call) => ({ passwd: own(call, call.query.user_name).password }),

  "GET /account/info": (call) => ({ modify_passwd: own(call, call.query.account_name).mayChangePassword }),

  "PUT /account/user/passwd": (call) => {
    const user = own(call, call.body.usr_name)
    if (!user.mayChangePassword) throw noRight()
    const password = call.nas.cipher.decrypt(text(call.body, "passwd"))
    // The rules can only be checked on the plain text, so the decryption has to come first.
    if (!isGoodPassword(password)) throw wrong("passwd")
    call.nas.accounts.store.change(() => (user.password = call.nas.cipher.encrypt(password)))
  },

  "GET /account/app": (call) => {
    const user = own(call, call.query.account_name)
    const value = (app: (typeof appNames)[number]) => (user.deniedApps.includes(app) ? denied : granted)
    return { apps: appNames.map((app) => ({ app, group_permissions: 0, permissions: value(app) })) }
  },

  "GET /account/relation": memberships(false),
  "GET /account/domain/relation": memberships(true),
}
