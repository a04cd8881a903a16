import type { Viewer } from '@/contract/viewer'
import { Refusal } from '../http/refusal'
import type { Account } from '../world/createWorld'
import { signedIn, type Handlers } from './handler'
import { paymentsOf } from './payments'

/** Nothing here lies behind a gate; one code is right so that the page for it can be tried. */
export const ACCESS_CODE = 'local-access'

function viewerOf({ id, name, email, emailVerified, uiLocale, createdAt }: Account): Viewer {
  return {
    id,
    name,
    email,
    emailVerified,
    role: 'USER',
    locale: uiLocale === 'ko' || uiLocale === 'ja' ? uiLocale : 'en',
    uiLocale,
    image: null,
    creatorId: null,
    createdAt: createdAt.toISOString(),
  }
}

export const accountHandlers: Handlers = {
  developmentAccess: ({ body }) => {
    if (body.code !== ACCESS_CODE) {
      throw new Refusal(403, 'DEVELOPMENT_ACCESS_INVALID', 'The code is another one.')
    }
    return { ok: true }
  },
  configuration: ({ world, inBrowser }) => ({
    mode: 'development',
    payments: paymentsOf({ world, inBrowser }),
    billingDiagnostics: true,
    emailDelivery: 'LOCAL',
    /** A phone is only ever sent to an https page of somebody else, which the pretend providers are not. */
    googleEnabled: inBrowser === true,
    appleEnabled: inBrowser === true,
    emailEnabled: true,
    uploadsEnabled: true,
    locale: 'en',
    episodeSpecials: true,
    workPosts: true,
    attendance: true,
    appLoginReward: true,
  }),
  viewer: ({ account }) => (account ? viewerOf(account) : null),
  updateViewer: call => {
    const { locale, name } = call.body
    return viewerOf(Object.assign(signedIn(call), { uiLocale: locale }, name && { name }))
  },
}
