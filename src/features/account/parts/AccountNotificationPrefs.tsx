import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ask } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import { putRead } from '@/client/load/putRead'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Viewer } from '@/contract/viewer'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { listRowLook } from '@/design/kit/KListRow'
import { leadsTo } from '@/design/navigation/leadsTo'
import { LoadState } from '@/design/pieces/LoadState'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { theme } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { useUndoable } from '@/design/toast/useUndoable'
import { ACCOUNT_TEXTS } from '@/rules/account/accountTexts'
import {
  choiceFailed,
  choiceMade,
  choiceSaved,
  shownPreferences,
  UNCHANGED_CHOICES,
  type NotificationChoice,
  type NotificationChoices,
} from '@/rules/account/notificationChoices'
import { phrase } from '@/rules/phrase'

/** What the account wants to be told on every device. */
export function AccountNotificationPrefs() {
  const { viewer, locale } = useVorda()
  return (
    <View testID="account-notification-prefs">
      {viewer ? (
        <Choices viewer={viewer} />
      ) : (
        <Pressable testID="notification-sign-in" {...leadsTo('/sign-in')} style={listRowLook.row}>
          <Text style={listRowLook.label}>{phrase(ACCOUNT_TEXTS.signInForNews, locale)}</Text>
          <Icon name="chevron" {...listRowLook.chevron} />
        </Pressable>
      )}
    </View>
  )
}

const PREFERENCES = '/api/me/notification-preferences'

const save = (expectedViewer: string, body: Partial<Record<NotificationChoice, boolean>>) =>
  ask<'updateNotificationPreferences'>(PREFERENCES, {
    method: 'PATCH',
    body,
    expectedViewer,
    ifLost: 'sendAgain',
  })

function Choices({ viewer }: { viewer: Viewer }) {
  const { locale } = useVorda()
  const toast = useToast()
  const undoable = useUndoable()
  const read = useRead<'notificationPreferences'>(PREFERENCES, viewer.id)
  /** Two taps may come before anything is drawn, so the newest state is held beside the drawn one. */
  const newest = useRef(UNCHANGED_CHOICES)
  const [choices, setChoices] = useState(UNCHANGED_CHOICES)
  const shown = shownPreferences(choices, viewer.id, read.data)
  const listed = shown !== null || read.loading

  function settle(next: NotificationChoices) {
    newest.current = next
    setChoices(next)
  }

  async function change(key: NotificationChoice, value: boolean) {
    const before = shownPreferences(newest.current, viewer.id, read.data)
    const made = before && choiceMade(newest.current, viewer.id, before, key, value)
    if (!made) return
    try {
      await undoable({
        show: changed => settle(changed ? made : choiceFailed(newest.current, viewer.id, key, before[key])),
        async send() {
          const answer = await save(viewer.id, { [key]: value })
          putRead<'notificationPreferences'>(PREFERENCES, answer, viewer.id, locale)
          settle(choiceSaved(newest.current, viewer.id, key, answer))
        },
      })
    } catch (failure) {
      toast(message(locale, 'notificationSettings.saveFailed'))
      if (!isUnanswered(failure) || newest.current.pending.length > 0) return
      /** The service may hold it all the same, so only what it says from now on counts. */
      settle(UNCHANGED_CHOICES)
      void read.reload()
    }
  }

  return (
    <>
      {!!read.error && (
        <View style={styles.state}>
          <LoadState state={read} />
        </View>
      )}
      {listed && (
        <SettingSwitch
          testID="notification-replies"
          label={phrase(ACCOUNT_TEXTS.replies, locale)}
          description={phrase(ACCOUNT_TEXTS.repliesHelp, locale)}
          checked={shown && shown.repliesEnabled}
          onChange={on => void change('repliesEnabled', on)}
        />
      )}
      {listed && viewer.creatorId && (
        <SettingSwitch
          testID="notification-work-comments"
          label={phrase(ACCOUNT_TEXTS.workComments, locale)}
          description={phrase(ACCOUNT_TEXTS.workCommentsHelp, locale)}
          checked={shown && shown.workCommentsEnabled}
          onChange={on => void change('workCommentsEnabled', on)}
        />
      )}
    </>
  )
}

/** Keeps a failure off the line of the next setting. */
const styles = StyleSheet.create({ state: { paddingBottom: theme.space[16] } })
