import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import { coreUiLocale } from '@/copy/locales'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { readerKey } from '@/features/comments/guestTranslation'
import { appActivity } from '@/platform/appActivity'
import { pollPostTranslation } from '@/rules/channels/pollPostTranslation'
import { usePostTranslationChoice } from './usePostTranslationChoice'

export interface PostTranslationState {
  /** The post in the chosen language. Until that text has loaded, the post as it was passed in. */
  post: PublicChannelPost | null
  /** True when posts are translated automatically. A new choice shows at once, before it has been saved. */
  enabled: boolean
  /** True when the viewer chose the original text of this post. */
  original: boolean
  ready: boolean
  pending: boolean
  saving: boolean
  toggleEnabled(): Promise<void>
  showOriginal(): void
}

/**
 * Returns `post` with the texts of another version of it, such as a translation. Keeps the price and access
 * of `post`, because those of the other version may be outdated.
 */
const withTextsOf = (
  post: PublicChannelPost,
  { title, body, bodyHtml, sourceLanguage, displayLanguage, autoTranslated }: PublicChannelPost,
): PublicChannelPost => ({
  ...post,
  title,
  body,
  bodyHtml,
  sourceLanguage,
  displayLanguage,
  autoTranslated,
})

interface LoadedText {
  /** Identifies the request that `post` was loaded with. */
  key: string
  /** Null when loading failed. */
  post: PublicChannelPost | null
  pending: boolean
}

/**
 * Loads the text of a post, translated or as the original, and loads it again while it is being translated.
 * Waits until `ready` is true.
 */
function usePostText(post: PublicChannelPost | null, wantsTranslation: boolean, ready: boolean) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const viewerId = viewer?.id ?? null
  // When one of these changes, the text is loaded again, and the one loaded before is not shown. An edited
  // `body` needs no new key, because the text is also loaded again when the viewer returns to the page.
  const keyParts = post && [
    viewerId,
    locale,
    wantsTranslation,
    post.id,
    post.purchased,
    post.ageLocked,
    post.editable,
    post.hidden,
    post.translationAvailable,
    post.sourceLanguage,
    post.title,
    post.bodyHtml,
  ]
  const key = JSON.stringify(keyParts)
  const [loadedText, setLoadedText] = useState<LoadedText | null>(null)
  const inFront = usePageInFront()
  const isAppActive = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  const isTranslatable = Boolean(
    post?.workId && post.translationAvailable && !post.ageLocked && !post.editable && !post.hidden,
  )

  const startPolling = useEffectEvent((postId: string, requestKey: string) => {
    const postPath = `/api/beta/channel-posts/${encodeURIComponent(postId)}` as const
    const language = coreUiLocale(locale)
    /** Not repeated after a lost response, because `read` returns the state of the translation anyway. */
    const requestTranslation = () =>
      ask<'recordPostTranslationRead'>(`${postPath}/translation-reads`, {
        body: { language, enabled: true, ...(viewerId === null && { viewerKey: readerKey() }) },
        ifLost: 'fail',
      })
    return pollPostTranslation({
      requestTranslation: wantsTranslation ? requestTranslation : null,
      read: () =>
        ask<'postTranslation'>(`${postPath}/translation?lang=${language}&original=${!wantsTranslation}`),
      onPost: (loadedPost, pending) => setLoadedText({ key: requestKey, post: loadedPost, pending }),
      // Keeps the text of an earlier load.
      onFailed: () =>
        setLoadedText(previous => ({
          key: requestKey,
          post: previous?.key === requestKey ? previous.post : null,
          pending: false,
        })),
    })
  })
  const id = post?.id
  const shouldPoll = ready && inFront && isAppActive && isTranslatable
  useEffect(() => (shouldPoll && id ? startPolling(id, key) : undefined), [shouldPoll, id, key])

  // Keeps the loaded text during a refetch, so that the page doesn't jump when the viewer returns.
  const current = loadedText?.key === key ? loadedText : null
  const awaitsFirstResponse = isTranslatable && wantsTranslation && !current && !post?.autoTranslated
  return {
    postWithText: post && current?.post ? withTextsOf(post, current.post) : post,
    isTranslating: awaitsFirstResponse || (shouldPoll && current?.pending === true),
  }
}

/** Loads a post in the viewer's language, and lets the viewer switch to the original. */
export function usePostTranslation(post: PublicChannelPost | null): PostTranslationState {
  // Id of the post whose original text the viewer chose.
  const [originalPostId, setOriginalPostId] = useState<string | null>(null)
  const { autoTranslates, ready, choiceBeingSaved, toggle } = usePostTranslationChoice(() =>
    setOriginalPostId(null),
  )
  const showsOriginal = post !== null && originalPostId === post.id
  // Forgets the viewer's choice when another post is shown.
  if (post && originalPostId !== null && !showsOriginal) setOriginalPostId(null)

  const { postWithText, isTranslating } = usePostText(post, autoTranslates && !showsOriginal, ready)
  const isTurningOn = choiceBeingSaved === true
  return {
    post: postWithText,
    enabled: choiceBeingSaved ?? autoTranslates,
    original: showsOriginal,
    ready,
    pending: isTranslating || isTurningOn,
    saving: choiceBeingSaved !== null,
    toggleEnabled: toggle,
    /** Switches back to the translation if the original is shown. */
    showOriginal: () => setOriginalPostId(showsOriginal ? null : (post?.id ?? null)),
  }
}
