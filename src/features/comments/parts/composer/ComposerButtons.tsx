import { Pressable, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius, appSize } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { KIconButton } from '@/design/kit/KIconButton'
import { Spinner } from '@/design/kit/Spinner'
import { kit, web } from '@/design/theme'
import { ThanksMark } from '@/features/thanks/ThanksMark'

interface PostButtonProps {
  reply: boolean
  busy: boolean
  disabled: boolean
  onPress: () => void
}

const DISC_SIZE = 28

export function PostCommentButton({ reply, busy, disabled, onPress }: PostButtonProps) {
  const { locale } = useVorda()
  return (
    <Pressable
      testID="post-comment"
      accessibilityRole="button"
      accessibilityLabel={message(
        locale,
        reply ? 'commentComposer.postReply' : 'commentComposer.postComment',
      )}
      {...ariaState({ disabled, busy })}
      disabled={disabled}
      hitSlop={(appSize.target - kit.ibtnS) / 2}
      onPress={onPress}
      style={styles.button}
    >
      <View style={[styles.disc, !disabled && styles.on]}>
        {busy ? (
          <Spinner diameter={16} color={web.text1} />
        ) : (
          <Icon name="send" size={16} color={disabled ? web.text3 : web.onBrand} />
        )}
      </View>
    </Pressable>
  )
}

export function ComposerThanksButton({ onPress }: { onPress: () => void }) {
  const { locale } = useVorda()
  return (
    <KIconButton
      size="s"
      testID="composer-thanks"
      label={message(locale, 'thanks.composerEntry')}
      onPress={onPress}
    >
      <ThanksMark />
    </KIconButton>
  )
}

const styles = StyleSheet.create({
  button: { width: kit.ibtnS, height: kit.ibtnS, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: DISC_SIZE,
    height: DISC_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    backgroundColor: web.surface3,
  },
  on: { backgroundColor: web.brand },
})
