import { dialogs } from '../dialogs/index.web'
import { tapGuard } from '../tapGuard'
import type { Share } from './types'

/** For browsers that can't share: shows the text, and copies it if that is allowed. */
async function showText(text: string) {
  void navigator.clipboard?.writeText(text).catch(() => {}) // the viewer can still copy the text by hand
  await dialogs.ask('VORDA', text, [{ label: 'OK' }])
}

const isCancelled = (failure: unknown) => failure instanceof DOMException && failure.name === 'AbortError'

export const share: Share = {
  async text(text) {
    tapGuard.contentChanged('otherApp')
    if (!navigator.share) return showText(text)
    try {
      await navigator.share({ text })
    } catch (failure) {
      if (!isCancelled(failure)) throw failure
    }
  },
}
