import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { Icon, type IconName } from '@/design/icons/Icon'
import { KStatusMark, statusMarkIcon } from '@/design/kit/KStatusMark'
import { theme, web } from '@/design/theme'

interface NoticeStage {
  testID: string
  /** Minimum height of the notice, in points. Large text may need more. */
  height: number
  /** The address of a picture that is shown blurred and darkened behind the notice. */
  picture: string | null
  icon: IconName
  title: string
  button?: ReactNode
}

/** Returns the notice that is shown instead of the player, to say why nothing plays. */
export const playerNoticeStage = ({ testID, height, picture, icon, title, button }: NoticeStage) => (
  <View testID={`${testID}-stage`} style={[styles.stage, { minHeight: height }]}>
    <Artwork uri={picture} blurRadius={16} style={StyleSheet.absoluteFill} />
    <View style={[StyleSheet.absoluteFill, styles.shade]} />
    <View testID={`${testID}-notice`} style={styles.notice}>
      <KStatusMark tone="neutral" layout={styles.mark}>
        <Icon name={icon} {...statusMarkIcon('neutral')} size={24} />
      </KStatusMark>
      <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      {button}
    </View>
  </View>
)

export const noticeButton = { marginTop: theme.space[20], maxWidth: '100%' } as const

const styles = StyleSheet.create({
  stage: { width: '100%', overflow: 'hidden', justifyContent: 'center' },
  shade: { backgroundColor: web.scrimHalf },
  notice: { alignItems: 'center', paddingHorizontal: theme.space[24], paddingVertical: theme.space[12] },
  mark: { width: 40, height: 40 },
  title: { ...appText.titleSm, color: web.text1, textAlign: 'center', marginTop: theme.space[12] },
})
