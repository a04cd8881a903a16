import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Mailbox } from './mailbox'
import type { World } from './world/createWorld'
import { isScenario, SCENARIOS, type ScenarioName } from './world/scenarios'

interface PageOptions {
  world: World
  mailbox: Mailbox
  restart(scenario: ScenarioName): Promise<void>
}

const STYLE = `body{margin:0;background:#0F0F0F;color:#fff;font:16px/1.5 system-ui}main{max-width:640px;margin:auto;padding:32px 20px}
h1{font-size:24px}h2{font-size:17px;margin-top:32px}a{color:#FF9D5C}button{width:100%;min-height:48px;margin:4px 0;padding:10px 16px;border:0;
border-radius:12px;background:#1F1F22;color:inherit;font:inherit;text-align:left;cursor:pointer}button[aria-current]{outline:2px solid #FF9D5C}
li{margin:12px 0}small{opacity:.7;display:block}`

const escaped = (text: string) => text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`)

/** The service's own page: where a person picks a starting point and reads the e-mails it "sent". */
export function servicePage({ world, mailbox, restart }: PageOptions) {
  const choices = () =>
    Object.entries(SCENARIOS).map(([name, { says }]) => {
      const current = name === world.scenario ? ' aria-current="true"' : ''
      return `<button name="start" value="${name}"${current}>${escaped(says)}<small>${name}</small></button>`
    })
  const mails = () =>
    mailbox.mails.map(
      ({ to, subject, link, sentAt }) =>
        `<li><a href="${escaped(link)}">${escaped(subject)}</a><small>${escaped(to)}, ${sentAt}</small></li>`,
    )
  const html = () => `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width">
<title>VORDA local service</title><style>${STYLE}</style><main><h1>VORDA local service</h1>
<p><a href="/">Open the app</a></p><h2>Starting points</h2>
<p>Choosing one signs everybody out and begins anew.</p><form method="post">${choices().join('')}</form>
<h2>E-mails</h2><ul>${mails().join('') || '<li>None yet</li>'}</ul></main></html>`

  return async (request: IncomingMessage, response: ServerResponse, url: URL) => {
    if (request.method === 'POST') {
      /** Another site's form must not reset what a person is looking at. */
      if (request.headers['sec-fetch-site'] === 'cross-site') return void response.writeHead(403).end()
      const chunks: Buffer[] = []
      for await (const chunk of request) chunks.push(chunk)
      const start =
        new URLSearchParams(Buffer.concat(chunks).toString()).get('start') ?? url.searchParams.get('start')
      if (!isScenario(start))
        return void response.writeHead(400).end(`There is no starting point "${start}".`)
      await restart(start)
      return void response.writeHead(303, { location: '/service' }).end()
    }
    if (url.pathname === '/service/mails') {
      response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify(mailbox.mails))
      return
    }
    response
      .writeHead(200, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' })
      .end(html())
  }
}
