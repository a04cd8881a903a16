import type { ServerResponse } from 'node:http'
import { sendPage } from './http/sendPage'

/** Where the website has its legal pages, each below a language. */
const LEGAL = /^\/[\w-]+\/legal(\/terms)?\/?$/

export const isLegalPage = (pathname: string) => LEGAL.test(pathname)

/** Sample texts in the place of the website's own. */
export const sendLegalPage = (response: ServerResponse, pathname: string) =>
  LEGAL.exec(pathname)?.[1]
    ? sendPage(
        response,
        'Terms of service',
        `<p>A sample, so that the links to it lead somewhere.</p><h2>Using VORDA</h2>
<p>You are 14 or older. Everything here is for trying the app out: its series, coins and purchases are pretend.</p>`,
      )
    : sendPage(
        response,
        'Privacy policy',
        `<p>A sample, so that the links to it lead somewhere.</p><h2>What becomes of your data</h2>
<p>The local service keeps accounts in its memory, sends them nowhere and forgets them when it ends.</p>`,
      )
