import type { ServerResponse } from 'node:http'
import { sendPage } from './http/sendPage'

/** Sample texts for the website's pages, by their path without the language. */
const PAGES: Readonly<Record<string, readonly [title: string, content: string]>> = {
  about: ['About VORDA', '<p>Short dramas, an episode at a time.</p>'],
  creators: ['For creators', '<p>Bring your series to VORDA.</p>'],
  docs: ['Help center', '<h2>Playback</h2><p>A video that does not start often does after “Try again”.</p>'],
  legal: [
    'Privacy policy',
    '<h2>What becomes of your data</h2><p>The local service keeps accounts in its memory, sends them nowhere and forgets them when it ends.</p>',
  ],
  'legal/terms': [
    'Terms of service',
    '<h2>Using VORDA</h2><p>You are 14 or older. Everything here is for trying the app out: its series, coins and purchases are pretend.</p>',
  ],
  support: ['Support', '<h2>Contact us</h2><p>Write to us, also when the app no longer runs.</p>'],
  'legal/creator': ['Creator terms', '<h2>Your series</h2><p>What you upload stays yours.</p>'],
}

function pageAt(pathname: string) {
  const name = /^\/[a-z]{2}(?:-\w+)?\/(.+?)\/?$/.exec(pathname)?.[1] ?? ''
  return Object.hasOwn(PAGES, name) ? PAGES[name] : undefined
}

export const isWebsitePage = (pathname: string) => pageAt(pathname) !== undefined

export function sendWebsitePage(response: ServerResponse, pathname: string) {
  const [title, content] = pageAt(pathname) ?? ['Page not found', '']
  sendPage(response, title, `<p>A sample, so that the links to it lead somewhere.</p>${content}`)
}
