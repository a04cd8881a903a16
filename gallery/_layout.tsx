import { Stack, useUnstableGlobalHref } from 'expo-router'
import { createContext, useLayoutEffect, useRef, type ReactElement, type ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { VordaProvider } from '@/client/VordaProvider'
import { appText } from '@/design/appStyles'
import { KPage } from '@/design/kit/KPage'
import { setTopPage } from '@/design/navigation/topPage'
import { kit, web } from '@/design/theme'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { AppFirstLoginRewardProvider } from '@/features/engagement/AppFirstLoginRewardProvider'
import { KeyboardProvider } from '@/platform/keyboard'
import { StackHeader } from '@/frame/StackHeader'
import { endSession, knowSession } from '@/shell/sessionEnds'

/** Scrolls the gallery to a vertical position, in points. */
export const ScrollToContext = createContext<(y: number) => void>(() => {})

export function GallerySection({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <Text style={styles.heading}>{name}</Text>
      {children}
    </View>
  )
}

export const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>

/** Routes that show a whole screen of the app. These screens have their own layout, so `Frame` adds none. */
const FULL_SCREEN_ROUTES = /^(creator-center|preview|sign-in|verify-age)/

function KitPage({ children }: { children: ReactElement }) {
  const page = useRef<ScrollView>(null)
  return (
    <ScrollView ref={page} style={styles.page}>
      <KPage layout={styles.column}>
        <ScrollToContext value={y => page.current?.scrollTo({ y })}>{children}</ScrollToContext>
      </KPage>
    </ScrollView>
  )
}

const Frame = ({ children, route }: { children: ReactElement; route: { name: string } }) =>
  FULL_SCREEN_ROUTES.test(route.name) ? children : <KitPage>{children}</KitPage>

const header = () => <StackHeader />

export default function Layout() {
  const top = useUnstableGlobalHref()
  useLayoutEffect(() => setTopPage(top), [top])
  return (
    <KeyboardProvider>
      <VordaProvider onSessionReset={endSession} onSessionKnown={knowSession}>
        <ToastProvider>
          <AppFirstLoginRewardProvider>
            <Stack
              screenOptions={({ route }) => ({
                header,
                headerShown: route.name.startsWith('creator-center'),
                contentStyle: styles.content,
              })}
              screenLayout={Frame}
            />
          </AppFirstLoginRewardProvider>
        </ToastProvider>
      </VordaProvider>
    </KeyboardProvider>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: web.canvas },
  content: { backgroundColor: web.canvas },
  column: { paddingVertical: 24, gap: kit.sectionGap },
  section: { gap: kit.cardGap },
  heading: { ...appText.captionBold, color: web.text3 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
})
