import { getSetCookie, storageAdapter } from '@better-auth/expo/client'
import type { Links } from '@/platform/links'
import type { SecureStore } from '@/platform/secureStore'
import type { SocialProvider } from '@/copy/authError'
import { parsedUrl } from '@/rules/parsedUrl'
import { COOKIES_STORAGE_KEY } from '../sessionCookies'

const NOTE_KEY = 'vorda.provider-visit'

/** After this time, a sign-in with a provider counts as abandoned. */
const MAX_VISIT_MS = 15 * 60_000

interface VisitOptions {
  store: SecureStore
  links: Pick<Links, 'initial'>
  now(): number
}

const ignore = () => {
  // The note matters only if Android ends the app during the sign-in. Without it, the viewer then has to sign
  // in again.
}

/**
 * Completes a sign-in with Google or Apple if Android has ended the app while the browser was open. The link
 * that restarts the app then contains the session. It is accepted only if the viewer had started such a
 * sign-in, because any other link could sign them in to somebody else's account.
 */
export function createProviderSignIn({ store, links, now }: VisitOptions) {
  /**
   * True if a sign-in has begun since the app started. The sign-in library then reads the session from the
   * link, so `finish` doesn't.
   */
  let received = false

  /**
   * Returns the provider of the sign-in that was running when the app ended, or null. Deletes the note about
   * it.
   */
  async function noted(): Promise<SocialProvider | null> {
    /** If the note can't be read, there is nothing to complete. */
    const note = (await store.getItemAsync(NOTE_KEY).catch(() => null)) ?? ''
    const [, provider, begun] = /^(google|apple) (\d+)$/.exec(note) ?? []
    if (provider !== 'google' && provider !== 'apple') return null
    await store.deleteItemAsync(NOTE_KEY)
    return now() - Number(begun) <= MAX_VISIT_MS ? provider : null
  }

  return {
    async during<Answer>(provider: SocialProvider, visit: () => Promise<Answer>): Promise<Answer> {
      received = true
      /** Not awaited, because storing the note takes much less time than opening the provider's page. */
      const kept = store.setItemAsync(NOTE_KEY, `${provider} ${now()}`).catch(ignore)
      try {
        return await visit()
      } finally {
        kept.then(() => store.deleteItemAsync(NOTE_KEY)).catch(ignore)
      }
    },

    /** Stores the session from the link that started the app. Returns its provider, or null. */
    async finish(): Promise<SocialProvider | null> {
      const provider = received ? null : await noted()
      const link = provider && (await links.initial())
      const session = link && parsedUrl(link)?.searchParams.get('cookie')
      if (!session) return null
      const cookies = storageAdapter(store)
      const before = (await cookies.getItemAsync(COOKIES_STORAGE_KEY)) ?? undefined
      await cookies.setItemAsync(COOKIES_STORAGE_KEY, getSetCookie(session, before))
      return provider
    },
  }
}
