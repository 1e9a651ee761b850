/*
 * Ties each request to the shape of its reply, for the compiler alone: nothing of it exists at run
 * time. `NasClient.call` takes a method, `PathOf` narrows the paths it accepts, and `DataOf` looks
 * up what the call resolves to. The path is appended to the base address unchanged, so the
 * spelling in a key is the spelling that is sent. The replies are parsed JSON cast to these types,
 * so a wrong field here shows up only as undefined at run time.
 */
import type {
  Alarm,
  Album,
  AppPermission,
  Dashboard,
  DeviceDescription,
  Disk,
  FavouriteList,
  FileInfo,
  FileList,
  FileRecord,
  Flag,
  FolderAccess,
  GroupMembership,
  GroupRight,
  NetworkInterface,
  Pool,
  PowerSchedule,
  RecycledFile,
  ShareLink,
  SharedFolder,
  TaskStarted,
  UserRight,
} from "./records.ts"

/**
 * For replies with nothing to read: every property has the type `never`, so a caller can't use a
 * field by mistake. It also fits the empty object that `call` gives when a reply has no `Data`.
 */
type Nothing = Record<string, never>
/**
 * Shared by the lists of a folder's local and domain users, so one reader can serve both.
 */
type UserRights = { total_count: number; user_auth_list: UserRight[] }
/**
 * Differs from the users' reply in the name of its list, `group_auth_list`, so the two can't be
 * read by the same field.
 */
type GroupRights = { total_count: number; group_auth_list: GroupRight[] }
/**
 * The same shape for links to files and to albums, whichever space they come from.
 */
type Links = { share_list: ShareLink[] }
/**
 * Unlike `FileList` it carries no counts: a caller has only the length of the list.
 */
type Files = { file_list: FileRecord[] }
/**
 * The list is called `file_list` here too, but its entries are albums, with a cover and a type
 * instead of a size.
 */
type Albums = { file_list: Album[] }
/**
 * One shape for the personal, the team and the general recycle list; the entries keep their old
 * path in `origin_path`.
 */
type Bin = { file_list: RecycledFile[] }
/**
 * The answer for local and domain accounts alike: an entry's `join` flag belongs to the account
 * named beside it.
 */
type Accounts = { accounts: GroupMembership[] }

/** Every request that a NAS answers, with the `Data` of its reply. */
interface Endpoints {
  "GET /maintain/sysupdate/dev/info/nologin": { dev_name: string; connect_status: number }
  "POST /login": { nasPassKey: string; nasUser: string }
  "GET /logout": Nothing
  "GET /keepalive": Nothing
  "GET /account/user/setting": { passwd: string }
  "GET /account/info": { modify_passwd: boolean }
  "PUT /account/user/passwd": Nothing
  "GET /account/app": { apps: AppPermission[] }
  "GET /account/relation": Accounts
  "GET /account/domain/relation": Accounts
  "GET /maintain/sysupdate/dev/info": DeviceDescription
  "PUT /maintain/sysupdate/dev/info": Nothing
  "GET /maintain/dashboard/info": Dashboard
  "GET /cloud/info": { serial_no: string }

  "GET /filestation/file/list": FileList
  "GET /filestation/personal/file/list": FileList
  "GET /filestation/space/file/list": FileList
  "GET /filestation/file/info": FileInfo
  "GET /filestation/dir/access": FolderAccess
  "POST /filestation/file/mkdir": Nothing
  "PUT /filestation/file/rename": Nothing
  "POST /filestation/file/copy": TaskStarted
  "POST /filestation/file/move": TaskStarted
  "POST /filestation/file/remove": TaskStarted
  "GET /filestation/file/oprate": { ratio: number }
  "DELETE /filestation/file/oprate": Nothing
  "POST /filestation/upload": { file_name: string }
  "POST /filestation/space/dir": Nothing

  "POST /filestation/collect": Nothing
  "GET /filestation/personal/collect/list": FavouriteList
  "GET /filestation/space/collect/list": FavouriteList
  "GET /filestation/collect/list": FavouriteList
  "DELETE /filestation/Delcollect": Nothing

  "POST /filestation/share": { link_url: string }
  "DELETE /filestation/share": Nothing
  "GET /filestation/personal/sharelink/list": Links
  "GET /filestation/space/sharelink/list": Links
  "GET /filestation/share/list": Links
  "GET /smartalbum/sharelink/list": Links
  "DELETE /smartalbum/share": Nothing

  "GET /share/folder/base/list": { effect_count: number; share_basic_info_list: SharedFolder[] }
  "POST /share/folder/base": Nothing
  "PUT /share/folder/name": Nothing
  "DELETE /share/folder/base": Nothing
  "GET /share/folder/authority/users": UserRights
  "GET /share/folder/authority/groups": GroupRights
  "GET /share/folder/authority/domain/users": UserRights
  "GET /share/folder/authority/domain/groups": GroupRights
  "POST /share/folder/authority/users": Nothing
  "POST /share/folder/authority/groups": Nothing
  "GET /filestation/personal/share/list": Files
  "GET /filestation/personal/shared/list": Files
  "DELETE /account/personal/share": Nothing

  "POST /filestation/space/PrivateDir": Nothing
  "POST /filestation/space/PrivateDir/unlock": Nothing
  "POST /filestation/space/PrivateDir/lock": Nothing
  "POST /filestation/space/PrivateDir/Modify": Nothing
  "DELETE /filestation/space/PrivateDir/Reset": Nothing
  "GET /filestation/space/keystatus": { key_status: Flag }
  "GET /filestation/space/LockTime": { Lock_time: number }
  "POST /filestation/space/modify/LockTime": Nothing
  "POST /filestation/space/private/upload": TaskStarted

  "GET /filestation/personal/recycle/list": Bin
  "GET /filestation/space/recycle/list": Bin
  "GET /filestation/recycle/list": Bin
  "POST /filestation/recycle/restore": TaskStarted
  "POST /filestation/recycle/delete": TaskStarted
  "POST /filestation/recycle/empty": TaskStarted
  "GET /filestation/recycle/oprate": { ratio: number }

  "GET /filestation/file/keyfind": TaskStarted
  "GET /filestation/file/classfind": TaskStarted
  "GET /filestation/personal/file/classfind": TaskStarted
  "GET /filestation/space/file/classfind": TaskStarted
  "GET /filestation/file/querylist": Files

  "POST /smartalbum/dir": Nothing
  "GET /smartalbum/file/list": Albums
  "POST /smartalbum/mkdir": Nothing
  "PUT /smartalbum/rename": Nothing
  "POST /smartalbum/remove": TaskStarted
  "POST /smartalbum/cover": Nothing
  "POST /smartalbum/collect": Nothing
  "GET /smartalbum/collect/list": { count: number; favorite_list: { file_path: string }[] }
  "DELETE /smartalbum/delcollect": Nothing
  "GET /smartalbum/share/list": Albums
  "GET /smartalbum/shared/list": Albums

  "GET /storage/pool/pools": { pool_count: number; pool_info_list: Pool[] }
  "GET /storage/pool/useddisks": { disk_count: number; disk_info_list: Disk[] }
  "GET /storage/pool/freedisks": { disk_info_list: Disk[] }
  "GET /storage/disk/disk": { disk_cap: number; disk_type: number; disk_teststat: number; dist_temp: number }
  "POST /storage/pool/pool": Nothing
  "PUT /storage/pool/expain": Nothing
  "PUT /storage/pool/rename": Nothing
  "DELETE /storage/pool/pool": Nothing
  "GET /iscsi/lunres/list": { count: number; lunres: { storepool: string }[] }

  "POST /syscfg/dev/operation": Nothing
  "GET /task/power/list": { task_list: PowerSchedule[] }
  "POST /task/power": Nothing
  "PUT /task/power": Nothing
  "PUT /task/operation": Nothing
  "DELETE /task/batch": { succeed: number; failed: number }
  "POST /syscfg/powersupply/fan": Nothing
  "GET /syscfg/powersupply/fan/status": { mode: number }
  "POST /syscfg/powersupply/led/set": Nothing
  "GET /syscfg/powersupply/led/status": { ledsize: number }
  "GET /syscfg/time/info": { time_info: string; time_zone: string }
  "POST /syscfg/time/info": Nothing
  "DELETE /syscfg/ntp/info": Nothing

  "GET /network/interface": { effect_count: number; netinterface_list: NetworkInterface[] }
  "PUT /network/interface": Nothing
  "GET /network/netaddr": { effect_count: number; dnsaddr_list: { dns_addr: string }[] }
  "POST /network/netaddr": Nothing
  "DELETE /network/netaddr": Nothing
  "GET /network/gateway": {
    effect_count: number
    /**
     * An entry names its interface by `netinterface_name`, the field that `NetworkInterface` also
     * has.
     */
    gateway_list: { ip: string; netinterface_name: string; gateway: string }[]
  }
  "POST /network/gateway": Nothing
  "GET /cloud/dev/vaddns": { ddns_type: number; enable: Flag }
  "GET /cloud/upnp": { enable: Flag; map_ports: { in_port: number; mapped: Flag }[] }

  "GET /maintain/log/msg/counts": { error_count: number; warn_count: number; info_count: number }
  "GET /maintain/log/msg/list": { message_list: Alarm[] }
  "PUT /maintain/log/msg/allclean": Nothing
}

/**
 * A key of `Endpoints` is one of these words, one blank and the path. `PathOf` matches the keys
 * one by one against that pattern and keeps what follows the blank: for "PUT", the key "PUT
 * /task/power" yields "/task/power", while "GET /task/power/list" yields `never` and drops out. A
 * key that starts with another word, or lacks the blank, could not be reached through `call`.
 */
export type Method = "GET" | "POST" | "PUT" | "DELETE"
/** The paths that answer to a method. */
export type PathOf<M extends Method> = keyof Endpoints extends infer Key
  ? Key extends `${M} ${infer Path}`
    ? Path
    : never
  : never
/**
 * Puts the key together again and looks it up: "GET" and "/cloud/info" give "GET /cloud/info" and
 * so `{ serial_no: string }`. The intersection with `keyof Endpoints` is needed because the
 * compiler can't prove for a generic method and path that the joined text is a key. The same path
 * may give different data under another method, as "/filestation/file/oprate" does for "GET" and
 * "DELETE".
 */
export type DataOf<M extends Method, P extends PathOf<M>> = Endpoints[`${M} ${P}` & keyof Endpoints]
