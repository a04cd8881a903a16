import { router } from 'expo-router'
import { StyleSheet } from 'react-native'
import { KTextButton } from '@/design/kit/KTextButton'
import { linkProps } from '@/design/navigation/linkProps'
import { href as routeTo } from '@/platform/links'

interface TextLinkProps {
  href: string
  disabled: boolean
  /** True to replace the current page instead of opening one above it. */
  replace?: boolean
  children: string
}

export const TextLink = ({ href, disabled, replace = false, children }: TextLinkProps) => (
  <KTextButton
    {...(replace
      ? { accessibilityRole: 'link', onPress: () => router.replace(routeTo(href)) }
      : linkProps(href))}
    tone="strong"
    underline
    disabled={disabled}
    hitSlop={HIT_SLOP}
    layout={styles.link}
  >
    {children}
  </KTextButton>
)

/** Enlarges the touch area of a line of text from 20 to 44 points in height. */
const HIT_SLOP = { top: 12, bottom: 12, left: 8, right: 8 }

const styles = StyleSheet.create({ link: { justifyContent: 'center', maxWidth: '100%' } })
