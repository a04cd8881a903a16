import type { ServerResponse } from 'node:http'
import { SAMPLE_SIGN_INS } from './world/sampleAccounts'

const STYLE = `body{margin:0;height:100vh;display:flex;justify-content:center;align-items:center;gap:24px;background:#3A3A3E}
iframe{height:min(844px,100vh - 32px);border:0;background:#0F0F0F}
#phone{width:390px}#service{width:480px}p{display:none;margin:0;color:#fff;font:14px sans-serif;text-align:center}
@media(max-width:960px){body{flex-direction:column;gap:8px}#service{display:none}p{display:block}iframe{height:min(844px,100vh - 72px)}}`

/**
 * Opens the links of the page `/service` in the app, and restarts the app with each new starting state. E-mails
 * open in a new tab, because a sign-up continues only in the running app.
 */
const SERVICE_SCRIPT = `var restarts = false
document.getElementById('service').onload = function (event) {
  var page = event.target.contentDocument
  page.getElementById('phone-size').remove()
  if (restarts) document.getElementById('phone').src = '/'
  page.addEventListener('submit', function (event) { restarts = event.submitter.name === 'start' })
  page.addEventListener('click', function (event) {
    var link = event.target.closest('a')
    if (link) link.target = link.closest('#mails') ? '_blank' : 'phone'
  })
}`

/**
 * Sends the page `/service/phone`: the app in a phone's size, beside the page `/service`. A narrow window shows
 * only the sample accounts instead of that page.
 */
export const sendPhonePage = (response: ServerResponse) =>
  void response.writeHead(200, { 'content-type': 'text/html; charset=utf-8' })
    .end(`<!doctype html><html lang="en"><meta name="viewport" content="width=device-width">
<title>VORDA</title><style>${STYLE}</style>
<iframe id="phone" name="phone" title="The app" src="/" allow="autoplay;fullscreen;clipboard-write"></iframe>
<iframe id="service" title="The local service" src="/service"></iframe>
<p>Sample accounts: ${SAMPLE_SIGN_INS}</p>
<script>${SERVICE_SCRIPT}</script></html>`)
