import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { noBreakSeparators } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KCheckbox } from '@/design/kit/KCheckbox'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'

export interface PushChoice {
  /** Undefined when the sheet didn't ask about promotional notifications. */
  promo?: boolean
  night?: boolean
}

interface PushPermissionSheetProps {
  open: boolean
  /** True when the sheet opens because the viewer has just followed or saved something. */
  follow: boolean
  onDismiss: () => void
  onChoose: (choice: PushChoice) => void
  onHidden: () => void
}

/**
 * Asks whether the viewer wants notifications, before the phone's permission dialog opens. `follow` is true
 * when the sheet opens by itself, because the viewer has just followed or saved something.
 */
export function PushPermissionSheet({
  open,
  follow,
  onDismiss,
  onChoose,
  onHidden,
}: PushPermissionSheetProps) {
  const { viewer, locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  return (
    <BottomSheet
      testID="push-sheet"
      visible={open}
      unprompted={follow}
      onClose={onDismiss}
      onHidden={onHidden}
      closeLabel={message(locale, 'pushSetup.later')}
      style={styles.sheet}
    >
      <SheetScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + theme.space[20] }]}>
        {viewer ? (
          <>
            <DialogTitle style={styles.title}>
              {message(locale, follow ? 'pushSetup.followAskTitle' : 'pushSetup.permissionIntro')}
            </DialogTitle>
            <Text testID={follow ? 'push-follow-ask' : undefined} style={styles.body}>
              {noBreakSeparators(
                message(locale, follow ? 'pushSetup.followAskBody' : 'pushSetup.permissionIndependent'),
              )}
            </Text>
            <KButton size="l" variant="primary" testID="push-os-enable" onPress={() => onChoose({})}>
              {message(locale, 'pushSetup.enable')}
            </KButton>
          </>
        ) : (
          <PushAsk onChoose={onChoose} />
        )}
      </SheetScrollView>
    </BottomSheet>
  )
}

/**
 * Asks a guest to allow promotional notifications on this phone. By law, those sent at night need a separate
 * consent. After either answer, the phone's permission dialog opens, because a guest who declines refuses
 * only promotional notifications.
 */
function PushAsk({ onChoose }: Pick<PushPermissionSheetProps, 'onChoose'>) {
  const { locale } = useVorda()
  const [night, setNight] = useState(false)
  const nightLabel = `${message(locale, 'push.alsoBetween9PmAnd')} · ${message(locale, 'push.optional')}`
  return (
    <>
      <View style={styles.head}>
        <View style={styles.badge}>
          <Icon name="bell" size={20} color={web.text1} />
        </View>
        <DialogTitle style={[styles.title, styles.fill]}>
          {message(locale, 'push.getNewsAboutNewEpisodes')}
        </DialogTitle>
      </View>
      <Text style={styles.body}>{message(locale, 'push.weTellYouAsSoon')}</Text>
      <KCheckbox testID="push-night" checked={night} label={nightLabel} onPress={() => setNight(!night)} />
      <Text style={styles.small}>{message(locale, 'push.thisIsConsentToPromotional')}</Text>
      <View style={styles.actions}>
        <KButton
          size="l"
          variant="tonal"
          testID="push-decline"
          layout={styles.action}
          onPress={() => onChoose({ promo: false })}
        >
          {message(locale, 'push.decline')}
        </KButton>
        <KButton
          size="l"
          variant="primary"
          testID="push-agree"
          layout={styles.action}
          onPress={() => onChoose({ promo: true, night })}
        >
          {message(locale, 'push.agree')}
        </KButton>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  sheet: { maxHeight: '90%', paddingHorizontal: web.gutter },
  content: { gap: theme.space[16] },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  fill: { flex: 1 },
  badge: {
    width: 40,
    height: 40,
    borderRadius: appRadius.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: web.surface2,
  },
  title: { ...appText.headline, color: web.text1 },
  body: { ...appText.body, color: web.text2 },
  small: { ...appText.caption, color: web.text3 },
  actions: { flexDirection: 'row', gap: theme.space[8] },
  action: { flex: 1 },
})
