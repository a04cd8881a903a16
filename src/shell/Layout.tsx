import { useEffect } from 'react'
import { StatusBar, StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { VordaProvider } from '@/client/VordaProvider'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { DeletionOutcomeHandler } from '@/features/account/DeletionOutcomeHandler'
import { MyChannelProvider } from '@/features/account/MyChannelProvider'
import { AppFirstLoginRewardProvider } from '@/features/engagement/AppFirstLoginRewardProvider'
import { AttendanceProvider } from '@/features/engagement/AttendanceProvider'
import { NoticePopupProvider } from '@/features/engagement/NoticePopupProvider'
import { PushProvider } from '@/features/engagement/PushProvider'
import { PushSetupProvider } from '@/features/engagement/PushSetupProvider'
import { AppUpdateProvider } from '@/features/support/AppUpdateProvider'
import { CoinToasts } from '@/features/wallet/CoinToasts'
import { StoreProvider } from '@/features/wallet/StoreProvider'
import { cookies } from '@/platform/cookies'
import { KeyboardProvider } from '@/platform/keyboard'
import { screenReader } from '@/platform/screenReader'
import { systemBars } from '@/platform/systemBars'
import { tapGuard } from '@/platform/tapGuard'
import { Opening } from './Opening'
import { Screens } from './Screens'
import { endSession, knowSession } from './sessionEnds'
import { ShellFilling } from './ShellFilling'

/**
 * What every page may use. The order is binding: each provider reads only those outside it, and draws its
 * sheets and notices over everything inside it. From the outside in: session, store, the viewer's channels,
 * toasts, first sign-in reward, attendance, push, push setup, app updates, notices, screens. The screens come a
 * moment later than the rest, and nobody can navigate before they are there.
 */
export function Layout() {
  useEffect(() => {
    systemBars.lighten()
    /** A website that was open when the app was ended has left its own. */
    cookies.forget()
  }, [])
  return (
    <GestureHandlerRootView style={styles.app} {...tapGuard.root} {...screenReader.root}>
      <KeyboardProvider>
        <VordaProvider onSessionReset={endSession} onSessionKnown={knowSession}>
          <StatusBar barStyle="light-content" />
          <StoreProvider>
            <MyChannelProvider>
              <ToastProvider>
                <CoinToasts />
                <DeletionOutcomeHandler />
                <AppFirstLoginRewardProvider>
                  <AttendanceProvider>
                    <PushProvider>
                      <PushSetupProvider>
                        <AppUpdateProvider>
                          <NoticePopupProvider>
                            <ShellFilling>
                              <Opening>
                                <Screens />
                              </Opening>
                            </ShellFilling>
                          </NoticePopupProvider>
                        </AppUpdateProvider>
                      </PushSetupProvider>
                    </PushProvider>
                  </AttendanceProvider>
                </AppFirstLoginRewardProvider>
              </ToastProvider>
            </MyChannelProvider>
          </StoreProvider>
        </VordaProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({ app: { flex: 1 } })
