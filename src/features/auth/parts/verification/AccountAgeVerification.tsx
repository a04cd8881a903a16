import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useAdultVerification } from '@/client/reads'
import type { AdultVerificationStatus } from '@/contract/adultVerification'
import { appSize, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { Notice } from '@/design/kit/Notice'
import { goTo } from '@/design/navigation/goTo'
import { BulletItem } from '@/design/pieces/BulletItem'
import { Button } from '@/design/pieces/Button'
import { useOnRefocus } from '@/design/screen/useOnRefocus'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { theme, web } from '@/design/theme'
import { openAdultVerificationPrivacy } from '@/features/support/openAdultVerificationPrivacy'
import { accountVerificationTexts } from '@/rules/auth/accountVerificationTexts'
import type { AdultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { LabelledSpinner } from './LabelledSpinner'
import { VerificationMark } from './VerificationMark'
import { VerificationRecord } from './VerificationRecord'

const VERIFY = `/verify-age?intent=settings&next=${encodeURIComponent('/account/verification')}`

export function AccountAgeVerification({ copy }: { copy: AdultVerificationCopy }) {
  const { data: status, error, reload } = useAdultVerification()
  // Reloads the status when the viewer returns to this page, as they may have verified their age again.
  useOnRefocus(() => void reload())

  if (error !== null) {
    return (
      <Notice kind="error" retryLabel={copy.retry} onRetry={() => void reload()}>
        {error}
      </Notice>
    )
  }
  if (!status) {
    return (
      <View style={styles.busy}>
        <LabelledSpinner label={copy.busy} size={24} />
      </View>
    )
  }
  return <Status status={status} copy={copy} />
}

function Status({ status, copy }: { status: AdultVerificationStatus; copy: AdultVerificationCopy }) {
  const { title, description, notes, verify } = accountVerificationTexts(status, copy)
  return (
    <>
      <View style={styles.lead}>
        <VerificationMark kind={status.verified ? 'check' : 'shield'} size={36} />
        <View style={styles.words}>
          <DialogTitle style={styles.title}>{title}</DialogTitle>
          <Text style={styles.description}>{description}</Text>
        </View>
      </View>
      {(status.verifiedAt || status.identity) && <VerificationRecord status={status} />}
      <View style={styles.notes}>
        {notes.map(note => (
          <BulletItem key={note} style={styles.note}>
            {note}
          </BulletItem>
        ))}
      </View>
      {verify !== null && <Button onPress={() => goTo(VERIFY)}>{verify}</Button>}
      <Pressable accessibilityRole="link" onPress={openAdultVerificationPrivacy} style={styles.privacy}>
        <Text style={styles.privacyText}>{copy.privacy}</Text>
        <Icon name="chevron" size={18} color={web.text3} />
      </Pressable>
    </>
  )
}

const styles = StyleSheet.create({
  busy: { alignItems: 'center' },
  lead: { flexDirection: 'row', gap: theme.space[14] },
  words: { flex: 1, gap: theme.space[4] },
  title: { ...appText.display, color: web.text1 },
  description: { ...appText.label, color: web.text2 },
  notes: { gap: theme.space[8] },
  note: { ...appText.label, color: web.text3 },
  privacy: {
    minHeight: appSize.target,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  privacyText: { ...appText.body, color: web.text1 },
})
