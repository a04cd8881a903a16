import { StyleSheet, Text, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import type { Viewer } from '@/contract/viewer'
import { formatDate } from '@/copy/format'
import { message, type PlainMessageKey } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KAvatar } from '@/design/kit/KAvatar'
import { KBadge } from '@/design/kit/KBadge'
import { KButton } from '@/design/kit/KButton'
import { KListRow, listRowStyles } from '@/design/kit/KListRow'
import { web } from '@/design/theme'
import { AppAnalyticsPrefs } from '@/features/attribution/AppAnalyticsPrefs'
import { CommentTranslationPreference } from '@/features/comments/CommentTranslationPreference'
import { HelpCenterLink } from '@/features/support/HelpCenterLink'
import { ACCOUNT_TEXTS } from '@/rules/account/accountTexts'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import { editableChannel } from '@/rules/account/editableChannel'
import { phrase } from '@/rules/phrase'
import { useScheduledDeletion } from '../deletion'
import { useMyChannel } from '../MyChannelProvider'
import { NotificationPrefs } from '../NotificationPrefs'
import { SettingsRow, SettingsSection } from './settingsLayout'
import { VerificationRow } from './VerificationRow'

interface AccountPanelProps {
  viewer: Viewer
  onEditProfile: () => void
}

/** The account tab of the settings, for signed-in viewers. */
export function AccountPanel({ viewer, onEditProfile }: AccountPanelProps) {
  const { locale } = useVorda()
  const { commerce, creatorTools } = publicConfig.features
  const text = (key: PlainMessageKey) => message(locale, key)
  const { email, emailVerified } = viewer
  const { scheduledFor } = useScheduledDeletion()
  // The age verification's text is only "Verified", so it fits the e-mail address too.
  const emailState = emailVerified ? 'adultVerification.verifiedState' : 'account.emailVerificationRequired'
  return (
    <View>
      <SettingsSection headless>
        <ProfileRow viewer={viewer} onEdit={onEditProfile} />
        <SettingsRow label={phrase(AUTH_TEXTS.email, locale)}>
          <Text style={styles.value}>{email}</Text>
          <KBadge tone={emailVerified ? 'ok' : 'wait'} layout={styles.level}>
            {text(emailState)}
          </KBadge>
        </SettingsRow>
        <VerificationRow />
      </SettingsSection>
      <SettingsSection
        title={phrase(ACCOUNT_TEXTS.notifications, locale)}
        help={phrase(ACCOUNT_TEXTS.notificationsHelp, locale)}
      >
        <NotificationPrefs />
        <AppAnalyticsPrefs />
      </SettingsSection>
      <SettingsSection
        title={phrase(ACCOUNT_TEXTS.help, locale)}
        help={phrase(ACCOUNT_TEXTS.helpHelp, locale)}
      >
        <KListRow label={text('settings.contactUs')} href="/support" />
        <HelpCenterLink
          style={listRowStyles.row}
          textStyle={listRowStyles.label}
          trailing={<Icon name="chevron" {...listRowStyles.chevron} />}
        />
      </SettingsSection>
      <SettingsSection title={phrase(ACCOUNT_TEXTS.more, locale)}>
        <CommentTranslationPreference />
        {creatorTools && <KListRow label={text('settings.manageChannel')} href="/account/channels" />}
        {commerce && <KListRow label={text('settings.vordaCoins')} href="/coins" />}
        <KListRow label={text('library.myCollection')} href="/(consumer)/library" />
        <KListRow label={text('comments.blockedUsers')} href="/blocked-users" />
      </SettingsSection>
      <SettingsSection
        title={phrase(ACCOUNT_TEXTS.advanced, locale)}
        help={phrase(ACCOUNT_TEXTS.advancedHelp, locale)}
      >
        <KListRow
          testID="account-deletion-link"
          label={text('accountDeletion.deleteAccount')}
          href="/account/delete"
          detail={
            scheduledFor && (
              <KBadge tone="fail" layout={styles.level}>
                {message(locale, 'accountDeletion.scheduledOn', {
                  date: formatDate(scheduledFor, locale),
                })}
              </KBadge>
            )
          }
        />
      </SettingsSection>
    </View>
  )
}

/** The profile that others see: the viewer's current channel if they own it, otherwise the viewer. */
function ProfileRow({ viewer, onEdit }: { viewer: Viewer; onEdit: () => void }) {
  const { locale } = useVorda()
  const channel = editableChannel(useMyChannel(), publicConfig.features.creatorTools)
  const name = channel ? channel.name : viewer.name
  return (
    <SettingsRow label={message(locale, 'profile.title')} first>
      <KAvatar
        size={32}
        tone={channel ? 'channel' : 'neutral'}
        // Without a picture, the avatar shows the first letter of the name.
        name={name || 'A'}
        imageUrl={channel ? channel.imageUrl : viewer.profileImageUrl}
      />
      <Text numberOfLines={1} style={styles.value}>
        {name}
      </Text>
      <KButton size="s" testID="account-profile-edit" onPress={onEdit}>
        {message(locale, 'profile.edit')}
      </KButton>
    </SettingsRow>
  )
}

const styles = StyleSheet.create({
  /** Centres a badge beside its text. */
  level: { alignSelf: 'center' },
  value: { ...appText.body, flexGrow: 1, maxWidth: '100%', color: web.text1 },
})
