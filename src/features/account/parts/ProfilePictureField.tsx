import { Pressable, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { KAvatar, type KAvatarProps } from '@/design/kit/KAvatar'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { theme, web } from '@/design/theme'

interface ProfilePictureFieldProps extends Pick<KAvatarProps, 'name' | 'imageUrl' | 'tone'> {
  uploading: boolean
  disabled: boolean
  onChoose: () => void
  onRemove: () => void
}

export function ProfilePictureField({
  uploading,
  disabled,
  onChoose,
  onRemove,
  ...avatar
}: ProfilePictureFieldProps) {
  const { locale } = useVorda()
  return (
    <View style={styles.column}>
      <Pressable
        testID="profile-photo"
        accessibilityRole="button"
        accessibilityLabel={message(locale, uploading ? 'profile.changingPhoto' : 'profile.changePhoto')}
        {...ariaState({ busy: uploading, disabled })}
        disabled={disabled}
        onPress={onChoose}
      >
        <KAvatar size={80} {...avatar} />
        <View style={styles.badge}>
          {uploading ? (
            <Spinner diameter={14} color={web.text1} />
          ) : (
            <Icon name="camera" size={16} color={web.text1} />
          )}
        </View>
      </Pressable>
      {!!avatar.imageUrl && (
        <KTextButton
          testID="profile-photo-remove"
          disabled={disabled}
          onPress={onRemove}
          layout={styles.remove}
        >
          {message(locale, 'profile.removePhoto')}
        </KTextButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: theme.space[12] },
  badge: {
    position: 'absolute',
    right: -theme.space[4],
    bottom: -theme.space[4],
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[2],
    borderColor: web.surface1,
    backgroundColor: web.surface2,
  },
  remove: { alignSelf: 'center' },
})
