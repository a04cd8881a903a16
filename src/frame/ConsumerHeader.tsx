import { useGlobalSearchParams } from 'expo-router'
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appHeader, appSize } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { isAuthPath } from '@/rules/shell/isAuthPath'
import { upTarget } from '@/rules/shell/upTarget'
import { AccountControl } from './header/AccountControl'
import { BrandLink } from './header/BrandLink'
import { HeaderActions } from './header/HeaderActions'
import { usePagePath } from './header/usePagePath'
import { HeaderBackButton } from './HeaderBackButton'
import { useGoUp } from './useGoUp'
import { useOpener } from './useOpener'

interface ConsumerHeaderProps {
  /** Shows a back button instead of the VORDA wordmark. */
  back?: boolean
  /** True for a header over a picture. */
  transparent?: boolean
  /** Replaces the default action of the back button. */
  onBack?: () => void
  onLayout?: (event: LayoutChangeEvent) => void
}

/** The bar at the top of most pages. */
export function ConsumerHeader({ back = false, transparent = false, onBack, onLayout }: ConsumerHeaderProps) {
  const { viewer } = useVorda()
  const path = usePagePath()
  const isSigningIn = isAuthPath(path)
  return (
    <View onLayout={onLayout} style={[styles.header, !transparent && styles.solid]}>
      {back ? <UpButton path={path} onBack={onBack} /> : <BrandLink />}
      <View style={styles.actions}>
        {!isSigningIn && <HeaderActions />}
        {(viewer || !isSigningIn) && <AccountControl path={path} />}
      </View>
    </View>
  )
}

function UpButton({ path, onBack }: { path: string; onBack?: () => void }) {
  const { locale } = useVorda()
  const params = useGlobalSearchParams()
  const opener = useOpener()
  const goUp = useGoUp()

  const get = (name: string) => [params[name]].flat()[0] ?? null
  const leave = () => goUp(upTarget(path, { get }, opener) ?? '/')
  return (
    <HeaderBackButton label={message(locale, 'header.back')} testID="header-back" onPress={onBack ?? leave} />
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    // Centres the content vertically when there are no action buttons, which are the tallest part of the
    // header.
    alignContent: 'center',
    justifyContent: 'space-between',
    minHeight: appSize.header,
    gap: theme.space[12],
    paddingTop: theme.space[4],
    paddingHorizontal: web.gutter,
  },
  solid: { backgroundColor: web.canvas },
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: appHeader.gap,
    marginRight: -appHeader.inset,
  },
})
