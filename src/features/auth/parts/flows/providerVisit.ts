import { createProviderVisit } from '@/client/session/createProviderVisit'
import { links } from '@/platform/links'
import { secureStore } from '@/platform/secureStore'

export const providerVisit = createProviderVisit({ store: secureStore, links, now: Date.now })
