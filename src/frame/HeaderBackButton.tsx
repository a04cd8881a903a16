import { StyleSheet, View } from 'react-native'
import { appHeader } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { BackButton, type BackButtonProps } from '@/design/sheet/BackButton'
import { web } from '@/design/theme'

interface HeaderBackButtonProps extends Pick<BackButtonProps, 'label' | 'onPress'> {
  testID?: string
  size?: number
}

export const HeaderBackButton = ({ size = appHeader.icon, ...rest }: HeaderBackButtonProps) => (
  <BackButton {...rest}>
    <View style={styles.glyph}>
      <Icon name="back" size={size} color={web.text2} />
    </View>
  </BackButton>
)

const styles = StyleSheet.create({
  glyph: { transform: [{ translateX: (-7.15 / 24) * appHeader.icon }] },
})
