/*
 * Answers the requests about pools, disks and iSCSI storage. Each handler reads its members with
 * the strict readers of `members.ts`, finds the pool or disk they name and leaves the work to
 * `nas.machine.pools`. Where an admin is needed, that check comes before any member is read. A
 * handler that returns nothing is answered with an empty object by the server.
 */
import { needAdmin, type Routes } from "../call.ts"
import { int, list, queryInt, text, wrong } from "../members.ts"
import type { DiskKey } from "./pools.ts"
import { highestLevel } from "./raid.ts"

const sata = 0

export const storageRoutes: Routes = {
  "GET /storage/pool/pools": async ({ nas }) => {
    const pools = await nas.machine.pools.records()
    return { pool_count: pools.length, pool_info_list: pools }
  },

  "GET /storage/pool/useddisks": ({ nas, query }) => {
    // Name and id are both required: a missing one is refused before the lookup.
    const pool = nas.machine.pools.named(text(query, "poolname"), queryInt(query, "poolid"))
    const disks = nas.machine.pools.disks(pool.id)
    return { disk_count: disks.length, disk_info_list: disks }
  },

  "GET /storage/pool/freedisks": (call) => {
    needAdmin(call)
    return { disk_info_list: call.nas.machine.pools.disks() }
  },

  "GET /storage/disk/disk": ({ nas, query }) => {
    // Just a missing `deu_id` falls back to SATA; an empty or misshapen one is refused.
    const deu_id = query.deu_id === undefined ? sata : queryInt(query, "deu_id")
    const disk = nas.machine.pools.disk({ deu_id, slot_id: queryInt(query, "diskid") })
    const { disk_cap, disk_type, disk_teststat } = disk.record
    return { disk_cap, disk_type, disk_teststat, dist_temp: disk.temperature }
  },

  "POST /storage/pool/pool": async (call) => {
    needAdmin(call)
    const { nas, body } = call
    // `int` has no default for a missing member, so `raid_groupnr` must be sent for every level,
    // as 1 or more.
    await nas.machine.pools.create({
      name: poolName(body, "pool_name"),
      level: int(body, "raid_level", 0, highestLevel),
      groups: int(body, "raid_groupnr", 1),
      disks: chosenDisks(body),
    })
  },

  "PUT /storage/pool/expain": (call) => {
    needAdmin(call)
    const { pools } = call.nas.machine
    const pool = pools.named(text(call.body, "pool_name"), int(call.body, "pool_id"))
    pools.expand(pool, chosenDisks(call.body))
  },

  "PUT /storage/pool/rename": (call) => {
    needAdmin(call)
    const { pools } = call.nas.machine
    // Without an id in this request, the pool is found by its old name alone.
    pools.rename(pools.named(text(call.query, "old_poolname")), poolName(call.query, "new_poolname"))
  },

  "DELETE /storage/pool/pool": async (call) => {
    needAdmin(call)
    const { pools } = call.nas.machine
    await pools.remove(pools.named(text(call.query, "poolname"), queryInt(call.query, "poolid")))
  },

  "GET /iscsi/lunres/list": ({ nas }) => {
    const pools = nas.machine.pools.lunPools()
    return { count: pools.length, lunres: pools.map((storepool) => ({ storepool })) }
  },
}

/**
 * The limit counts UTF-8 bytes, not characters: 86 characters of three bytes make 258 and are
 * refused. The name is returned as sent, with any spaces around it.
 */
function poolName(members: Record<string, unknown>, member: string) {
  const name = text(members, member)
  if (!name.trim() || Buffer.byteLength(name) > 255) throw wrong(member)
  return name
}

/**
 * `raid_vdevnr` has to repeat the length of `disk_list`. Only the shape is checked here, not
 * whether such disks exist.
 */
function chosenDisks(body: Record<string, unknown>): DiskKey[] {
  const disks = list(body, "disk_list")
  if (int(body, "raid_vdevnr") !== disks.length) throw wrong("raid_vdevnr")
  return disks.map((disk) => ({ deu_id: int(disk, "deu_id"), slot_id: int(disk, "slot_id") }))
}
