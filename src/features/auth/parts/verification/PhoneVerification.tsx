import { useState } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import type { AdultVerificationStart } from '@/contract/adultVerification'
import { appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { ErrorText } from '@/design/pieces/ErrorText'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { theme, web } from '@/design/theme'
import { links } from '@/platform/links'
import { PrivateWebView } from '@/platform/webView'
import { verificationWords } from '@/rules/auth/adultVerificationCopy'
import { nativeVerificationHtml } from '@/rules/auth/nativeVerificationHtml'
import {
  nativeVerificationMessage,
  nativeVerificationReturn,
  type VerificationResult,
} from '@/rules/auth/nativeVerificationResult'
import { verificationNavigation } from '@/rules/auth/verificationNavigation'

const WINDOW_HEIGHT_SHARE = 0.88

interface PhoneVerificationProps {
  started: AdultVerificationStart
  /** The URL to which the identity check returns. */
  callback: string
  /** Called once, after the sheet has closed. */
  onResult: (result: VerificationResult) => void
  onCancel: () => void
}

/** A sheet with the web page of the identity service, where viewers prove their age by phone. */
export function PhoneVerification({ started, callback, onResult, onCancel }: PhoneVerificationProps) {
  const { locale } = useVorda()
  const copy = verificationWords(locale)
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const [outcome, setOutcome] = useState<VerificationResult | 'cancelled' | null>(null)
  // Stays true until the sheet closes. The error suggests an SMS instead of the app that didn't open.
  const [externalFailed, setExternalFailed] = useState(false)
  const { merchantUid } = started

  /** The page may report the end of the check several times. Only the first report counts. */
  const settle = (next: VerificationResult | 'cancelled') => setOutcome(first => first ?? next)

  const openApp = (url: string) => links.open(url).catch(() => setExternalFailed(true))

  /** Handles a navigation of the page. Returns true if the page itself may load the address. */
  function handleNavigation(address: string) {
    const navigation = verificationNavigation(address, callback, merchantUid)
    if (navigation.kind === 'return') settle(navigation.result)
    if (navigation.kind === 'refuse') setExternalFailed(true)
    if (navigation.kind === 'app') void openApp(navigation.url)
    return navigation.kind === 'load'
  }

  function handleEnd(result: VerificationResult | null) {
    if (result) settle(result)
  }
  const resultAt = (address: string) => nativeVerificationReturn(address, callback, merchantUid)

  return (
    <BottomSheet
      visible={outcome === null}
      // The viewer closes the sheet with its cancel button, not with the back button or a tap outside.
      locked
      avoidKeyboard
      closeLabel={copy.cancel}
      onClose={() => settle('cancelled')}
      onHidden={() => {
        if (outcome === 'cancelled') onCancel()
        else if (outcome) onResult(outcome)
      }}
      style={styles.sheet}
    >
      <View style={[styles.block, { height: Math.round(window.height * WINDOW_HEIGHT_SHARE) }]}>
        <View style={styles.head}>
          <DialogTitle style={styles.title}>{copy.title}</DialogTitle>
          <KButton onPress={() => settle('cancelled')}>{copy.cancel}</KButton>
        </View>
        <Text style={styles.help}>{copy.providerHelp}</Text>
        {externalFailed && <ErrorText style={styles.alert}>{copy.externalFailed}</ErrorText>}
        <PrivateWebView
          html={nativeVerificationHtml(started, callback)}
          origin={new URL(callback).origin}
          label={copy.title}
          mayLoad={handleNavigation}
          // The callback address may load without a call of `mayLoad`, so the result is also read here.
          onNavigate={address => handleEnd(resultAt(address))}
          onMessage={text => handleEnd(nativeVerificationMessage(text, merchantUid))}
          onFail={address => handleEnd(resultAt(address) ?? 'incomplete')}
          style={[styles.page, { marginBottom: insets.bottom }]}
        />
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  /**
   * Lets the sheet shrink when the keyboard opens. Only the web page in it gets shorter, not the texts above.
   */
  sheet: { flexShrink: 1 },
  block: { flexShrink: 1, gap: theme.space[12] },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space[8],
    paddingHorizontal: web.gutter,
  },
  title: { ...appText.headline, color: web.text1 },
  help: { ...appText.label, color: web.text2, paddingHorizontal: web.gutter },
  alert: { paddingHorizontal: web.gutter },
  page: { flex: 1, backgroundColor: web.canvas },
})
