/*
 * Sends requests to one running NAS and compares the reply code and data with tables of cases. All
 * tests share that NAS and none resets it, so their order matters: a case may need the pool,
 * schedule or setting that an earlier one made, and refused requests are often followed by a read
 * that shows nothing changed. The last test restarts the NAS and expects to find what the others
 * have left. A new case therefore has to fit the state at its place in the table.
 */
import { startTestNas, type TestNas } from "./testNas.ts"
import { afterAll, beforeAll, describe, expect, test } from "vitest"

/** `members` are what a GET gives, else what the request sends. */
type Case = [what: string, request: string, code: number, members?: object, reply?: object]

let nas: TestNas
beforeAll(async () => {
  nas = await startTestNas("nas1")
})
afterAll(() => nas.close())

/** An administrator's requests. Each works on what those before it have left. */
function inTurn(what: string, cases: Case[]) {
  describe(what, () => {
    test.each(cases)("%s", async (_, request, code, members = {}, reply = {}) => {
      const reads = request.startsWith("GET")
      const answer = await nas.ask("admin", request, reads ? undefined : members)
      // `toMatchObject` ignores members that a case doesn't name, but arrays must have the same
      // length. So `{}` in an expected list stands for one more entry of which nothing is checked,
      // and a case without `members` or `reply` asks nothing of the data.
      expect(answer).toMatchObject({ code, data: reads ? members : reply })
    })
  })
}

const sata = (slot_id: number) => ({ deu_id: 0, slot_id })
const m2 = (slot_id: number) => ({ deu_id: 1, slot_id })
/**
 * `raid_vdevnr` follows from the number of disks. The case with a wrong number overrides it after
 * the spread, so that 2 is claimed for one disk.
 */
const pool = (pool_name: string, raid_level: number, ...disk_list: object[]) => ({
  pool_name,
  raid_level,
  raid_groupnr: 1,
  raid_vdevnr: disk_list.length,
  disk_list,
  pool_id: 0,
  pool_type: 0,
  cache_type: 0,
})
/**
 * Names only the disks to add, not those that the pool already has.
 */
const more = (pool_id: number, pool_name: string, ...disk_list: object[]) => ({
  pool_id,
  pool_name,
  raid_vdevnr: disk_list.length,
  disk_list,
})
const create = "POST /storage/pool/pool"
const expand = "PUT /storage/pool/expain"
const TB = 1e12

// Four pools are there at the start, so the new one gets id 5, by which the later cases expand it.
// It first takes M.2 slot 3, then SATA slots 7 and 8, which is why the same disks are refused with
// 51 afterwards. Two disks are too few for RAID5 both when creating and when growing, as one array
// needs three. Level 9 is unknown because the levels run from 0 to 8. The escaped name in the last
// rename is 新, the name under which the pool is listed later.
inTurn("storage", [
  ["disks of a pool", "GET /storage/pool/useddisks?poolname=pool1&poolid=1", 0, { disk_count: 3 }],
  ["disks of no pool", "GET /storage/pool/useddisks?poolname=pool1&poolid=2", 60],
  ["disks without a name", "GET /storage/pool/useddisks?poolid=1", 8],
  ["a SATA disk", "GET /storage/disk/disk?diskid=1", 0, { disk_cap: 4 * TB, disk_teststat: 3, dist_temp: 52 }],
  ["an M.2 disk", "GET /storage/disk/disk?diskid=1&deu_id=1", 0, { disk_type: 1 }],
  ["an empty bay", "GET /storage/disk/disk?diskid=9", 8],
  ["a name that is taken", create, 53, pool("pool1", 1, sata(7))],
  ["a disk in use", create, 51, pool("new", 1, sata(3))],
  ["a bad disk", create, 63, pool("new", 1, m2(4))],
  ["too few disks", create, 52, pool("new", 3, sata(7), sata(8))],
  ["no disks", create, 52, pool("new", 1)],
  ["a disk twice", create, 8, pool("new", 2, sata(7), sata(7))],
  ["an unknown level", create, 8, pool("new", 9, sata(7))],
  ["a blank name", create, 8, pool(" ", 1, sata(7))],
  ["a wrong number of disks", create, 8, { ...pool("new", 1, sata(7)), raid_vdevnr: 2 }],
  ["a new pool", create, 0, pool("new", 1, m2(3))],
  ["its disk is taken", create, 51, pool("newer", 1, m2(3))],
  ["a damaged pool does not grow", expand, 54, more(4, "pool4", sata(7))],
  ["a rebuilding pool does not grow", expand, 57, more(3, "pool3", sata(7), sata(8))],
  ["RAID5 does not grow by two", expand, 52, more(1, "pool1", sata(7), sata(8))],
  ["a pool grows", expand, 0, more(5, "new", sata(7), sata(8))],
  ["by disks that are gone then", expand, 51, more(5, "new", sata(7))],
  ["a name for two", "PUT /storage/pool/rename?old_poolname=new&new_poolname=pool1", 53],
  ["no such pool", "PUT /storage/pool/rename?old_poolname=old&new_poolname=newer", 60],
  ["a better name", "PUT /storage/pool/rename?old_poolname=new&new_poolname=%E6%96%B0", 0],
  ["a pool with files", "DELETE /storage/pool/pool?poolname=pool1&poolid=1", 68],
  ["a pool with a LUN", "DELETE /storage/pool/pool?poolname=pool2&poolid=2", 68],
  ["an empty pool", "DELETE /storage/pool/pool?poolname=pool4&poolid=4", 0],
  ["it is gone", "DELETE /storage/pool/pool?poolname=pool4&poolid=4", 60],
  ["LUNs", "GET /iscsi/lunres/list", 0, { count: 1, lunres: [{ storepool: "pool2" }] }],
])

// Works on what the storage table left: pool4 is deleted, and pool 5 has its new name and its
// added disks. Amy is no administrator, so this also shows that any such user may read the pools,
// while the free disks need an administrator.
test("pools show their size, disks come and go", async () => {
  const pools = await nas.ask("amy", "GET /storage/pool/pools")
  expect(pools.data).toMatchObject({
    pool_count: 4,
    pool_info_list: [
      { pool_name: "pool1", pool_id: 1, pool_status: 1, raid_level: 3, total_size: 16 * TB },
      { pool_name: "pool2", pool_status: 2, total_size: 4 * TB },
      { pool_name: "pool3", pool_status: 3, used_size: 0 },
      { pool_name: "新", pool_id: 5, raid_level: 1, total_size: 17 * TB, used_size: 0 },
    ],
  })
  const free = await nas.ask("admin", "GET /storage/pool/freedisks")
  // SATA slots 7 and 8 and M.2 slot 3 are missing here, since the new pool holds them.
  expect(free.data.disk_info_list).toMatchObject([{ slot_id: 6 }, { slot_id: 4 }])
})

// Three schedules are there at the start, so the new one gets id 4. The removal names 1, 3 and 9;
// 9 does not exist, which gives two succeeded and one failed and leaves 2 and 4. A time is sent as
// "07:05" and listed as "07:05:00", and sending the seconds is refused.
inTurn("schedules", [
  ["the list", "GET /task/power/list", 0, { task_list: [{ task_id: 1 }, { task_id: 2 }, { task_id: 3, status: 0 }] }],
  ["a new one", "POST /task/power", 0, schedule({ week_days: [5, 1] })],
  ["with seconds", "POST /task/power", 8, schedule({ op_time: "07:05:00" })],
  ["an eighth day", "POST /task/power", 8, schedule({ week_days: [7] })],
  ["changed", "PUT /task/power", 0, { ...schedule({ op_type: 0 }), task_id: 2, status: 0 }],
  ["an unknown one", "PUT /task/power", 183, { ...schedule(), task_id: 9, status: 0 }],
  ["disabled", "PUT /task/operation", 0, { task_id: 4, task_status: 0, task_type: 4 }],
  ["an unknown one disabled", "PUT /task/operation", 183, { task_id: 9, task_status: 0, task_type: 4 }],
  ["removed", "DELETE /task/batch", 0, { task_type: 4, task_list: [1, 3, 9] }, { succeed: 2, failed: 1 }],
  [
    "what is left",
    "GET /task/power/list",
    0,
    {
      task_list: [
        { task_id: 2, power_op: 0, status: 0, week_days: [], op_time: "07:05:00" },
        { task_id: 4, power_op: 1, status: 0, week_days: [5, 1] },
      ],
    },
  ],
])

/**
 * A function declaration, so that the table above can call it while the file loads. `more` comes
 * last and overrides the defaults.
 */
function schedule(more: object = {}) {
  return { op_type: 1, plan_type: 1, week_days: [], op_time: "07:05", specify_day: 1, repeat_cycle: 0, ...more }
}

const time = "/syscfg/time/info"
// An empty `time_info` changes the zone and keeps the moment. 13:45 in Berlin in July is 11:45
// UTC, which makes 17:15 in Kolkata (+5:30) and 23:45 in Fiji (+12). The zone is given back
// exactly as it was sent, with its leading space or trailing digit. The impossible date comes with
// a valid zone, and the read after it still shows Cairo: a request is taken as a whole or not at
// all.
inTurn("fan, light and clock", [
  ["fan", "POST /syscfg/powersupply/fan", 0, { mode: 2 }],
  ["an unknown mode", "POST /syscfg/powersupply/fan", 171, { mode: 3 }],
  ["fan now", "GET /syscfg/powersupply/fan/status", 0, { mode: 2 }],
  ["light off", "POST /syscfg/powersupply/led/set", 0, { mode: 0 }],
  ["a colour", "POST /syscfg/powersupply/led/set", 173, { mode: "red" }],
  ["light now", "GET /syscfg/powersupply/led/status", 0, { ledsize: 0 }],
  ["time service off", "DELETE /syscfg/ntp/info", 0, { ntp_server: "", ntp_interval: 0 }],
  ["zone and time", `POST ${time}`, 0, { time_info: "2024-07-01 13:45:07.000", time_zone: "Europe/Berlin" }],
  ["both set", `GET ${time}`, 0, clock("2024-07-01 13:45", "Europe/Berlin")],
  ["the zone alone moves the hands", `POST ${time}`, 0, { time_info: "", time_zone: "Asia/Kolkata" }],
  ["so many hours", `GET ${time}`, 0, clock("2024-07-01 17:15", "Asia/Kolkata")],
  ["Fiji as the app writes it", `POST ${time}`, 0, { time_info: "", time_zone: " Pacific/Fiji" }],
  ["kept so", `GET ${time}`, 0, clock("2024-07-01 23:45", " Pacific/Fiji")],
  ["Cairo as the app writes it", `POST ${time}`, 0, { time_info: "", time_zone: "Africa/Cairo1" }],
  ["two hours", `GET ${time}`, 0, clock("2024-07-01 13:45", "Africa/Cairo1")],
  ["an unknown zone", `POST ${time}`, 8, { time_info: "", time_zone: "Moon/Tycho" }],
  ["no such day", `POST ${time}`, 8, { time_info: "2024-02-30 10:00:00.000", time_zone: "Asia/Tokyo" }],
  ["nothing of it is taken", `GET ${time}`, 0, clock("2024-07-01 13:45", "Africa/Cairo1")],
])

/**
 * Leaves the seconds open, because the clock runs on between the requests. Set to 13:45:07, it has
 * 53 seconds before the minute changes.
 */
function clock(minute: string, time_zone: string) {
  return { time_info: expect.stringMatching(new RegExp(`^${minute}:\\d\\d$`)), time_zone }
}

/**
 * A valid fixed address for eth1; each refused case spoils one member of it. As a constant it has
 * to stand above the table that calls it.
 */
const card = (more: object = {}) => ({
  network_name: "eth1",
  model: "manual",
  ip_addr: "10.0.0.5",
  netmask: "255.255.0.0",
  mtu: 1500,
  ip: "ipv4",
  ...more,
})
inTurn("network", [
  ["a fixed address", "PUT /network/interface", 0, card()],
  ["no address", "PUT /network/interface", 8, card({ ip_addr: "10.0.0.300" })],
  ["no netmask", "PUT /network/interface", 8, card({ netmask: "255.0.255.0" })],
  ["no such interface", "PUT /network/interface", 8, card({ network_name: "eth7" })],
  [
    "stored, and still reached at the old address",
    "GET /network/interface",
    0,
    { effect_count: 2, netinterface_list: [{ ipv4_addr: "192.168.50.11", ip_addr: "10.0.0.5", model: "manual" }, {}] },
  ],
  ["by DHCP", "PUT /network/interface", 0, card({ model: "auto", ip_addr: "", netmask: "", ip: "" })],
  ["a name server goes", "DELETE /network/netaddr", 0, { dns_addr: "192.168.50.1" }],
  ["another comes", "POST /network/netaddr", 0, { dns_addr: "10.0.0.1" }],
  ["a name for a name server", "POST /network/netaddr", 8, { dns_addr: "dns" }],
  ["name servers", "GET /network/netaddr", 0, { effect_count: 1, dnsaddr_list: [{ dns_addr: "10.0.0.1" }] }],
  ["gateway", "POST /network/gateway", 0, { ipv4_network_name: "eth1", ipv4_gateway: "10.0.0.1" }],
  [
    "gateways",
    "GET /network/gateway",
    0,
    { effect_count: 1, gateway_list: [{ ip: "ipv4", netinterface_name: "eth1", gateway: "10.0.0.1" }] },
  ],
  ["dynamic DNS", "GET /cloud/dev/vaddns", 0, { ddns_type: 2, enable: 1 }],
  ["port mapping", "GET /cloud/upnp", 0, { enable: 1, map_ports: [{ in_port: 80, mapped: 1 }] }],
])

// Both ends of the cleaned range belong to it: message 4 is an error and 3 a warning, so either
// count falls from 2 to 1 and the three infos stay.
inTurn("log", [
  ["counts", "GET /maintain/log/msg/counts", 0, { error_count: 2, warn_count: 2, info_count: 3 }],
  [
    "errors, newest first",
    "GET /maintain/log/msg/list?level=2&start=0&end=100",
    0,
    { message_list: [{ message_id: 6 }, { message_id: 4, ext_param_info: "dikStatusChang,2,1,异常" }] },
  ],
  ["an unknown level", "GET /maintain/log/msg/list?level=3&start=0&end=100", 8],
  ["a range goes", "PUT /maintain/log/msg/allclean", 0, { msg_id_from: 3, msg_id_to: 4 }],
  ["the rest", "GET /maintain/log/msg/counts", 0, { error_count: 1, warn_count: 1, info_count: 3 }],
])

const names = "/maintain/sysupdate/dev/info"
// A request with `dev_name` alone leaves `host_name` as it was, so the description shows "Casa"
// beside "casa".
inTurn("device", [
  ["new names", `PUT ${names}`, 0, { dev_name: "家", host_name: "casa" }],
  ["an older app knows one name", `PUT ${names}`, 0, { dev_name: "Casa" }],
  ["a blank name", `PUT ${names}`, 8, { dev_name: " " }],
  [
    "description",
    `GET ${names}`,
    0,
    { dev_name: "Casa", host_name: "casa", dev_type: "QV858", soft_version: "QV-M3701.10.15.3" },
  ],
  ["ready", `GET ${names}/nologin`, 0, { dev_name: "Casa", connect_status: 0 }],
  ["serial number", "GET /cloud/info", 0, { serial_no: "HN-nas1" }],
  [
    "dashboard",
    "GET /maintain/dashboard/info?page_no=1&page_nr=65535",
    0,
    { dev_status: 0, host_name: "casa", network_card_list: [{ name: "eth1", status: 1, MTU: 1500 }, { status: 0 }] },
  ],
])

test.each([
  "GET /storage/pool/freedisks",
  "POST /storage/pool/pool",
  "PUT /storage/pool/expain",
  "PUT /storage/pool/rename",
  "DELETE /storage/pool/pool",
  "POST /syscfg/dev/operation",
  "POST /task/power",
  "PUT /task/power",
  "PUT /task/operation",
  "DELETE /task/batch",
  "POST /syscfg/powersupply/fan",
  "POST /syscfg/powersupply/led/set",
  "POST /syscfg/time/info",
  "DELETE /syscfg/ntp/info",
  "PUT /network/interface",
  "POST /network/netaddr",
  "DELETE /network/netaddr",
  "POST /network/gateway",
  "PUT /maintain/sysupdate/dev/info",
])("%s is for administrators", async (request) => {
  // The requests carry no body or query. The right therefore has to be checked before the members
  // are read, or a missing member would be reported instead of 124.
  expect(await nas.ask("amy", request)).toMatchObject({ code: 124, text: "未授权" })
})

// Amy may read the log without being an administrator; Dora lacks the right to that app.
test("the log needs its app right", async () => {
  expect(await nas.ask("amy", "GET /maintain/log/msg/counts")).toMatchObject({ code: 0 })
  for (const request of [
    "GET /maintain/log/msg/counts",
    "GET /maintain/log/msg/list",
    "PUT /maintain/log/msg/allclean",
  ])
    expect(await nas.ask("dora", request)).toMatchObject({ code: 124 })
})

test("all of it is there after a restart", async () => {
  const kept = ["/storage/pool/pools", "/task/power/list", "/network/interface", "/network/netaddr", names]
  // Reads all paths at once, which is fine as none of them changes anything. The comparison is
  // exact here, unlike in the tables.
  const state = () => Promise.all(kept.map(async (path) => (await nas.ask("admin", `GET ${path}`)).data))
  const before = await state()
  await nas.startAgain()
  expect(await state()).toEqual(before)
})
