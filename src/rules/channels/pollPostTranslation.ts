import type { PublicChannelPost } from '@/contract/posts'

const POLL_INTERVAL_MS = 5000
const POLL_TIMEOUT_MS = 120_000

interface TranslationReads {
  /**
   * Requests the translation and returns whether it is still pending. Null if the viewer wants the original.
   */
  requestTranslation: (() => Promise<{ pending: boolean }>) | null
  read: () => Promise<PublicChannelPost>
  /** Called with each response. `pending` is true when another one will follow. */
  onPost: (post: PublicChannelPost, pending: boolean) => void
  onFailed: () => void
}

/**
 * Loads a post in the wanted language, and again at intervals while it is being translated. Stops when a load
 * fails or after `POLL_TIMEOUT_MS`. Returns the function that stops the polling.
 */
export function pollPostTranslation({
  requestTranslation,
  read,
  onPost,
  onFailed,
}: TranslationReads): () => void {
  const startedAt = Date.now()
  let isStopped = false
  let timer: ReturnType<typeof setTimeout> | undefined

  /**
   * `isRequestPending` is what `requestTranslation` returned. Later loads rely on `post.translationPending`
   * alone.
   */
  async function loadPost(isRequestPending: boolean) {
    const post = await read().catch(() => null)
    if (isStopped) return
    if (!post) return onFailed()
    const isTranslating =
      requestTranslation !== null && (isRequestPending || post.translationPending === true)
    const pending = isTranslating && Date.now() - startedAt < POLL_TIMEOUT_MS
    onPost(post, pending)
    if (pending) timer = setTimeout(() => void loadPost(false), POLL_INTERVAL_MS)
  }

  async function start() {
    // If the translation can't be requested, the post is still loaded.
    const request = requestTranslation ? await requestTranslation().catch(() => null) : null
    if (!isStopped) await loadPost(request?.pending === true)
  }
  void start()

  return () => {
    isStopped = true
    clearTimeout(timer)
  }
}
