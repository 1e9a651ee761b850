import { createCipheriv, createDecipheriv, randomBytes } from "node:crypto"
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs"
import { dirname } from "node:path"

/** How the bytes of a file are written and read. */
interface Form {
  write(text: string): Buffer
  read(bytes: Buffer): string
}

const plain: Form = { write: (text) => Buffer.from(text), read: (bytes) => bytes.toString() }

/** `undefined` (null on the wire) removes the key. */
export type Change = [key: string, value: unknown]

/** Named values in one file, replaced in one step at each change. */
export class StoredValues {
  private readonly values: Map<string, unknown>

  constructor(
    private readonly file: string,
    private readonly form: Form = plain,
  ) {
    mkdirSync(dirname(file), { recursive: true, mode: 0o700 })
    this.values = new Map(this.load())
  }

  get(key: string) {
    return this.values.get(key)
  }

  all(): Change[] {
    return [...this.values]
  }

  change(changes: Change[]) {
    for (const [key, value] of changes) {
      if (value == null) this.values.delete(key)
      else this.values.set(key, value)
    }
    const next = `${this.file}.new`
    writeFileSync(next, this.form.write(JSON.stringify(this.all())), { mode: 0o600 })
    renameSync(next, this.file)
  }

  private load(): Change[] {
    if (!existsSync(this.file)) return []
    try {
      return JSON.parse(this.form.read(readFileSync(this.file)))
    } catch {
      renameSync(this.file, `${this.file}.unreadable`)
      return []
    }
  }
}

/** AES-256-GCM: 12 bytes of nonce, 16 of tag, then the text. The key lies in a file of its own that only the user can read. */
export function encrypted(keyFile: string): Form {
  mkdirSync(dirname(keyFile), { recursive: true, mode: 0o700 })
  if (!existsSync(keyFile)) writeFileSync(keyFile, randomBytes(32), { mode: 0o600, flag: "wx" })
  const key = readFileSync(keyFile)
  return {
    write(text) {
      const nonce = randomBytes(12)
      const cipher = createCipheriv("aes-256-gcm", key, nonce)
      const sealed = Buffer.concat([cipher.update(text, "utf8"), cipher.final()])
      return Buffer.concat([nonce, cipher.getAuthTag(), sealed])
    },
    read(bytes) {
      const decipher = createDecipheriv("aes-256-gcm", key, bytes.subarray(0, 12), { authTagLength: 16 })
      decipher.setAuthTag(bytes.subarray(12, 28))
      return Buffer.concat([decipher.update(bytes.subarray(28)), decipher.final()]).toString()
    },
  }
}
