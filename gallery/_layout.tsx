import { Slot } from 'expo-router'
import { createContext, useRef, type ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { VordaProvider } from '@/client/VordaProvider'
import { appText } from '@/design/appStyles'
import { KPage } from '@/design/kit/KPage'
import { kit, web } from '@/design/theme'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { KeyboardProvider } from '@/platform/keyboard'

/** Scrolls the page to a place in it. */
export const ScrollTo = createContext<(y: number) => void>(() => {})

export function Section({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <Text style={styles.heading}>{name}</Text>
      {children}
    </View>
  )
}

export const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>

export default function Layout() {
  const page = useRef<ScrollView>(null)
  return (
    <KeyboardProvider>
      <VordaProvider>
        <ToastProvider>
          <ScrollView ref={page} style={styles.page}>
            <KPage layout={styles.column}>
              <ScrollTo value={y => page.current?.scrollTo({ y })}>
                <Slot />
              </ScrollTo>
            </KPage>
          </ScrollView>
        </ToastProvider>
      </VordaProvider>
    </KeyboardProvider>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: web.canvas },
  column: { paddingVertical: 24, gap: kit.sectionGap },
  section: { gap: kit.cardGap },
  heading: { ...appText.captionBold, color: web.text3 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
})
