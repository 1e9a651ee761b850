/*
 * Holds the English wording of the service agreement and the privacy policy as plain data. Each
 * document has a title and a list of texts, in which a string is a paragraph and an object with
 * `heading` starts a new section; the order of the list is the order of reading. `index.ts` puts
 * this table beside the Chinese one and offers both by language. The import from there is for
 * types only and vanishes at run time, so the two modules don't depend on each other in a circle.
 */
import type { Documents } from "./index.ts"

/**
 * The annotation makes the compiler insist on both documents, each with its title and texts. It
 * can't compare the wording with the app, and many sentences describe what the app does: that
 * devices must be removed before an account is closed, for example, matches the check that
 * `SureLogoffPage` makes. Whoever changes such behaviour has to change the sentence here, and its
 * counterpart in `zh_Hans.ts`.
 */
export const en: Documents = {
  termsofservice: {
    title: "Parlen service agreement",
    texts: [
      "This agreement is between you and Parlen. It covers the Tessaly app and the Cirrex account service. By ticking the box on the sign-in page you accept it.",
      { heading: "What the service does" },
      "Tessaly connects your phone with Haldor storage devices that belong to you or are shared with you: directly in your own network, or through your Cirrex account from anywhere.",
      "Your files stay on your device. Parlen does not keep copies of them.",
      { heading: "Your account" },
      "You need a Cirrex account only to reach a device from outside your network. Keep its password to yourself, and tell us at once when you think that somebody else uses it.",
      "You can close your account at any time in the app. Devices must be removed from it first.",
      { heading: "Sharing" },
      "You decide who may see your files and devices. Whoever you share with can use what you share until you end it, so share only what you may pass on.",
      { heading: "What you may not do" },
      "Do not use the service to harm others, to enter devices that are not yours, or to spread content that is against the law.",
      { heading: "Availability" },
      "We look after the service with care, but can't promise that it is always there. A device that is switched off or has no connection can't be reached.",
      "Keep a second copy of files that matter to you. No single device protects against every loss.",
      { heading: "Changes" },
      "When this agreement changes in a way that matters to you, the app tells you before the change takes effect.",
    ],
  },
  privacypolicy: {
    title: "Privacy Policy",
    texts: [
      "This policy tells which data the Tessaly app uses, what for, and what you can decide about it.",
      { heading: "On your phone" },
      "The app keeps your sign-in data encrypted, a list of recent files, folder shortcuts and transfers, and copies of files that you open. You can clear them in the settings; signing out removes the password you signed in with.",
      { heading: "On your own device" },
      "Your files, albums and share links are on your Haldor device. The app reads and changes them only when you ask it to.",
      { heading: "With your Cirrex account" },
      "For an account we store your phone number or user name, a digest of your password, the names and serial numbers of your devices, and whom you share them with. We need them to connect you with your devices.",
      { heading: "Permissions" },
      "The app asks for photos, videos and files when you upload them, for the camera when you scan a code, and for contacts when you share a device. You can refuse each of them and still use everything else.",
      { heading: "Passing on data" },
      "We do not sell your data. Others receive it only when you share something with them, or when the law obliges us.",
      { heading: "Your choices" },
      "You can see and change your account data in the app, withdraw your consent in the privacy settings, and close your account, which deletes its data.",
    ],
  },
}
