import { router } from 'expo-router'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appHeader } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { Icon } from '@/design/icons/Icon'
import { KIconButton } from '@/design/kit/KIconButton'
import { linkProps } from '@/design/navigation/linkProps'
import { web } from '@/design/theme'

export const headerTargetSize = { width: appHeader.target, height: appHeader.target }
export const headerIcon = { size: appHeader.icon, color: web.text1 }

export function HeaderActions() {
  const { viewer, locale } = useVorda()
  return (
    <>
      <KIconButton
        testID="header-search"
        label={message(locale, 'header.search')}
        onPress={() => router.navigate('/search')}
        layout={headerTargetSize}
      >
        <Icon name="search" {...headerIcon} />
      </KIconButton>
      {publicConfig.features.commerce && (
        <KIconButton
          testID="header-coins"
          {...linkProps('/coins')}
          label={message(locale, 'coins.openWallet')}
          layout={headerTargetSize}
        >
          <CoinGlyph {...headerIcon} />
        </KIconButton>
      )}
      <KIconButton
        testID="header-notifications"
        label={message(locale, 'notificationInbox.notifications')}
        // Only an account has an inbox, so guests get the notification settings.
        onPress={() => router.navigate(viewer ? '/notification-inbox' : '/notifications')}
        layout={headerTargetSize}
      >
        <Icon name="bell" {...headerIcon} />
      </KIconButton>
    </>
  )
}
