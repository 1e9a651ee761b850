import fastify, { type FastifyInstance, type FastifyRequest } from "fastify"
import { CloudCode } from "../../app/cloud/records.ts"
import { accountRequests } from "./accounts.ts"
import type { Body } from "./body.ts"
import type { Cloud } from "./cloud.ts"
import { deviceRequests } from "./devices.ts"
import { Hosts, type HostName } from "./hosts.ts"
import { addPages } from "./pages.ts"
import { Refused } from "./refused.ts"
import type { CloudRequest, CloudRequests } from "./requests.ts"
import { shareRequests } from "./shares.ts"

export const cloudRequests: CloudRequests = { ...accountRequests, ...deviceRequests, ...shareRequests }

const hostsFor: Record<CloudRequest["at"], HostName[]> = {
  country: ["cloudHost", "regionalHost"],
  mainland: ["cloudHost"],
  account: ["cloudHost", "internationalHost"],
}

export function cloudServer(cloud: Cloud): FastifyInstance {
  const server = fastify({ forceCloseConnections: true, bodyLimit: 256 * 1024 })
  const hosts = new Hosts(cloud.settings)

  server.removeAllContentTypeParsers()
  server.addContentTypeParser("*", { parseAs: "string" }, (_request, text, done) => done(null, text))
  server.addHook("onRequest", async (_request, reply) => {
    if (cloud.switches.silent) await new Promise(() => {})
    if (cloud.switches.error500) return reply.code(500).send()
  })

  for (const [path, request] of Object.entries(cloudRequests)) {
    server.post(path, (call, reply) => {
      if (!hosts.is(call.headers.host, ...hostsFor[request.at])) return reply.callNotFound()
      return answer(cloud, hosts, request, call)
    })
  }
  addPages(server, cloud, hosts)
  return server
}

function answer(cloud: Cloud, hosts: Hosts, request: CloudRequest, call: FastifyRequest) {
  try {
    const body = readBody(call.body)
    const region = hosts.region(call.headers.host)
    if ("open" in request) return success(request.open({ cloud, body, region }))
    const account = cloud.accountOf(call.headers.authorization ?? "")
    const isForeign = region !== undefined && (region === "mainland") !== (account.country === "86")
    if (isForeign && request.at !== "mainland") throw new Refused("tokenRefused")
    return success(request.answer({ cloud, body, account }), request.repeats)
  } catch (error) {
    if (!(error instanceof Refused)) console.error(error)
    const { code, message } = error instanceof Refused ? error : new Refused("serverError")
    return { code, message, data: {} }
  }
}

function success(data: object | void, repeated?: string) {
  const beside = repeated && data ? { [repeated]: data[repeated as keyof typeof data] } : {}
  return { code: CloudCode.success, message: "Success.", data: data ?? {}, ...beside }
}

function readBody(text: unknown): Body {
  if (typeof text !== "string" || text === "") return {}
  try {
    const body: unknown = JSON.parse(text)
    if (typeof body === "object" && body !== null && !Array.isArray(body)) return body as Body
  } catch {}
  throw new Refused("badParameter")
}
