/*
 * Lays out the file, folder and general icons for comparison by eye. The first card draws from the
 * two typed lists below, the second from the exports of the icons module.
 */
import { FileIcon, FolderIcon, type FileKind, type FolderKind } from "../fileIcons.tsx"
import * as icons from "../icons.tsx"
import { Card, Screen } from "../Screen.tsx"

const kinds: FileKind[] = [
  "image",
  "video",
  "music",
  "document",
  "spreadsheet",
  "presentation",
  "pdf",
  "text",
  "archive",
  "unknown",
]
const folders: FolderKind[] = ["plain", "favourites", "shared", "readOnly", "locked", "backup", "team"]

/**
 * Each map makes its own array, so repeating the file kinds at 32 doesn't clash with their keys at
 * 56. A new export in the icons module appears by itself, and must be a component that takes a
 * size.
 */
export const Icons = () => (
  <Screen title="Icons">
    <Card>
      <div style={{ display: "flex", flexWrap: "wrap", gap: 18 }}>
        {kinds.map((kind) => (
          <FileIcon key={kind} kind={kind} size={56} />
        ))}
        {folders.map((kind) => (
          <FolderIcon key={kind} kind={kind} size={56} />
        ))}
        {kinds.map((kind) => (
          <FileIcon key={kind} kind={kind} size={32} />
        ))}
      </div>
    </Card>
    <Card>
      <div style={{ display: "flex", flexWrap: "wrap", gap: 14 }}>
        {Object.entries(icons).map(([name, Icon]) => (
          <span key={name} title={name}>
            <Icon size={24} />
          </span>
        ))}
      </div>
    </Card>
  </Screen>
)
