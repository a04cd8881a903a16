import type { ServerResponse } from 'node:http'
import { genericOAuth } from 'better-auth/plugins/generic-oauth'
import { parsedUrl } from '@/rules/attribution/parsedUrl'
import { SAMPLE_ACCOUNTS } from './world/sampleAccounts'

/** Where the pretend providers ask who somebody is. */
export const PROVIDER_PAGES = '/service/continue-with/'

const NAMES = { google: 'Google', apple: 'Apple' } as const

/** One person has an account already, the other gets one by signing in. */
const PEOPLE = [SAMPLE_ACCOUNTS[0], { name: 'Noa', email: 'noa@vorda.example' }]

/** Play Google and Apple, so that signing in with them takes the same road as with the real ones. */
export const pretendProviders = (origin: string) =>
  genericOAuth({
    config: Object.keys(NAMES).map(providerId => ({
      providerId,
      clientId: 'vorda',
      authorizationUrl: origin + PROVIDER_PAGES + providerId,
      getToken: async ({ code }) => ({ accessToken: code }),
      getUserInfo: async ({ accessToken }) => {
        const person = PEOPLE.find(({ email }) => email === accessToken)
        return person
          ? { id: person.email, name: person.name, email: person.email, emailVerified: true }
          : null
      },
    })),
  })

/** The page of a pretend provider. Its links lead back to the service alone. */
export function sendProviderPage(response: ServerResponse, url: URL) {
  const provider = url.pathname.slice(PROVIDER_PAGES.length)
  const name = provider === 'google' || provider === 'apple' ? NAMES[provider] : null
  const back = parsedUrl(url.searchParams.get('redirect_uri') ?? '')
  const isOurs =
    back?.pathname === `/api/auth/callback/${provider}` && /^(localhost|127\.0\.0\.1)$/.test(back.hostname)
  if (!name || !isOurs) return void response.writeHead(404).end()

  const state = url.searchParams.get('state') ?? ''
  const link = (answer: Record<string, string>, text: string) =>
    `<a href="${back.pathname}?${new URLSearchParams({ ...answer, state }).toString().replaceAll('&', '&amp;')}">${text}</a>`
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' })
  response.end(`<!doctype html><html lang="en"><meta name="viewport" content="width=device-width">
<title>Pretend ${name}</title><style>body{margin:0;padding:48px 24px;font:16px/1.5 system-ui;text-align:center}
a{display:block;max-width:320px;margin:12px auto;padding:12px;border:1px solid #ccc;border-radius:12px;color:#111;text-decoration:none}</style>
<h1>Pretend ${name}</h1><p>Who is signing in to VORDA?</p>
${PEOPLE.map(person => link({ code: person.email }, `${person.name}, ${person.email}`)).join('\n')}
${link({ error: 'access_denied' }, 'Cancel')}</html>`)
}
