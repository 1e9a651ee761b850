/** The parts of the NAS a user may be barred from. */
export const appNames = [
  "PersonalSpace",
  "TeamSpace",
  "PrivateSpace",
  "AlbumSpace",
  "FileManagement",
  "ShareManagement",
  "StorageManagement",
  "VOLA",
] as const
export type AppName = (typeof appNames)[number]
