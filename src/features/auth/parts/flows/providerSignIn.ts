import { createProviderSignIn } from '@/client/session/createProviderSignIn'
import { links } from '@/platform/links'
import { secureStore } from '@/platform/secureStore'

export const providerSignIn = createProviderSignIn({ store: secureStore, links, now: Date.now })
