import { createCipheriv, createDecipheriv, createHash, randomBytes } from "node:crypto"
import { existsSync, mkdirSync, readFileSync } from "node:fs"
import { dirname } from "node:path"
import { writeWhole } from "../store.ts"

/** Seals what the cloud must be able to read again. Its key lies in a file of its own, beside the state. */
export class Vault {
  private readonly key: Buffer

  constructor(file: string) {
    if (!existsSync(file)) {
      mkdirSync(dirname(file), { recursive: true })
      writeWhole(file, randomBytes(32))
    }
    this.key = readFileSync(file)
  }

  seal(text: string): string {
    const vector = randomBytes(12)
    const cipher = createCipheriv("aes-256-gcm", this.key, vector)
    const sealed = Buffer.concat([cipher.update(text, "utf8"), cipher.final()])
    return Buffer.concat([vector, cipher.getAuthTag(), sealed]).toString("base64")
  }

  open(sealed: string): string {
    const bytes = Buffer.from(sealed, "base64")
    const cipher = createDecipheriv("aes-256-gcm", this.key, bytes.subarray(0, 12)).setAuthTag(bytes.subarray(12, 28))
    return cipher.update(bytes.subarray(28), undefined, "utf8") + cipher.final("utf8")
  }
}

export function randomText(): string {
  return randomBytes(24).toString("hex")
}

/** For random texts that only need to be recognised again. */
export function hash(text: string): string {
  return createHash("sha256").update(text).digest("hex")
}

export function md5(text: string): string {
  return createHash("md5").update(text, "utf8").digest("hex")
}
