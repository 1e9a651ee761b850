/** Who stands behind the product, as the legal texts name them in every language. Put in your own before you publish. */
export const maker = {
  company: "Parlen Technology Co., Ltd.",
  address: "1 Parlen Road",
  postalCode: "000000",
  hotline: "000-000-0000",
  serviceMail: "service@parlen.example",
  /** Of the app, in the country's register. */
  filingNumber: "ICP 00000000-0A",
  securityMail: "security@parlen.example",
}
