import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appInput } from '@/design/appStyles'
import { fieldBoxStyle, fieldTextStyle } from '@/design/kit/fieldLook'
import { FittedText } from '@/platform/fittedText'
import { commentFieldMessageKeys } from '@/rules/shorts/clipCaption'

interface CommentFieldButtonProps {
  onPress: () => void
  layout: StyleProp<ViewStyle>
}

/** A button that looks like the comment field and opens it. */
export function CommentFieldButton({ onPress, layout }: CommentFieldButtonProps) {
  const { viewer, locale } = useVorda()
  const { label, prompt } = commentFieldMessageKeys(viewer)
  return (
    <Pressable
      testID="clip-write"
      accessibilityRole="button"
      accessibilityLabel={message(locale, label)}
      onPress={onPress}
      style={layout}
    >
      <View aria-hidden style={styles.field}>
        <FittedText minimumFontScale={0.45} style={styles.text}>
          {message(locale, prompt)}
        </FittedText>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  field: { ...fieldBoxStyle, justifyContent: 'center' },
  text: { ...fieldTextStyle, color: appInput.placeholder },
})
