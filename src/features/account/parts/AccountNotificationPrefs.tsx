import { Pressable, StyleSheet, Text, View } from 'react-native'
import { optimisticChange } from '@/client/load/optimistic'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Viewer } from '@/contract/viewer'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { listRowStyles } from '@/design/kit/KListRow'
import { linkProps } from '@/design/navigation/linkProps'
import { LoadState } from '@/design/pieces/LoadState'
import { useWrite } from '@/design/pieces/useWrite'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { theme } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { ACCOUNT_TEXTS } from '@/rules/account/accountTexts'
import { phrase } from '@/rules/phrase'

/**
 * The account's notification settings, which apply to all its devices. Guests see a link to sign in instead.
 */
export function AccountNotificationPrefs() {
  const { viewer, locale } = useVorda()
  return (
    <View testID="account-notification-prefs">
      {viewer ? (
        <Choices viewer={viewer} />
      ) : (
        <Pressable testID="notification-sign-in" {...linkProps('/sign-in')} style={listRowStyles.row}>
          <Text style={listRowStyles.label}>{phrase(ACCOUNT_TEXTS.signInForNews, locale)}</Text>
          <Icon name="chevron" {...listRowStyles.chevron} />
        </Pressable>
      )}
    </View>
  )
}

const PREFERENCES = '/api/me/notification-preferences'

function Choices({ viewer }: { viewer: Viewer }) {
  const { locale } = useVorda()
  const read = useRead<'notificationPreferences'>(PREFERENCES)
  const showsChoices = read.data !== null || read.loading
  return (
    <>
      {!!read.error && (
        <View style={styles.state}>
          <LoadState state={read} />
        </View>
      )}
      {showsChoices && (
        <Choice
          testID="notification-replies"
          name="repliesEnabled"
          label={phrase(ACCOUNT_TEXTS.replies, locale)}
          description={phrase(ACCOUNT_TEXTS.repliesHelp, locale)}
        />
      )}
      {showsChoices && viewer.creatorId && (
        <Choice
          testID="notification-work-comments"
          name="workCommentsEnabled"
          label={phrase(ACCOUNT_TEXTS.workComments, locale)}
          description={phrase(ACCOUNT_TEXTS.workCommentsHelp, locale)}
        />
      )}
    </>
  )
}

interface ChoiceProps {
  name: 'repliesEnabled' | 'workCommentsEnabled'
  testID: string
  label: string
  description: string
}

function Choice({ name, ...row }: ChoiceProps) {
  const { locale } = useVorda()
  const ask = useAsk()
  const toast = useToast()
  const { data } = useRead<'notificationPreferences'>(PREFERENCES)
  const save = (on: boolean) =>
    ask<'updateNotificationPreferences'>(PREFERENCES, {
      method: 'PATCH',
      body: { [name]: on },
      ifLost: 'sendAgain',
    })
  const { run } = useWrite(save, {
    optimistic: on =>
      optimisticChange<'notificationPreferences'>(PREFERENCES, preferences => ({
        ...preferences,
        [name]: on,
      })),
    onError: () => toast(message(locale, 'notificationSettings.saveFailed')),
  })
  return <SettingSwitch {...row} checked={data && data[name]} onChange={on => void run(on)} />
}

/** Space between an error and the line above the next setting. */
const styles = StyleSheet.create({ state: { paddingBottom: theme.space[16] } })
