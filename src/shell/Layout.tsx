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
import { enableMouseDrag } from '@/platform/mouseDrag'
import { screenReader } from '@/platform/screenReader'
import { systemBars } from '@/platform/systemBars'
import { tapGuard } from '@/platform/tapGuard'
import { DeferredScreens } from './DeferredScreens'
import { Screens } from './Screens'
import { endSession, knowSession } from './sessionEnds'
import { ShellSlotsProvider } from './ShellSlotsProvider'

/**
 * The providers of the whole app. Their order matters: each one can only use those outside it, and shows its
 * sheets and notices over everything inside it. The pages render a moment later than the providers, and until
 * then nothing may navigate.
 */
export function Layout() {
  useEffect(() => {
    systemBars.setLightButtons()
    // Deletes cookies of a website that was still open when the app was closed. The viewer stays signed in.
    cookies.clear()
    return enableMouseDrag()
  }, [])
  return (
    <GestureHandlerRootView style={styles.app} {...tapGuard.rootProps} {...screenReader.rootProps}>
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
                            <ShellSlotsProvider>
                              <DeferredScreens>
                                <Screens />
                              </DeferredScreens>
                            </ShellSlotsProvider>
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
