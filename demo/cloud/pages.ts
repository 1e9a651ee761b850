import type { FastifyInstance, FastifyReply, FastifyRequest } from "fastify"
import type { Cloud } from "./cloud.ts"
import type { HostName, Hosts } from "./hosts.ts"
import { html, page } from "./html.ts"
import { phonePages } from "./phone-pages.ts"

/** What the cloud offers besides its requests: the international login, domain names, the update manifest, pages. */
export function addPages(server: FastifyInstance, cloud: Cloud, hosts: Hosts) {
  const { regionalHost } = cloud.settings
  const at =
    (names: HostName[], answer: (request: FastifyRequest, reply: FastifyReply) => unknown) =>
    (request: FastifyRequest, reply: FastifyReply) =>
      hosts.is(request.headers.host, ...names) ? answer(request, reply) : reply.callNotFound()
  const show = (reply: FastifyReply, text: string) =>
    reply
      .header("Content-Security-Policy", "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'")
      .type("text/html; charset=utf-8")
      .send(text)

  // Tells the region only, for unknown names too: the token request that follows checks the password.
  server.post(
    "/API/v1/Login",
    at(["internationalHost"], () => ({ Data: { ServerAddress: regionalHost } })),
  )
  server.get(
    "/doc/app/KVTNasApp/v1.0/cn/update/Haldor_A.json",
    at(["cloudHost", "webHost"], () => ({ data: { versionName: cloud.switches.appVersion } })),
  )

  for (const [path, form] of Object.entries(phonePages)) {
    server.get(
      path,
      at(["internationalHost"], (_request, reply) => show(reply, form.answer(cloud))),
    )
    server.post(
      path,
      at(["internationalHost"], ({ body }, reply) =>
        show(reply, form.answer(cloud, Object.fromEntries(new URLSearchParams(String(body ?? ""))))),
      ),
    )
  }

  server.get("/item", (_request, reply) => show(reply, storePage(cloud.switches.appVersion)))
  server.get<{ Querystring: { number?: string } }>("/filing", ({ query }, reply) =>
    show(reply, filingPage(query.number)),
  )

  server.get<{ Params: { name: string } }>("/:name", (request, reply) => {
    const { name } = request.params
    const { domains } = cloud.state
    const isKnown = hosts.is(request.headers.host, "webHost") && Object.hasOwn(domains, name)
    return isKnown ? reply.redirect(`http://${domains[name]}`, 302) : reply.callNotFound()
  })
}

function storePage(version: string): string {
  return page(
    "Tessaly",
    html`<p>The companion app of your Haldor NAS: your files, albums and devices, at home and away.</p>
      <dl>
        <dt>Newest version</dt>
        <dd>${version}</dd>
        <dt>Made for</dt>
        <dd>Haldor QV854, QV858</dd>
      </dl>
      <p class="quiet">This store belongs to the demo. A real phone updates the app here.</p>`,
  )
}

function filingPage(number?: string): string {
  return page(
    "Filing look-up",
    html`<p>Shows who registered an online service. Type the filing number from the app's About page.</p>
      <form>
        <label>Filing number <input name="number" value="${number}" required maxlength="60" /></label>
        <button>Look up</button>
      </form>
      ${
        number !== undefined &&
        html`<p></p>
          <p class="problem" role="status">No service is filed under “${number}” in this demo.</p>`
      }`,
  )
}
