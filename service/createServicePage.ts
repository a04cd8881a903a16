import type { IncomingMessage, ServerResponse } from 'node:http'
import { PRETEND_MEASUREMENT_STORAGE_KEYS } from '@/rules/attribution/pretendMeasurement'
import { PRETEND_PUSH } from '@/rules/engagement/pretendPush'
import { PRETEND_UPDATE } from '@/rules/support/pretendUpdate'
import { PRETEND_TV_KEY } from '@/rules/playback/pretendTv'
import { PRETEND_STOREFRONT_KEY } from '@/rules/wallet/pretendStore'
import { sendPage } from './http/sendPage'
import { isNetworkCondition, NETWORK_CONDITIONS, type NetworkConditions } from './http/networkConditions'
import type { Mailbox } from './mailbox'
import { DEVELOPMENT_ACCESS_CODE } from './operations/account'
import { sendPhonePage } from './phonePage'
import type { World } from './world/createWorld'
import { SAMPLE_SIGN_INS } from './world/sampleAccounts'
import { isScenario, SCENARIOS, type ScenarioName } from './world/scenarios'

interface PageOptions {
  world: World
  mailbox: Mailbox
  networkConditions(): NetworkConditions
  setNetworkConditions(next: Partial<NetworkConditions>): void
  restart(scenario: ScenarioName): Promise<void>
}

const escapeHtml = (text: string) => text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`)

/** Where the buttons open the app: in its frame on the page `/service/phone`, otherwise in this tab. */
const APP_TARGET = "parent.phone ? 'phone' : '_self'"

/**
 * Sends a notification to the app that is open in another tab or frame of this browser. "Tap it" simulates a
 * tap on the notification and opens the app.
 */
const notificationForm = `<form id="push"><p><label>Text <input name="title" value="A new episode is out"></label></p>
<p><label>Opens <input name="path" value="/work/the-last-ferry-waits"></label></p>
<p><label><input name="promo" type="checkbox"> Promotional</label></p>
<button value="deliver">Show it in the running app</button><button value="tap">Tap it, which opens the app</button></form>
<script>document.getElementById('push').onsubmit = function (event) {
  event.preventDefault()
  var form = new FormData(event.target)
  var notification = { id: String(Date.now()), title: form.get('title'), path: form.get('path'), promo: form.has('promo') }
  if (event.submitter.value === 'deliver') return new BroadcastChannel('${PRETEND_PUSH.channel}').postMessage(notification)
  localStorage.setItem('${PRETEND_PUSH.tapKey}', JSON.stringify(notification))
  open('/', ${APP_TARGET})
}</script>`

/** "Offer an update" creates an update and opens the app's page for updates, which finds it. */
const updateForm = `<form id="update"><button value="offer">Offer an update</button>
<button value="${PRETEND_UPDATE.rollback}">Roll back to the installed version</button></form><script>
document.getElementById('update').onsubmit = function (event) {
  event.preventDefault()
  var offer = event.submitter.value === 'offer' ? crypto.randomUUID() : '${PRETEND_UPDATE.rollback}'
  localStorage.setItem('${PRETEND_UPDATE.offerKey}', offer)
  open('/app-update', ${APP_TARGET})
}</script>`
/** Adds a simulated TV for the app in this browser. */
const tvForm = `<p><label><input id="tv" type="checkbox"> Simulate a TV nearby</label></p>
<script>var tv = document.getElementById('tv')
tv.checked = localStorage.getItem('${PRETEND_TV_KEY}') === 'near'
tv.onchange = function () { localStorage.setItem('${PRETEND_TV_KEY}', tv.checked ? 'near' : 'away') }</script>`

/**
 * Sets the country of the simulated store, which the app reads when it starts. In some countries the store
 * sells nothing.
 */
const storeForm = `<p><label>Country of the store <select id="storefront"><option value="US">United States</option>
<option value="CN">China (no payments)</option></select></label></p>
<script>var storefront = document.getElementById('storefront')
storefront.value = localStorage.getItem('${PRETEND_STOREFRONT_KEY}') || 'US'
storefront.onchange = function () { localStorage.setItem('${PRETEND_STOREFRONT_KEY}', storefront.value) }</script>`

/**
 * Simulates the service that measures advertising: opens a campaign link in the app and lists the events that
 * the app has reported.
 */
const campaignForm = `<form id="campaign"><p><label>Campaign link <input name="link" value="vorda://work/the-last-ferry-waits"></label></p>
<button>Open it in the running app</button></form><ul id="measured"></ul>
<script>document.getElementById('campaign').onsubmit = function (event) {
  event.preventDefault()
  new BroadcastChannel('${PRETEND_MEASUREMENT_STORAGE_KEYS.channel}').postMessage(new FormData(event.target).get('link'))
}
JSON.parse(localStorage.getItem('${PRETEND_MEASUREMENT_STORAGE_KEYS.eventsKey}') || '[]').reverse().forEach(function (event) {
  document.getElementById('measured').appendChild(document.createElement('li')).textContent = event
})</script>`

/** Shows new e-mails without a reload. */
const mailsScript = `<script>setInterval(async function () {
  var page = new DOMParser().parseFromString(await (await fetch('/service')).text(), 'text/html')
  var list = document.getElementById('mails'), newList = page.getElementById('mails')
  if (list.innerHTML !== newList.innerHTML) list.replaceWith(newList)
}, 2000)</script>`

/**
 * The page `/service`, on which developers choose a scenario, simulate network faults and read the e-mails.
 */
export function createServicePage({
  world,
  mailbox,
  networkConditions,
  setNetworkConditions,
  restart,
}: PageOptions) {
  const renderScenarios = () =>
    Object.entries(SCENARIOS).map(([name, { description }]) => {
      const current = name === world.scenario ? ' aria-current="true"' : ''
      return `<button name="start" value="${name}"${current}>${escapeHtml(description)}<small>${name}</small></button>`
    })
  const renderMails = () =>
    mailbox.mails.map(
      ({ to, subject, link, sentAt }) =>
        `<li><a href="${escapeHtml(link)}">${escapeHtml(subject)}</a><small>${escapeHtml(to)}, ${sentAt}</small></li>`,
    )
  const renderNetworkForm = () => {
    const { kind, calls, seconds, status } = networkConditions()
    const kindOptions = Object.entries(NETWORK_CONDITIONS).map(
      ([name, label]) =>
        `<option value="${name}"${name === kind ? ' selected' : ''}>${escapeHtml(label)}</option>`,
    )
    return `<form method="post"><p><select name="kind">${kindOptions.join('')}</select></p>
<p><label>Only requests that contain (such as POST /api/submissions) <input name="calls" value="${escapeHtml(calls)}"></label></p>
<p><label>Delay of slow responses, in seconds <input name="seconds" type="number" min="0" max="600" value="${seconds}"></label></p>
<p><label>Status of errors <input name="status" type="number" min="400" max="599" value="${status}"></label></p>
<button>Apply</button></form>`
  }
  const renderContent = () => `<p><a href="/">Open the app</a></p>
<p id="phone-size"><a href="/service/phone">Open it in a phone's size</a></p>
<p>Sample accounts: ${SAMPLE_SIGN_INS}</p>
<h2>E-mails</h2><ul id="mails">${renderMails().join('') || '<li>None yet</li>'}</ul>${mailsScript}
<h2>Starting states</h2>
<p>Choosing one resets the service and signs everybody out.</p><form method="post">${renderScenarios().join('')}</form>
<p><a href="/access">Development access</a> accepts the code ${DEVELOPMENT_ACCESS_CODE}.</p>
<h2>Network</h2>${renderNetworkForm()}
<h2>Notifications</h2>
<p>The app shows them only while notifications are <a href="/notifications">turned on</a>.</p>${notificationForm}
<h2>App updates</h2>${updateForm}
<h2>Measurement</h2>${campaignForm}
<h2>TV</h2>${tvForm}
<h2>Store</h2>${storeForm}`

  return async (request: IncomingMessage, response: ServerResponse, url: URL) => {
    if (request.method === 'POST') {
      // Refuses forms of other websites, which could otherwise reset the service.
      if (request.headers['sec-fetch-site'] === 'cross-site') return void response.writeHead(403).end()
      const chunks: Buffer[] = []
      for await (const chunk of request) chunks.push(chunk)
      const form = new URLSearchParams(Buffer.concat(chunks).toString())
      const kind = form.get('kind')
      if (kind !== null) {
        const [seconds, status] = [Number(form.get('seconds') ?? 3), Number(form.get('status') ?? 503)]
        const isValid =
          seconds >= 0 && seconds <= 600 && Number.isInteger(status) && status >= 400 && status <= 599
        if (!isNetworkCondition(kind) || !isValid)
          return void response.writeHead(400).end('These network conditions are not valid.')
        setNetworkConditions({ kind, calls: form.get('calls') ?? '/api/', seconds, status })
        return void response.writeHead(303, { location: '/service' }).end()
      }
      const scenario = form.get('start') ?? url.searchParams.get('start')
      if (!isScenario(scenario))
        return void response.writeHead(400).end(`There is no starting state "${scenario}".`)
      await restart(scenario)
      return void response.writeHead(303, { location: '/service' }).end()
    }
    if (url.pathname === '/service/phone') return sendPhonePage(response)
    if (url.pathname === '/service/mails') {
      response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify(mailbox.mails))
      return
    }
    sendPage(response, 'VORDA local service', renderContent())
  }
}
