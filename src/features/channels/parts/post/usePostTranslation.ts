import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import { ask } from '@/client/ask'
import { heldAtLast } from '@/client/heldAtLast'
import { isUnanswered } from '@/client/http/ClientError'
import { asWished } from '@/client/sure'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import { coreUiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { usePageInFront } from '@/design/screen/PageInFront'
import { useToast } from '@/design/toast/useToast'
import { readerKey } from '@/features/comments/guestTranslation'
import { appActivity } from '@/platform/appActivity'
import { secureStore } from '@/platform/secureStore'
import { followPostTranslation } from '@/rules/channels/followPostTranslation'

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

const DEVICE_KEY = 'vorda_post_auto_translate'
const PREFERENCE = '/api/beta/post-translation-preference'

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

/** The account's choice; that of the phone for guests, and while nobody can be asked. Never fails. */
async function readPreference(viewerId: string | null): Promise<boolean> {
  const own = await secureStore.getItemAsync(DEVICE_KEY).catch(() => null)
  const account =
    viewerId &&
    (await ask<'postTranslationPreference'>(PREFERENCE, { expectedViewer: viewerId }).catch(() => null))
  return account ? account.enabled : own !== 'false'
}

/** Gives what it fails with, or null; a guest's choice stays on the phone. */
async function savePreference(enabled: boolean, expectedViewer: string | null): Promise<unknown> {
  if (expectedViewer === null) return null
  const body = { enabled }
  return ask<'setPostTranslationPreference'>(PREFERENCE, {
    method: 'PUT',
    body,
    expectedViewer,
    ifLost: () => asWished(ask<'postTranslationPreference'>(PREFERENCE, { expectedViewer }), body),
  }).then(
    () => null,
    (failure: unknown) => failure,
  )
}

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
  const viewerId = viewer?.id ?? null
  const toast = useToast()

  /* The choice for all posts */

  const [stored, setStored] = useState<{ viewerId: string | null; enabled: boolean } | null>(null)
  const [change, setChange] = useState<{ viewerId: string | null; enabled: boolean } | null>(null)
  const [originalOf, setOriginalOf] = useState<string | null>(null)
  /** The newest change; a viewer who has gone leaves none. */
  const latest = useRef<object | null>(null)
  const doubted = useRef<object | null>(null)
  const ready = stored?.viewerId === viewerId
  const on = ready ? stored.enabled : true
  const saving = change?.viewerId === viewerId ? change : null

  useEffect(() => {
    let left = false
    void readPreference(viewerId).then(enabled => {
      if (!left) setStored({ viewerId, enabled })
    })
    return () => {
      left = true
      latest.current = null
      doubted.current = null
    }
  }, [viewerId])

  /** The service may hold a change that nobody has answered. */
  async function showHeld(expectedViewer: string, own: object) {
    doubted.current = own
    const held = await heldAtLast(
      () => ask<'postTranslationPreference'>(PREFERENCE, { expectedViewer }),
      () => doubted.current === own,
    )
    if (held) setStored({ viewerId: expectedViewer, enabled: held.enabled })
  }

  async function toggleEnabled() {
    if (!ready || latest.current) return
    const own = { viewerId, enabled: !on }
    latest.current = own
    doubted.current = null
    setChange(own)
    if (!own.enabled) {
      setStored(own)
      setOriginalOf(null)
    }
    const failure = await savePreference(own.enabled, viewerId)
    if (latest.current !== own) return
    latest.current = null
    setChange(null)
    setStored(failure ? { viewerId, enabled: on } : own)
    if (failure) {
      toast(message(locale, 'translation.autoSaveFailed'))
      if (viewerId && isUnanswered(failure)) void showHeld(viewerId, own)
      return
    }
    setOriginalOf(null)
    await secureStore.setItemAsync(DEVICE_KEY, String(own.enabled)).catch(() => {}) // the account knows it
  }

  /* This post */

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
              method: 'POST',
              body: { language, enabled: true, ...(viewerId === null && { viewerKey: readerKey() }) },
              expectedViewer: viewerId,
              ifLost: 'nobodyWaits', // the reading that follows tells whether it is being translated
            })
        : null,
      read: () =>
        ask<'postTranslation'>(`${place}/translation?lang=${language}&original=${!translated}`, {
          expectedViewer: viewerId,
        }),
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
    enabled: saving?.enabled ?? on,
    original,
    ready,
    pending: awaited || (follows && current?.pending === true) || saving?.enabled === true,
    saving: saving !== null,
    toggleEnabled,
    showOriginal: () => setOriginalOf(original ? null : (id ?? null)),
  }
}
