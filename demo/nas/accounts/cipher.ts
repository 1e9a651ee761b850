import { Refusal } from "../call.ts"
import { Code } from "../codes.ts"
import { createCipheriv, createDecipheriv } from "node:crypto"

/** The cipher of passwords, on the wire and at rest. Equal passwords give equal texts. */
export class Cipher {
  constructor(
    private readonly key: string,
    private readonly vector: string,
  ) {}

  encrypt(plain: string): string {
    const cipher = createCipheriv("aes-128-cbc", this.key, this.vector)
    return cipher.update(plain, "utf8", "base64") + cipher.final("base64")
  }

  /** Refuses a text that this cipher never made. */
  decrypt(text: string): string {
    try {
      const decipher = createDecipheriv("aes-128-cbc", this.key, this.vector)
      return decipher.update(text, "base64", "utf8") + decipher.final("utf8")
    } catch {
      throw new Refusal(Code.badInput, "The password could not be read.")
    }
  }
}
