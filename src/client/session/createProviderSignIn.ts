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
  // If the note that a sign-in has started can't be stored, the viewer has to sign in again when Android ends
  // the app during the sign-in. A note that can't be deleted counts for at most `MAX_VISIT_MS`.
}

/**
 * Completes a sign-in with Google or Apple if Android has ended the app while the browser was open. The link
 * that restarts the app then contains the session. It is accepted only if the viewer had started such a
 * sign-in, because any other link could sign them in to somebody else's account.
 */
export function createProviderSignIn({ store, links, now }: VisitOptions) {
  // True if a sign-in has begun since the app started. The sign-in library then reads the session from the
  // link, so `finish` doesn't.
  let hasStartedSignIn = false

  /**
   * Returns the provider of the sign-in that was running when the app ended, or null. Deletes the note about
   * it.
   */
  async function takeNotedProvider(): Promise<SocialProvider | null> {
    // If the note can't be read, there is nothing to complete.
    const note = (await store.getItemAsync(NOTE_KEY).catch(() => null)) ?? ''
    const [, provider, startedAt] = /^(google|apple) (\d+)$/.exec(note) ?? []
    if (provider !== 'google' && provider !== 'apple') return null
    await store.deleteItemAsync(NOTE_KEY)
    return now() - Number(startedAt) <= MAX_VISIT_MS ? provider : null
  }

  return {
    /** Runs a sign-in. Until it ends, a note on the device shows that it has begun. */
    async during<Answer>(provider: SocialProvider, visit: () => Promise<Answer>): Promise<Answer> {
      hasStartedSignIn = true
      // Not awaited, because storing the note takes much less time than opening the provider's page.
      const whenNoted = store.setItemAsync(NOTE_KEY, `${provider} ${now()}`).catch(ignore)
      try {
        return await visit()
      } finally {
        whenNoted.then(() => store.deleteItemAsync(NOTE_KEY)).catch(ignore)
      }
    },

    /** Stores the session from the link that started the app. Returns its provider, or null. */
    async finish(): Promise<SocialProvider | null> {
      const provider = hasStartedSignIn ? null : await takeNotedProvider()
      const link = provider && (await links.initial())
      const session = link && parsedUrl(link)?.searchParams.get('cookie')
      if (!session) return null
      const cookies = storageAdapter(store)
      const previousCookies = (await cookies.getItemAsync(COOKIES_STORAGE_KEY)) ?? undefined
      await cookies.setItemAsync(COOKIES_STORAGE_KEY, getSetCookie(session, previousCookies))
      return provider
    },
  }
}
