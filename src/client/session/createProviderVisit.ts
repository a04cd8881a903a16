import { getSetCookie, storageAdapter } from '@better-auth/expo/client'
import type { Links } from '@/platform/links'
import type { SecureStore } from '@/platform/secureStore'
import type { SocialProvider } from '@/copy/authError'
import { parsedUrl } from '@/rules/parsedUrl'
import { STORED_COOKIES } from '../sessionCookies'

const NOTE = 'vorda.provider-visit'

/** Nobody takes longer to sign in with a provider. */
const LONGEST_MS = 15 * 60_000

interface VisitOptions {
  store: SecureStore
  links: Pick<Links, 'initial'>
  now(): number
}

const ignore = () => {
  // An app that is ended meanwhile then asks for another sign-in.
}

/**
 * The page of a provider opens in the browser, behind which Android may end the app. Then nobody waits for the
 * session any more, and the address that starts the app again brings it. Only a visit that was noted counts: any
 * other link could sign people in to somebody else's account.
 */
export function createProviderVisit({ store, links, now }: VisitOptions) {
  /** The sign-in library receives whoever comes back to an app that still runs. */
  let received = false

  async function noted(): Promise<SocialProvider | null> {
    const note = (await store.getItemAsync(NOTE).catch(() => null)) ?? '' // as if there was none
    const [, provider, begun] = /^(google|apple) (\d+)$/.exec(note) ?? []
    if (provider !== 'google' && provider !== 'apple') return null
    await store.deleteItemAsync(NOTE)
    return now() - Number(begun) <= LONGEST_MS ? provider : null
  }

  return {
    async during<Answer>(provider: SocialProvider, visit: () => Promise<Answer>): Promise<Answer> {
      received = true
      /** Kept long before the service has said where the page is. */
      const kept = store.setItemAsync(NOTE, `${provider} ${now()}`).catch(ignore)
      try {
        return await visit()
      } finally {
        kept.then(() => store.deleteItemAsync(NOTE)).catch(ignore)
      }
    },

    /** Keeps the session that the app was started with, and tells whose page it came from. */
    async finish(): Promise<SocialProvider | null> {
      const provider = received ? null : await noted()
      const link = provider && (await links.initial())
      const session = link && parsedUrl(link)?.searchParams.get('cookie')
      if (!session) return null
      const cookies = storageAdapter(store)
      const before = (await cookies.getItemAsync(STORED_COOKIES)) ?? undefined
      await cookies.setItemAsync(STORED_COOKIES, getSetCookie(session, before))
      return provider
    },
  }
}
