/**
 * The NAS's wire records, with its own spellings. Times are seconds since 1970, sizes bytes,
 * paths absolute from "/share". Only this folder and the demo NAS know them by these names.
 */

export interface Envelope<Data = unknown> {
  Response: { ResponseCode: number; ResponseString: string; Data: Data }
}

/** 0 or 1. */
export type Flag = number

export const FileType = { folder: 4, file: 8 } as const

export interface FileRecord {
  file_name: string
  file_type: number
  type: number
  /** Not to be relied on: 0 for the shared folders themselves. `file_type` tells folders. */
  dir_type: number
  file_size: number
  create_time: number
  modify_time: number
  access_time: number
  /** Search results: the folder that holds the entry. */
  dir_path?: string
  /** Lists of shares: the entry's own path. */
  file_path?: string
  /** Private folder: the password prompt. */
  dir_description?: string
}

export interface FileList {
  file_count: number
  file_total: number
  file_list: FileRecord[]
}

export interface FileInfo {
  file_name: string
  file_type: number
  /** A folder: the number of its entries plus 2. */
  file_size: number
  /** The folder that holds the entry. */
  file_location: string
  create_time: number
  modify_time: number
  access_time: number
}

/** What a request on several entries carries. */
export interface Job {
  file_total: number
  file_count: number
  task_id: 0
  dir_path?: string
  src_path?: string
  dest_path?: string
  file_list: { file_name: string; origin_path?: string }[]
}
export interface TaskStarted {
  task_id: number
}

/** A user's right on a folder. */
export const Access = { none: 1, read: 2, write: 3 } as const
export interface FolderAccess {
  access: number
  free_cap: number
}

export interface Favourite {
  collect_id: number
  dir_path: string
  file_name: string
  file_size: number
  modify_time: number
}
export interface FavouriteList {
  count: number
  favorite_list: Favourite[]
}

export interface ShareLink {
  file_name: string
  dir_path: string
  share_url: string
  share_type: number
  passwd: string
  share_time: number
  forever: Flag
  tm_limit: number
  status: Flag
  days: number
  hours: number
  dl_ref: number
  ac_ref: number
}
export interface NewShareLink {
  dir_path: string
  share_files: { file_name: string; file_type: number | boolean }[]
  expiration: number
  tm_limit: number
  share_type: number
  passwd: string
  ac_limit: 0
  dl_limit: 0
  begin_time: ""
  end_time: ""
  share_users: []
}

export interface SharedFolder {
  share_name: string
  storage_pool: string
  enable_compress: Flag
  enable_dedup: Flag
  /** 1: locked, cannot be opened. */
  enable_key: Flag
  enable_quota: Flag
  enable_recycle: Flag
}

/** Values of a rights list. */
export const Permission = { none: 0, deny: 1, read: 2, write: 3 } as const
export interface UserRight {
  user_name: string
  permission: number
  group_permission: number
  effect_permission: number
  isadministrator: Flag
}
export interface GroupRight {
  group_name: string
  permission: number
}

export interface RecycledFile {
  file_name: string
  file_type: number
  file_size: number
  delete_time: number
  /** Days until it is removed for good. */
  time_left: number
  /** Its old path, with its name. */
  origin_path: string
}

export interface Album {
  file_name: string
  album_type: string
  album_cover: string
  file_type: number
  file_owner: string
  create_time: number
  modify_time: number
  file_path?: string
  access_type?: number
  photo_num?: number
  video_num?: number
}
export const AlbumType = { favourites: "Favorite", common: "普通", baby: "宝宝", tourism: "旅游" } as const

export interface Pool {
  pool_name: string
  pool_id: number
  pool_status: number
  raid_level: number
  total_size: number
  used_size: number
}
export const PoolStatus = { damaged: 0, normal: 1, degraded: 2, rebuilding: 3 } as const

export interface Disk {
  deu_id: number
  slot_id: number
  model: string
  disk_cap: number
  disk_type: number
  disk_stat: number
  disk_teststat: number
}

export interface PowerSchedule {
  task_id: number
  power_op: Flag
  status: Flag
  plan_type: number
  week_days: number[]
  op_time: string
  specify_day: number
  repeat_cycle: number
}

export interface Alarm {
  message_level: number
  message_id: number
  message_time: string
  message_details: string
  ext_param_info?: string
}

export interface NetworkInterface {
  netinterface_name: string
  isconnection: Flag
  mac_addr: string
  /** 1: wakes on a packet to this address. */
  status: Flag
  ipv4_addr: string
  ip_addr: string
  netmask: string
  mtu: number | string
  ip: string
  model: string
}

/** One app of the NAS and whether the user may use it. */
export interface AppPermission {
  app: string
  group_permissions: number
  permissions: number
}

export interface GroupMembership {
  account_name: string
  join: Flag
}

export interface DeviceDescription {
  dev_name: string
  host_name: string
  dev_type: string
  soft_version: string
}

export interface Dashboard {
  cpu_info: { used_rate: number }[]
  memory_info: { used_cap: number; total_cap: number }[]
  dev_status: number
  host_name: string
  network_card_list: { name: string; status: number; rate: number; work_mode: string; MTU: number }[]
}

/** Result codes that the app acts on; all others only have a text. */
export const ResultCode = {
  success: 0,
  exists: 27,
  noSession: 123,
  noRight: 124,
  noTask: 183,
  wrongPassword: 426,
} as const
