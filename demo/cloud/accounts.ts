/*
 * Answers the requests about accounts: signing in, registering, changing name, number or password,
 * and closing. A handler under `open` gets no account and finds it through the body, while one
 * under `answer` is handed the account. Handlers first read and check the body, throwing `Refused`
 * at the first thing that does not fit, and only then edit the state through `cloud.change`. A
 * proof of a phone number is checked early but spent last, by calling the function that
 * `checkProof` returned.
 */
import { randomUUID } from "node:crypto"
import { digest, phone, text } from "./body.ts"
import type { Cloud } from "./cloud.ts"
import { Refused } from "./refused.ts"
import type { CloudRequests, Region } from "./requests.ts"
import { checkCode, checkProof, sendCode } from "./sms.ts"
import { sharedAs, type Account } from "./state.ts"
import { md5 } from "./vault.ts"

export const accountRequests: CloudRequests = {
  "/openapi/user/account/token/get": {
    at: "country",
    open({ cloud, body, region }) {
      if (body.passwordVersion !== 1) throw new Refused("badParameter")
      const account = accountNamed(cloud, text(body, "username"), region)
      if (!account) throw new Refused("wrongPassword")
      const known = cloud.vault.open(account.password)
      // Sign-in sends neither the password nor its digest, but the MD5 of the digest followed by
      // its own first 8 characters: for a digest starting "0a1b2c3d", md5(digest + "0a1b2c3d").
      // The cloud works out the same value, so it must be able to read the stored digest back; a
      // one-way hash would not do.
      checkPassword(cloud, account, md5(known + known.slice(0, 8)) === body.password, "wrongPassword")
      return { accessToken: cloud.signIn(account) }
    },
  },

  "/openapi/user/account/get": {
    at: "country",
    answer: ({ account }) => ({ userName: account.userName, phone: account.phone }),
  },

  "/openapi/user/organization/sub/query": { at: "account", answer: () => {} },

  "/openapi/user/account/register/check": {
    at: "mainland",
    open: ({ cloud, body }) => ({ isRegistered: cloud.accountByPhone(phone(body)) ? 1 : 0 }),
  },

  "/openapi/user/account/verifycode/get": {
    at: "mainland",
    open: ({ cloud, body }) => sendCode(cloud, phone(body)),
  },

  "/openapi/user/account/verifycode/check": {
    at: "mainland",
    open: ({ cloud, body }) => ({ verifyGuid: checkCode(cloud, phone(body), text(body, "verifyCode")) }),
  },

  "/openapi/user/account/register": {
    at: "mainland",
    open({ cloud, body }) {
      const useProof = checkProof(cloud, phone(body), text(body, "verifyGuid"))
      const wanted = { phone: phone(body), password: digest(body, "password"), userName: text(body, "nickName", 32) }
      // This may still refuse a number that is taken, so the proof is spent after it and stays
      // usable when registration fails.
      createAccount(cloud, { ...wanted, country: "86" })
      cloud.change(useProof)
    },
  },

  "/openapi/user/account/password/reset": {
    at: "mainland",
    open({ cloud, body }) {
      // The proof comes before the search for the account, so only someone who holds one learns
      // that a number is not registered.
      const useProof = checkProof(cloud, phone(body), text(body, "verifyGuid"))
      const account = cloud.accountByPhone(phone(body))
      if (!account) throw new Refused("notRegistered")
      setPassword(cloud, account, digest(body, "password"))
      cloud.change(useProof)
    },
  },

  "/openapi/user/account/update": {
    at: "country",
    // The pattern wants 1 to 32 letters, digits or underscores with at least one letter: "Signe_1"
    // passes, "10000000001" does not.
    answer({ cloud, account, body }) {
      const { userName } = body
      // A name without letters could be taken for the phone number of another account.
      if (typeof userName !== "string" || !/^(?=.*[A-Za-z])\w{1,32}$/.test(userName)) throw new Refused("badUserName")
      cloud.change(() => (account.userName = userName))
    },
  },

  "/openapi/user/account/password/update": {
    at: "country",
    answer({ cloud, account, body }) {
      const old = digest(body, "oldPassword")
      const wanted = digest(body, "newPassword")
      // Here the digests are compared as they are, without the extra 8 characters of sign-in. A
      // wrong old password counts towards the same lock as a wrong sign-in.
      checkPassword(cloud, account, old === cloud.vault.open(account.password), "oldPasswordWrong")
      if (wanted === old) throw new Refused("samePassword")
      setPassword(cloud, account, wanted)
    },
  },

  "/openapi/user/account/phone/update": {
    at: "country",
    answer({ cloud, account, body }) {
      const useProof = checkProof(cloud, phone(body), text(body, "verifyGuid"))
      // The account's own present number is found here too, so moving to it is refused as well.
      if (cloud.accountByPhone(phone(body))) throw new Refused("phoneInUse")
      cloud.change(() => {
        account.phone = phone(body)
        useProof()
      })
    },
  },

  "/openapi/user/account/unregister/check": {
    at: "country",
    answer: ({ cloud, account }) => checkEmpty(cloud, account),
  },

  "/openapi/user/account/unregister": {
    at: "mainland",
    answer({ cloud, account, body }) {
      if (cloud.accountByPhone(phone(body)) !== account) throw new Refused("badParameter")
      const useProof = checkProof(cloud, phone(body), text(body, "verifyGuid"))
      // Checked again although a request of its own exists for it, since a caller may skip that
      // one or receive a share in between.
      checkEmpty(cloud, account)
      cloud.change((state) => {
        state.accounts = state.accounts.filter((one) => one !== account)
        cloud.signOut(account)
        useProof()
      })
    },
  },
}

/** A new account's number may not be taken for that of another, with its calling code or without. */
export function needFreePhone(cloud: Cloud, wanted: Pick<Account, "country" | "phone">) {
  // Example: a new 123456 with calling code 44 clashes with a mainland number 44123456, because
  // sign-in abroad could mean either by that text.
  if (cloud.accountByPhone(wanted.phone) || cloud.accountByPhone(sharedAs(wanted))) throw new Refused("phoneInUse")
}

export function createAccount(cloud: Cloud, wanted: Pick<Account, "country" | "phone" | "userName" | "password">) {
  needFreePhone(cloud, wanted)
  const password = cloud.vault.seal(wanted.password)
  cloud.change(({ accounts }) => {
    // `password` must follow the spread: it replaces the digest in `wanted` with the sealed one.
    // The other way round the bare digest would be stored.
    accounts.push({ ...wanted, id: randomUUID(), password, wrongPasswords: 0, lockedUntil: 0 })
  })
}

/** Ends every sign-in of the account too. */
export function setPassword(cloud: Cloud, account: Account, wanted: string) {
  cloud.change(() => {
    Object.assign(account, { password: cloud.vault.seal(wanted), wrongPasswords: 0, lockedUntil: 0 })
    cloud.signOut(account)
  })
}

/** By phone number or user name; outside the mainland callers may put the calling code in front of either. */
function accountNamed(cloud: Cloud, name: string, region?: Region): Account | undefined {
  // The mainland sees country 86 only, any other region everything but 86; without a region all
  // accounts are searched.
  const here = cloud.state.accounts.filter(
    ({ country }) => region === undefined || (country === "86") === (region === "mainland"),
  )
  const forms = ({ country }: Account, text: string) => (country === "86" ? [text] : [text, country + text])
  const byPhone = here.find((account) => forms(account, account.phone).includes(name))
  const byName = here.filter((account) => forms(account, account.userName).includes(name))
  // A phone number wins over a user name. User names need not be unique, and one that fits several
  // accounts finds none.
  return byPhone ?? (byName.length === 1 ? byName[0] : undefined)
}

function checkPassword(
  cloud: Cloud,
  account: Account,
  isRight: boolean,
  refusal: "wrongPassword" | "oldPasswordWrong",
) {
  if (account.lockedUntil > cloud.now()) throw new Refused("locked")
  if (isRight && account.wrongPasswords === 0) return
  cloud.change(() => {
    // The count is stored before the refusal is thrown, so a failed try is not forgotten. With 5
    // tries allowed, the fifth takes it from 4 to 5, which sets it back to 0 and locks the account
    // for 15 minutes; after that all 5 tries are there again.
    account.wrongPasswords = isRight ? 0 : account.wrongPasswords + 1
    if (account.wrongPasswords < cloud.settings.passwordTries) return
    account.wrongPasswords = 0
    account.lockedUntil = cloud.now() + 15 * 60_000
  })
  if (!isRight) throw new Refused(refusal)
}

function checkEmpty(cloud: Cloud, account: Account) {
  if (cloud.state.devices.some((device) => device.owner === account.id)) throw new Refused("hasDevices")
  // `cloud.shares` leaves out shares past their end, so those do not keep an account open.
  if (cloud.shares.some((share) => share.receiver === account.id)) throw new Refused("hasShares")
}
