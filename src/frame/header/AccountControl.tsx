import { router, useGlobalSearchParams } from 'expo-router'
import { use } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { appHeader, appRadius } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KAvatar } from '@/design/kit/KAvatar'
import { KIconButton } from '@/design/kit/KIconButton'
import { theme, web } from '@/design/theme'
import { href } from '@/platform/links'
import type { Phrase } from '@/rules/phrase'
import { ACCOUNT_MENU_PATH } from '@/rules/shell/accountMenuPress'
import { pressAccountMenu } from '../accountMenuOrigin'
import { ShellSlotsContext } from '../ShellSlotsContext'
import { useShowTabs } from '../up/useShowTabs'
import { useGoUp } from '../useGoUp'
import { headerIcon, headerTargetSize } from './HeaderActions'

/** Opens the account menu, or returns from it. Shows the viewer's picture or, for a guest, an icon. */
export function AccountControl({ path }: { path: string }) {
  const { viewer, ready } = useVorda()
  const say = useWords(WORDS)
  const { attendanceDue } = use(ShellSlotsContext)
  const { next } = useGlobalSearchParams()
  const goUp = useGoUp()
  const showTabs = useShowTabs()
  const isOpen = path === ACCOUNT_MENU_PATH

  function press() {
    // Also remembers this page, so that the menu can return to it. If no page is remembered, the menu returns
    // to the tabs, '/(consumer)'.
    const target = pressAccountMenu(path, next)
    if (!isOpen) router.navigate(href(target))
    else if (target === '/(consumer)') showTabs()
    else goUp(target)
  }

  const label = isOpen ? say('close') : say('open')
  const buttonProps = { label, accessibilityState: { expanded: isOpen }, onPress: press }

  if (ready && !viewer) {
    return (
      <KIconButton {...buttonProps} testID="header-menu" layout={headerTargetSize}>
        <Icon name="user" {...headerIcon} />
      </KIconButton>
    )
  }
  return (
    <KIconButton {...buttonProps} testID="header-account" layout={styles.account}>
      <Portrait />
      {attendanceDue && <View aria-hidden testID="header-attendance-dot" style={styles.dot} />}
    </KIconButton>
  )
}

/** `KAvatar` shows the first letter of a name, so a viewer without a name gets an A. */
const NAME_FOR_UNNAMED = 'A'

function Portrait() {
  const { viewer } = useVorda()
  const { channel, channelLoading } = use(ShellSlotsContext)
  if (!viewer || channelLoading) return <View testID="header-account-pending" style={styles.pending} />
  return (
    <KAvatar
      size={appHeader.avatar}
      name={channel?.name || viewer.name || NAME_FOR_UNNAMED}
      imageUrl={channel ? channel.imageUrl : viewer.profileImageUrl}
    />
  )
}

const WORDS = {
  close: {
    en: 'Close account menu',
    ko: '계정 메뉴 닫기',
    ja: 'アカウントメニューを閉じる',
    'zh-Hant': '關閉帳號選單',
    'zh-Hans': '关闭账号菜单',
    pt: 'Fechar menu da conta',
    es: 'Cerrar menú de la cuenta',
  },
  open: {
    en: 'Open account menu',
    ko: '계정 메뉴 열기',
    ja: 'アカウントメニューを開く',
    'zh-Hant': '開啟帳號選單',
    'zh-Hans': '打开账号菜单',
    pt: 'Abrir menu da conta',
    es: 'Abrir menú de la cuenta',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  account: { width: appHeader.avatarTarget, height: appHeader.target },
  pending: {
    width: appHeader.avatar,
    height: appHeader.avatar,
    borderRadius: appRadius.pill,
    backgroundColor: web.surface2,
  },
  dot: {
    position: 'absolute',
    top: 4,
    right: appHeader.inset - 3,
    width: 10,
    height: 10,
    borderRadius: theme.radius.sm,
    borderWidth: 2,
    borderColor: web.canvas,
    backgroundColor: web.brand,
  },
})
