import { S } from "../texts/S.ts"

/** The catalogue names its texts for the result codes of a NAS after them: `key_404`. */
export function getErrorSring(code: number): string {
  return (S as unknown as Partial<Record<string, string>>)[`key_${code}`] ?? S.unknownErr
}
