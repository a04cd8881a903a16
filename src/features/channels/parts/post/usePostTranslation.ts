import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import { coreUiLocale } from '@/copy/locales'
import { usePageInFront } from '@/design/screen/PageInFront'
import { readerKey } from '@/features/comments/guestTranslation'
import { appActivity } from '@/platform/appActivity'
import { followPostTranslation } from '@/rules/channels/followPostTranslation'
import { usePostTranslationChoice } from './usePostTranslationChoice'

export interface PostTranslationState {
  /** In the form the viewer wants, as soon as it is there. */
  post: PublicChannelPost | null
  /** Whether posts are translated without being asked for; while that is being saved, as it will be. */
  enabled: boolean
  /** The viewer wants to see this one as it was written. */
  original: boolean
  ready: boolean
  pending: boolean
  saving: boolean
  toggleEnabled(): Promise<void>
  showOriginal(): void
}

/** Only the words are those of the other copy: what the post costs, and to whom it belongs, may be newer here. */
const inWordsOf = (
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

interface TranslationRead {
  /** What was asked for. */
  key: string
  /** Null when it could not be read. */
  post: PublicChannelPost | null
  pending: boolean
}

/** Shows a post in the viewer's language, and lets them choose otherwise. */
export function usePostTranslation(post: PublicChannelPost | null): PostTranslationState {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const viewerId = viewer?.id ?? null
  const [originalOf, setOriginalOf] = useState<string | null>(null)
  const { on, ready, saving, toggle } = usePostTranslationChoice(() => setOriginalOf(null))

  const original = post !== null && originalOf === post.id
  if (post && originalOf !== null && !original) setOriginalOf(null)
  const translated = on && !original
  const scope = post && [
    viewerId,
    locale,
    translated,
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
  const key = JSON.stringify(scope)
  const [read, setRead] = useState<TranslationRead | null>(null)
  const inFront = usePageInFront()
  const active = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  const offered = Boolean(
    post?.workId && post.translationAvailable && !post.ageLocked && !post.editable && !post.hidden,
  )

  const follow = useEffectEvent((postId: string, scopeKey: string) => {
    const place = `/api/beta/channel-posts/${encodeURIComponent(postId)}` as const
    const language = coreUiLocale(locale)
    return followPostTranslation({
      demand: translated
        ? () =>
            ask<'recordPostTranslationRead'>(`${place}/translation-reads`, {
              body: { language, enabled: true, ...(viewerId === null && { viewerKey: readerKey() }) },
              ifLost: 'fail', // the reading that follows tells whether it is being translated
            })
        : null,
      read: () => ask<'postTranslation'>(`${place}/translation?lang=${language}&original=${!translated}`),
      onPost: (answer, pending) => setRead({ key: scopeKey, post: answer, pending }),
      onFailed: () =>
        setRead(last => ({ key: scopeKey, post: last?.key === scopeKey ? last.post : null, pending: false })),
    })
  })
  const id = post?.id
  const follows = ready && inFront && active && offered
  useEffect(() => (follows && id ? follow(id, key) : undefined), [follows, id, key])

  /** What was read before stays while it is read again, so that the page does not jump on the way back to it. */
  const current = read?.key === key ? read : null
  const awaited = offered && translated && !current && !post?.autoTranslated
  return {
    post: post && current?.post ? inWordsOf(post, current.post) : post,
    enabled: saving ?? on,
    original,
    ready,
    pending: awaited || (follows && current?.pending === true) || saving === true,
    saving: saving !== null,
    toggleEnabled: toggle,
    showOriginal: () => setOriginalOf(original ? null : (id ?? null)),
  }
}
