import type { IncomingMessage, ServerResponse } from 'node:http'
import { sendPage } from './http/sendPage'
import type { Mailbox } from './mailbox'
import { ACCESS_CODE } from './operations/account'
import type { World } from './world/createWorld'
import { isScenario, SCENARIOS, type ScenarioName } from './world/scenarios'

interface PageOptions {
  world: World
  mailbox: Mailbox
  restart(scenario: ScenarioName): Promise<void>
}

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
  const content = () => `<p><a href="/">Open the app</a></p><h2>Starting points</h2>
<p>Choosing one signs everybody out and begins anew.</p><form method="post">${choices().join('')}</form>
<p><a href="/access">Development access</a> takes the code ${ACCESS_CODE}.</p>
<h2>E-mails</h2><ul>${mails().join('') || '<li>None yet</li>'}</ul>`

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
    sendPage(response, 'VORDA local service', content())
  }
}
