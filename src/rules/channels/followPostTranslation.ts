import type { PublicChannelPost } from '@/contract/posts'

const ASK_AGAIN_MS = 5000
const GIVE_UP_MS = 120_000

interface TranslationReads {
  /** Tells the service that the post is wanted translated; it says whether that is still to be done. */
  demand: (() => Promise<{ pending: boolean }>) | null
  read: () => Promise<PublicChannelPost>
  /** Told each answer, and whether another one will follow. */
  onPost: (post: PublicChannelPost, pending: boolean) => void
  onFailed: () => void
}

/** Reads a post in the wanted language, again and again while it is still being translated. The answer ends it. */
export function followPostTranslation({ demand, read, onPost, onFailed }: TranslationReads): () => void {
  const started = Date.now()
  let ended = false
  let timer: ReturnType<typeof setTimeout> | undefined

  async function step(demanded: boolean) {
    const post = await read().catch(() => null)
    if (ended) return
    if (!post) return onFailed()
    const unfinished = demand !== null && (demanded || post.translationPending === true)
    const pending = unfinished && Date.now() - started < GIVE_UP_MS
    onPost(post, pending)
    if (pending) timer = setTimeout(() => void step(false), ASK_AGAIN_MS)
  }

  async function start() {
    /** A demand that fails leaves the post as readable as it was. */
    const demanded = demand ? await demand().catch(() => null) : null
    if (!ended) await step(demanded?.pending === true)
  }
  void start()

  return () => {
    ended = true
    clearTimeout(timer)
  }
}
