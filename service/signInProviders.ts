import type { ServerResponse } from 'node:http'
import { createAuthMiddleware } from 'better-auth/api'
import { genericOAuth } from 'better-auth/plugins/generic-oauth'
import { parsedUrl } from '@/rules/parsedUrl'
import { sendPage } from './http/sendPage'
import { SAMPLE_ACCOUNTS } from './world/sampleAccounts'

/** Path of the simulated providers' sign-in pages. */
export const PROVIDER_PAGES_PATH = '/service/continue-with/'

const NAMES = { google: 'Google', apple: 'Apple' } as const

/**
 * The people who can sign in with Google or Apple. The first already has an account. The second gets one by
 * signing in.
 */
const PEOPLE = [SAMPLE_ACCOUNTS[0], { name: 'Noa', email: 'noa@vorda.example' }]

/** Simulates Google and Apple, so that signing in takes the same steps as with the real ones. */
export const simulatedProviders = (origin: string) => ({
  ...genericOAuth({
    config: Object.keys(NAMES).map(providerId => ({
      providerId,
      clientId: 'vorda',
      authorizationUrl: origin + PROVIDER_PAGES_PATH + providerId,
      /** The sign-in code of a simulated provider is the person's e-mail address. */
      getToken: async ({ code }) => ({ accessToken: code }),
      getUserInfo: async ({ accessToken }) => {
        const person = PEOPLE.find(({ email }) => email === accessToken)
        return person
          ? { id: person.email, name: person.name, email: person.email, emailVerified: true }
          : null
      },
    })),
  }),
  hooks: {
    after: [
      {
        matcher: ({ path }: { path?: string }) => path === '/sign-in/social',
        // Replaces `origin` in the address of the provider's page with the host that the browser has called,
        // because the browser has the cookies of this sign-in only for that host.
        handler: createAuthMiddleware(async ({ context: { returned, baseURL } }) => {
          const response = returned as { url?: string }
          if (response.url) response.url = response.url.replace(origin, new URL(baseURL).origin)
        }),
      },
    ],
  },
})

/**
 * Sends the sign-in page of a simulated provider. Its links lead only to this service, so that no other
 * website gets the sign-in code.
 */
export function sendProviderPage(response: ServerResponse, url: URL) {
  const provider = url.pathname.slice(PROVIDER_PAGES_PATH.length)
  const name = provider === 'google' || provider === 'apple' ? NAMES[provider] : null
  const callbackUrl = parsedUrl(url.searchParams.get('redirect_uri') ?? '')
  const isOwnCallback =
    callbackUrl?.pathname === `/api/auth/callback/${provider}` &&
    /^(localhost|127\.0\.0\.1|10\.0\.2\.2)$/.test(callbackUrl.hostname)
  if (!name || !isOwnCallback) return void response.writeHead(404).end()

  const state = url.searchParams.get('state') ?? ''
  const renderLink = (params: Record<string, string>, text: string) => {
    const query = new URLSearchParams({ ...params, state }).toString().replaceAll('&', '&amp;')
    return `<a class="choice" href="${callbackUrl.pathname}?${query}">${text}</a>`
  }
  const personLinks = PEOPLE.map(({ name: personName, email }) =>
    renderLink({ code: email }, `${personName}, ${email}`),
  )
  const cancelLink = renderLink({ error: 'access_denied' }, 'Cancel')
  sendPage(
    response,
    `Pretend ${name}`,
    `<p>Who is signing in to VORDA?</p>${personLinks.join('')}${cancelLink}`,
  )
}
