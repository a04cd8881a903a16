import { useEffect, useState } from 'react'
import { askAs } from '@/client/ask'
import { useVorda } from '@/client/useVorda'
import type { CommentTranslationSettings } from '@/contract/comments'
import { coreUiLocale } from '@/copy/locales'
import { appActivity } from '@/platform/appActivity'
import {
  createCommentTranslations,
  type CommentTranslations,
} from '@/rules/comments/createCommentTranslations'
import { deviceEnabled, readerKey } from './guestTranslation'

export interface CommentTranslationValue {
  /** Null when comments can't be translated. */
  controller: CommentTranslations | null
  available: boolean
  /** True when comments are translated automatically. */
  enabled: boolean
}

/**
 * Creates the controller that translates a list of comments. `settings` are part of the response that
 * contains the list.
 */
export function useCommentTranslationController(
  settings: CommentTranslationSettings | null | undefined,
  channelId?: string,
): CommentTranslationValue {
  const { viewer, locale, ready } = useVorda()
  const viewerId = viewer?.id ?? null
  const accountSetting = settings?.enabled ?? null
  // Signed-in viewers are offered translations only once their account has a setting. Until then,
  // `CommentTranslationPreference` still shows the switch as on.
  const available = ready && settings?.available === true && (viewerId === null || accountSetting !== null)
  const enabled = available && (viewerId === null ? deviceEnabled() : accountSetting === true)
  // When the viewer, language or channel changes, a new controller replaces the current one.
  const identity = available ? [viewerId, locale, channelId].join('|') : null
  const [current, setCurrent] = useState<{ identity: string; controller: CommentTranslations } | null>(null)

  if ((current?.identity ?? null) !== identity) {
    const ask = askAs(viewerId)
    const status = (query: string) =>
      ask<'commentTranslationStatus'>(`/api/beta/comment-translations?${query}`)
    const create = () =>
      createCommentTranslations({
        language: coreUiLocale(locale),
        available: true,
        enabled,
        channelId,
        visible: appActivity.isActive,
        viewerKey: viewerId === null ? readerKey : undefined,
        transport: {
          demand: body =>
            ask<'commentTranslationDemand'>('/api/beta/comment-translations/demand', {
              body,
              ifLost: 'sendAgain',
            }),
          status,
        },
      })
    setCurrent(identity === null ? null : { identity, controller: create() })
  }
  const controller = current?.controller ?? null
  useEffect(() => () => controller?.close(), [controller])

  // Runs only when the loaded setting changes, so that it doesn't undo the viewer's choice.
  useEffect(() => {
    if (controller && controller.enabled() !== enabled) controller.setEnabled(enabled)
  }, [controller, enabled])

  return { controller, available, enabled }
}
