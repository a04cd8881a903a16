import { nativeScheme, publicConfig } from '@/client/config'
import { nativeFetch } from '@/client/fetch'
import { sessionCookies } from '@/client/sessionCookies'
import { secureStore } from '@/platform/secureStore'
import { createSubtitleLoader } from '@/rules/playback/createSubtitleLoader'
import { createSubtitlePreferences } from '@/rules/playback/createSubtitlePreferences'

export const { loadSubtitleCues, loadSpecialSubtitleCues } = createSubtitleLoader({
  apiOrigin: publicConfig.apiOrigin,
  scheme: nativeScheme,
  sessionCookie: sessionCookies,
  fetch: nativeFetch,
})

/** Load and save the subtitle preferences, which apply to all viewers and videos on this device. */
export const { readSubtitlePreference, saveSubtitlePreference } = createSubtitlePreferences(secureStore)
