import { router, useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import { publicConfig, publicWebUrl } from '@/client/config'
import { cookieHeaders } from '@/client/fetch'
import { sessionCookies } from '@/client/sessionCookies'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { usePreventLeave } from '@/design/forms/usePreventLeave'
import { goTo } from '@/design/navigation/goTo'
import { appActivity } from '@/platform/appActivity'
import { backButton } from '@/platform/backButton'
import { dialogs } from '@/platform/dialogs'
import { links } from '@/platform/links'
import { random } from '@/platform/random'
import type { SiteViewHandle } from '@/platform/siteView'
import { createCreatorWebsite } from './createCreatorWebsite'
import { exportCreatorText } from './exportCreatorText'

interface CreatorToolsOptions {
  destination: string
  viewerId: string | null
  onNavigate: (path: string) => void
}

function leaveScreen() {
  if (router.canGoBack()) router.back()
  else router.replace('/my')
}

const originOf = (address: string | null) => (address ? new URL(address).origin : '')

/** Connects `createCreatorWebsite` to its screen, the session and the dialogs. */
export function useCreatorWebsite({ destination, viewerId, onNavigate }: CreatorToolsOptions) {
  const { locale, refresh } = useVorda()
  const focused = useIsFocused()
  const [website] = useState(() =>
    createCreatorWebsite({
      origin: originOf(publicWebUrl('/')),
      destination,
      viewerId,
      allowLoopback: publicConfig.variant !== 'production',
      uuid: () => random.uuid(),
      cookieLine: async () => cookieHeaders(viewerId === null ? '' : await sessionCookies()),
      leaveScreen,
      refreshSession: () => void refresh(),
      openPage: path => goTo(path),
      openBrowser: url => links.open(url),
      exportText: exportCreatorText,
      onNavigate,
      showFailure: failure =>
        void dialogs.ask(message(locale, `creatorAdvanced.${failure}`), '', [
          { label: message(locale, 'common.close'), role: 'cancel' },
        ]),
      confirmLeave: async () => {
        const pressedIndex = await dialogs.ask(
          message(locale, 'creatorAdvanced.leaveTitle'),
          message(locale, 'creatorAdvanced.leaveBody'),
          [
            { label: message(locale, 'creatorAdvanced.keepEditing'), role: 'cancel' },
            { label: message(locale, 'creatorAdvanced.leave'), role: 'destructive' },
          ],
        )
        return pressedIndex === 1 // the button that leaves the page
      },
    }),
  )
  const state = useSyncExternalStore(website.subscribe, website.get)

  useEffect(() => website.start(), [website])
  useEffect(() => appActivity.onChange(active => active && website.resume()), [website])

  const hadFocusRef = useRef(false)
  const handleFocus = useEffectEvent(() => {
    if (hadFocusRef.current) website.handleRefocus()
    hadFocusRef.current = true
  })
  useEffect(() => {
    if (!focused) return
    handleFocus()
    return backButton.onPress(() => {
      website.back()
      return true
    })
  }, [focused, website])

  usePreventLeave(true, leave => website.handleRemoval(leave))

  return { website, state, setSiteView: (view: SiteViewHandle | null) => website.setSiteView(view) }
}
