/**
 * What the app may ask of the phone it runs on. A real phone could answer all of it;
 * here `phone/page` passes the calls to the local process in `phone/host`.
 */
export interface Phone {
  http: Http
  transfers: Transfers
  media: Media
  files: Files
  settings: KeyValues
  /** Encrypted at rest; everything secret goes here and nowhere else. */
  credentials: KeyValues<string>
  udp: Udp
  pickers: Pickers
  permissions: Permissions
  viewer: Viewer
  gallery: Gallery
  clipboard: { write(text: string): Promise<void> }
  browser: { open(address: string): Promise<boolean> }
  connectivity: Connectivity
  contacts: { list(): Promise<Contact[]> }
  scanner: Scanner
  relay: Relay
  life: Life
  app: AppInfo
}

/* ---------- requests ---------- */

export interface Http {
  /** Resolves with whatever the server answered, any status; rejects with a `HttpFailure`. No cookie jar, no redirects followed. */
  send(request: HttpRequest): Promise<HttpReply>
}

export interface HttpRequest {
  method: "GET" | "POST" | "PUT" | "DELETE"
  /** A whole address, query included. */
  url: string
  headers?: Record<string, string>
  /** Sent as it is. */
  body?: string
  /** Seconds until the connection must stand; none when absent. */
  connectTimeout?: number
  /** Seconds without a byte of the reply; none when absent. */
  receiveTimeout?: number
  signal?: AbortSignal
}

export interface HttpReply {
  status: number
  /** Names in lower case. */
  headers: Record<string, string>
  body: string
}

/** "refused": a download was answered, but with no file. "no-space": the phone has no room for it. */
export type HttpFailureKind =
  | "connect-timeout"
  | "receive-timeout"
  | "unreachable"
  | "cancelled"
  | "refused"
  | "no-space"

export class HttpFailure extends Error {
  constructor(
    readonly kind: HttpFailureKind,
    message: string,
  ) {
    super(message)
  }
}

export interface Transfers {
  /** Sends a file as the one part `files` of a multipart POST, straight from where it lies. */
  upload(file: PhoneFile, target: TransferTarget): Promise<HttpReply>
  /** Streams the reply of a GET into a file, which appears under its name only when it is whole. A taken name gets a number when `keepBoth` is set, else it is replaced. */
  download(from: TransferTarget, to: { folder: PhoneFolder; name: string; keepBoth?: boolean }): Promise<StoredFile>
}

export interface TransferTarget {
  url: string
  headers?: Record<string, string>
  /** `total` is 0 while it is unknown. */
  onProgress?: (done: number, total: number) => void
  signal?: AbortSignal
}

/** Addresses that `<img>` and `<video>` can load: the phone adds the session's cookie and talks to that NAS only. */
export interface Media {
  /** The NAS whose files may be shown, `base` being its address up to and with "/nas/v1"; null when there is none. */
  useSession(session: { base: string; cookie: string } | null): Promise<void>
  /** `path` is plain and absolute, as the NAS names it: "/share/home/a picture.jpg". */
  url(path: string): string
}

/* ---------- files ---------- */

/** "temporary" holds histories and copies made to open a file, "documents" and "external" what the user downloads. */
export type PhoneFolder = "temporary" | "documents" | "external"

export interface Files {
  exists(folder: PhoneFolder, name: string): Promise<boolean>
  /** Null when there is no such file. */
  readText(folder: PhoneFolder, name: string): Promise<string | null>
  /** Replaces the whole file in one step. */
  writeText(folder: PhoneFolder, name: string, text: string): Promise<void>
  appendText(folder: PhoneFolder, name: string, text: string): Promise<void>
  remove(folder: PhoneFolder, name: string): Promise<void>
  list(folder: PhoneFolder): Promise<StoredFile[]>
}

/** A file in one of the phone's own folders. `name` may hold "/" between the names of sub-folders. */
export interface StoredFile {
  folder: PhoneFolder
  name: string
  size: number
  /** Seconds since 1970. */
  modified: number
}

/** A file the user picked. It can be read until the app ends. */
export interface PhoneFile {
  id: string
  name: string
  size: number
  /** An address that `<img>` can load, for pictures. */
  preview?: string
}

/** Read at once from memory; written in the background, in order. */
export interface KeyValues<Value = Storable> {
  get(key: string): Value | undefined
  set(key: string, value: Value): void
  remove(key: string): void
  /** Resolves when everything set so far is stored. */
  flushed(): Promise<void>
}
export type Storable = string | number | boolean | string[]

/* ---------- what the user picks, sees and allows ---------- */

export interface Pickers {
  /** Closed without a choice: an empty list. */
  pick(kind: PickKind): Promise<PhoneFile[]>
}
/** `accept` lists file-name endings without the dot; none means any file of the kind. */
export type PickKind = { type: "image" | "video" | "audio" | "document"; most: number; accept?: string[] }

export type PermissionName = "camera" | "photos" | "videos" | "storage" | "contacts"
export interface Permissions {
  /** "blocked": asking shows nothing any more, only the system's settings help. */
  state(name: PermissionName): Promise<"granted" | "denied" | "blocked">
  request(name: PermissionName): Promise<boolean>
  openSettings(): Promise<void>
  /** Major release of the phone's system; storage is one permission up to 12. */
  systemRelease: number
}

export interface Viewer {
  /** Hands a file to whatever opens it on this phone. False when nothing does. Nothing in it runs as part of the app. */
  open(file: Pick<StoredFile, "folder" | "name">): Promise<boolean>
}

export interface Gallery {
  /** Streams the reply of a GET into the phone's pictures. */
  save(from: TransferTarget, name: string): Promise<void>
}

export interface Contact {
  name: string
  phones: string[]
}

export interface Scanner {
  /** Null when left without a code. */
  scanCode(): Promise<string | null>
  /** Null when the picture holds no code. */
  readCode(picture: PhoneFile): Promise<string | null>
}

/* ---------- network ---------- */

export type ConnectionKind = "wifi" | "mobile" | "ethernet" | "vpn" | "bluetooth" | "other" | "none"
export interface Connectivity {
  kind(): ConnectionKind
  onChange(listener: (kind: ConnectionKind) => void): () => void
}

export interface Udp {
  /** One datagram; a host name or an address. */
  send(datagram: Datagram): Promise<void>
  /** Binds with address reuse and leave to broadcast. */
  bind(port: number, onDatagram: (datagram: Datagram) => void): Promise<UdpSocket>
}
/** `data` is base64. */
export interface Datagram {
  host: string
  port: number
  data: string
}
export interface UdpSocket {
  send(datagram: Datagram): Promise<void>
  close(): void
}

/** The component that builds tunnels to a NAS far away. */
export interface Relay {
  /** The 17 values that describe the client, in the component's own order. */
  createClient(values: (string | number)[]): Promise<RelayReply>
  tryConnectDevice(streamHandle: number, mode: number): Promise<RelayReply>
  deleteClient(streamHandle: number): Promise<RelayReply>
}
export interface RelayReply {
  isSuccess?: boolean
  errorCode?: number
  errorDescription?: string
  streamHandle?: number
  connectHandle?: number
  /** `iHttpPort` is the tunnel's port on this phone, 0 while there is none. */
  payload?: Record<string, number | string>
}

/* ---------- the app's life ---------- */

export interface Life {
  /** The phone's back key. Each press calls the newest listener only. */
  onBack(listener: () => void): () => void
  onVisible(listener: (visible: boolean) => void): () => void
  /** The phone's languages, best first, as in "zh-Hans-CN". */
  languages: readonly string[]
  /** Ends the app. */
  leave(): void
}

export interface AppInfo {
  name: string
  version: string
  /** Build-time configuration, by name: hosts, cipher texts, pages. */
  configuration: Configuration
  /** Bytes of the phone's memory and storage. */
  sizes(): Promise<{ memory: number; memoryUsed: number; storage: number; storageUsed: number; appMemory: number }>
}

export interface Configuration {
  /** Hosts without a scheme. */
  cloudHost: string
  internationalHost: string
  webHost: string
  /** 16 characters each, shared with the NAS firmware. */
  nasCipherKey: string
  nasCipherVector: string
  storePage: string
  filingPage: string
  /** Waits that last minutes on a real device are divided by this. */
  timeScale: number
}
