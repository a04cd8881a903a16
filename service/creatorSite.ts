import type { IncomingMessage, ServerResponse } from 'node:http'
import { isUiLocale } from '@/copy/locales'
import {
  CREATOR_EMBED_AUTH_SCHEME,
  CREATOR_EMBED_VIEWER_HEADER,
} from '@/rules/creator/creatorBootstrapHeaders'
import { creatorEmbedPath, creatorEmbedPublicPath } from '@/rules/creator/creatorEmbedPath'
import type { Auth } from './auth'
import { sendPage } from './http/sendPage'

/** Path to which the app sends its session before it shows a page of the website. */
export const APP_SESSION_PATH = '/api/app-session'

/**
 * Redirects the app to the requested page of the website. Unless that page is public, checks the session that
 * the app sends.
 */
export async function openAppSession(
  { headers }: IncomingMessage,
  response: ServerResponse,
  url: URL,
  auth: Auth,
) {
  const refuse = (status: number) => void response.writeHead(status).end()
  const isPublic = url.searchParams.get('public') === '1'
  const targetPath = (isPublic ? creatorEmbedPublicPath : creatorEmbedPath)(url.searchParams.get('next'))
  // The app sends this header for guests, too.
  const [scheme, credentials = ''] = (headers.authorization ?? '').split(' ')
  if (targetPath === null || scheme !== CREATOR_EMBED_AUTH_SCHEME) return refuse(400)
  if (!isPublic) {
    const credentialsCookie = Buffer.from(credentials, 'base64').toString('latin1')
    // The session's cookies may arrive in the header `cookie`, in `authorization` or in both.
    const cookie = [headers.cookie, credentialsCookie].filter(Boolean).join('; ')
    const session = await auth.api.getSession({ headers: new Headers({ cookie }) })
    if (!session || session.user.id !== headers[CREATOR_EMBED_VIEWER_HEADER]) return refuse(401)
  }
  response.writeHead(302, { location: targetPath }).end()
}

/**
 * Returns true if the request is for one of the website's pages for creators. The web app has pages below
 * /creator-center, too. If such a path contains no language, it belongs to the website only when an iframe
 * requests it.
 */
export function isCreatorPage({ headers }: IncomingMessage, { pathname }: URL): boolean {
  const [, firstSegment] = pathname.split('/')
  const isWebsitePath = isUiLocale(firstSegment) || !pathname.startsWith('/creator-center')
  return creatorEmbedPath(pathname) !== null && (isWebsitePath || headers['sec-fetch-dest'] === 'iframe')
}

/**
 * Exchanges messages with the app, as the website does. Each message contains the nonce of this page load.
 */
const BRIDGE_SCRIPT = `
const say = (type, fields) => window.ReactNativeWebView?.postMessage(
  JSON.stringify({ ...fields, type, nonce: window.__vordaCreatorNonce }))
const notes = document.querySelector('textarea')
const silentCheckbox = document.querySelector('[name=silent]')
let savedText = notes.value
const reportPage = () => {
  say('ready')
  say('location', { path: location.pathname + location.search })
  say('history', { back: window.navigation ? navigation.canGoBack : history.length > 1 })
}
addEventListener('vorda-creator-bridge', reportPage)
if (window.__vordaCreatorNonce) reportPage()
addEventListener('vorda-creator-command', ({ detail: { type, nonce, path, requestId } }) => {
  if (nonce !== window.__vordaCreatorNonce) return
  if (type === 'navigate') location.assign(path)
  if (type === 'resume') { say('verifying'); setTimeout(reportPage, 400) }
  if ((type === 'back' || type === 'leave') && !silentCheckbox.checked) say('back', { dirty: notes.value !== savedText, requestId })
})
const actions = {
  save: () => { savedText = notes.value },
  export: () => say('export', { name: 'Episode 1: notes.txt', text: notes.value }),
  refused: () => say('export', { name: 'notes.exe', text: notes.value }),
  lost: () => say('auth-required'),
  unverified: () => say('verification-error'),
}
addEventListener('click', event => {
  const { act, open } = event.target.dataset
  if (act) actions[act]()
  if (open) say('open', { url: new URL(open, location.href).href })
})`

const button = (name: 'act' | 'open', value: string, label: string) =>
  `<button data-${name}="${value}">${label}</button>`

/**
 * Simulates the website's pages for creators, with a button for each message that they can send to the app.
 */
export function sendCreatorPage(response: ServerResponse, { pathname }: URL) {
  const content = [
    // A URL's pathname contains no "<", so it needs no escaping.
    `<p>This page of the website stands at <b>${pathname}</b>. The real one lets creators manage their channel.</p>`,
    '<p><textarea rows="4" style="width:100%;box-sizing:border-box;padding:12px;border:0;border-radius:12px;background:#1F1F22;color:#fff;font:inherit" aria-label="Notes">The ferry leaves at nine.</textarea></p>',
    button('act', 'save', 'Save the notes'),
    '<p><label><input type="checkbox" name="silent"> Don’t answer when the app asks whether this page may be left</label></p>',
    '<h2>Lead somewhere</h2>',
    button('open', '/en/creator-center/sample-channel/content', 'A page of the creator center'),
    button('open', '/en/account/channels', 'My channel in the app'),
    button('open', '/en/sign-in', 'Sign in'),
    button('open', '/en/legal/creator', 'The creator terms'),
    button('open', 'https://example.com/', 'Another website'),
    '<h2>Tell the app</h2>',
    button('act', 'export', 'Save the notes as a file'),
    button('act', 'refused', 'Save a file that is refused'),
    button('act', 'unverified', 'The session could not be checked'),
    button('act', 'lost', 'The session has ended'),
    `<script>${BRIDGE_SCRIPT}</script>`,
  ]
  sendPage(response, 'For creators', content.join('\n'))
}
