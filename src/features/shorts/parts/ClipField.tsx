import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appInput } from '@/design/appStyles'
import { KInput } from '@/design/kit/KInput'
import { kit } from '@/design/theme'
import { FittedText } from '@/platform/fittedText'
import { clipFieldTexts } from '@/rules/shorts/clipCaption'

interface ClipFieldProps {
  onPress: () => void
  layout: StyleProp<ViewStyle>
}

/** Looks like the field for a comment, and leads to it. */
export function ClipField({ onPress, layout }: ClipFieldProps) {
  const { viewer, locale } = useVorda()
  const { label, prompt } = clipFieldTexts(viewer)
  return (
    <Pressable
      testID="clip-write"
      accessibilityRole="button"
      accessibilityLabel={message(locale, label)}
      onPress={onPress}
      style={layout}
    >
      <KInput aria-hidden editable={false} focusable={false} tabIndex={-1} layout={styles.untouched} />
      {/** A field would cut off what is too long for it. */}
      <View aria-hidden style={styles.prompt}>
        <FittedText minimumFontScale={0.45} style={styles.text}>
          {message(locale, prompt)}
        </FittedText>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  prompt: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    paddingHorizontal: kit.input.paddingX,
    pointerEvents: 'none',
  },
  text: { color: appInput.placeholder, fontSize: kit.input.fontSize },
})
