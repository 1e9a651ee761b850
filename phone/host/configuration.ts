import type { Configuration } from "../contract.ts"

const { env } = process

/** Without the demo, the values of the real cloud and firmware come from the environment. */
export const configurationFromEnvironment = (): Configuration => ({
  cloudHost: env.TESSALY_CLOUD_HOST ?? "",
  internationalHost: env.TESSALY_INTERNATIONAL_HOST ?? "",
  webHost: env.TESSALY_WEB_HOST ?? env.TESSALY_CLOUD_HOST ?? "",
  nasCipherKey: env.TESSALY_NAS_CIPHER_KEY ?? "",
  nasCipherVector: env.TESSALY_NAS_CIPHER_VECTOR ?? "",
  storePage: env.TESSALY_STORE_PAGE ?? "",
  filingPage: env.TESSALY_FILING_PAGE ?? "",
  timeScale: 1,
})
