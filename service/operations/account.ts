import type { Viewer } from '@/contract/viewer'
import type { Account } from '../world/createWorld'
import { signedIn, type Handlers } from './handler'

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
  configuration: () => ({
    mode: 'development',
    payments: 'SIMULATED',
    emailDelivery: 'LOCAL',
    googleEnabled: false,
    emailEnabled: true,
    uploadsEnabled: true,
    locale: 'en',
    episodeSpecials: true,
    workPosts: true,
  }),
  viewer: ({ account }) => (account ? viewerOf(account) : null),
  updateViewer: call => {
    const { locale, name } = call.body
    return viewerOf(Object.assign(signedIn(call), { uiLocale: locale }, name && { name }))
  },
}
