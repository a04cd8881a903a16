import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { metaLine } from '@/copy/format'
import { appSpace, appText } from '@/design/appStyles'
import { ariaState, trueOrUndefined } from '@/design/kit/control'
import { KThumb, type KThumbProps } from '@/design/kit/KThumb'
import { web } from '@/design/theme'
import { clockLabel } from '@/rules/catalog/clockLabel'

interface VideoTileProps extends Pick<KThumbProps, 'ratio' | 'ageLabel'> {
  title: string
  image: string | null
  seconds: number
  width: number | `${number}%`
  disabled: boolean
  /** Tells screen readers what the viewer needs to watch the video, such as an age verification. */
  accessLabel?: string
  onPress: () => void
  children?: ReactNode
}

export const VideoTile = ({
  title,
  image,
  seconds,
  width,
  disabled,
  accessLabel,
  onPress,
  children,
  ...thumb
}: VideoTileProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={metaLine([title, accessLabel, thumb.ageLabel])}
    {...ariaState({ disabled })}
    disabled={trueOrUndefined(disabled)}
    onPress={onPress}
    style={({ pressed }) => [{ width }, pressed && styles.pressed]}
  >
    <KThumb
      {...thumb}
      image={image}
      fallback={title}
      time={seconds > 0 ? clockLabel(seconds) : undefined}
      layout={typeof width === 'number' && { width }}
    />
    <Text numberOfLines={2} style={styles.title}>
      {title}
    </Text>
    {children}
  </Pressable>
)

const styles = StyleSheet.create({
  pressed: { opacity: 0.7 },
  title: { ...appText.labelMedium, color: web.text1, marginTop: appSpace.caption },
})
