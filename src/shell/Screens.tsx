import { DarkTheme, Stack, ThemeProvider } from 'expo-router'
import { useEffect } from 'react'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { TopPageObserver } from '@/design/navigation/TopPageObserver'
import { web } from '@/design/theme'
import { AppAnalyticsPrompt } from '@/features/attribution/AppAnalyticsPrompt'
import { startMeasurement } from '@/features/attribution/startMeasurement'
import { useFirstContentShown, useDetectFirstContent } from '@/features/engagement/firstContent'
import { useNotificationTaps } from '@/features/engagement/useNotificationTaps'
import { MiniPlayer } from '@/features/playback/MiniPlayer'
import { replacingUp } from '@/rules/shell/replacingUp'
import { StackHeader } from '@/frame/StackHeader'
import { loadLazyPages } from './lazyPage'
import { rootScreenOptions } from './rootScreenOptions'
import { markPagesReady } from './routeLink'
import { screenLayout } from './screenLayout'
import { ScreenCurtain } from './ScreenCurtain'
import { useIncomingLinks } from './useIncomingLinks'

const header = () => <StackHeader />

/** Background that is visible while one page fades into another. */
const theme = { ...DarkTheme, colors: { ...DarkTheme.colors, background: web.canvas } }

/** All pages of the app, and what is shown above every page, such as the mini player. */
export function Screens() {
  const { locale } = useVorda()
  const openLink = useIncomingLinks()
  useDetectFirstContent()
  const firstContentShown = useFirstContentShown()
  useNotificationTaps()
  useEffect(markPagesReady, [])
  useEffect(() => {
    if (!firstContentShown) return
    void loadLazyPages()
    // Starts the advertising measurement that the viewer has allowed, and opens the pages of campaign links.
    return startMeasurement(path => openLink(path, 'push'))
  }, [firstContentShown, openLink])
  return (
    <>
      <ThemeProvider value={theme}>
        <Stack
          screenLayout={screenLayout}
          screenOptions={() => ({
            title: 'VORDA',
            header,
            headerBackTitle: message(locale, 'header.back'),
            animation: 'slide_from_right',
            /** When a parent page replaces its child, this looks like going back. */
            animationTypeForReplace: replacingUp() ? 'pop' : 'push',
            contentStyle: { backgroundColor: web.canvas },
          })}
        >
          {Object.entries(rootScreenOptions(locale)).map(([name, options]) => (
            <Stack.Screen key={name} name={name} options={options} />
          ))}
        </Stack>
      </ThemeProvider>
      <MiniPlayer />
      {firstContentShown && <AppAnalyticsPrompt />}
      <ScreenCurtain />
      <TopPageObserver />
    </>
  )
}
