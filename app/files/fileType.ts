export * from "../transfers/fileType.ts"
