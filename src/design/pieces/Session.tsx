import { usePathname } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { signInPath } from '@/rules/auth/signInPath'
import type { Phrase } from '@/rules/phrase'
import { appSpace, appText } from '../appStyles'
import { KCard } from '../kit/KCard'
import { KLinkButton } from '../kit/KLinkButton'
import { KTextButton } from '../kit/KTextButton'
import { theme, web } from '../theme'
import { LiveText } from './LiveText'
import { LoadingSpinner } from './LoadingSpinner'

interface SessionProps {
  children?: ReactNode
  /** The side margin of the card that a guest sees. */
  gutter?: number
  /** The path that the sign-in page gets as `returnTo`, by default this page. See `signInDestination`. */
  returnTo?: string
}

/** Shows its children to signed-in viewers, and a card with a sign-in button to guests. */
export function Session({ children, gutter = 0, returnTo }: SessionProps) {
  const { viewer, ready } = useVorda()
  const path = usePathname()
  if (!ready) {
    return (
      <View style={styles.waiting}>
        <LoadingSpinner />
      </View>
    )
  }
  if (!viewer) return <GuestCard gutter={gutter} returnTo={returnTo ?? path} />
  // The key clears the input on the page when another viewer signs in.
  return (
    <View key={viewer.id} style={styles.children}>
      {children}
    </View>
  )
}

function GuestCard({ gutter, returnTo }: { gutter: number; returnTo: string }) {
  const { locale, error: sessionError, refresh: reloadSession } = useVorda()
  const say = useWords(WORDS)
  return (
    <View style={{ paddingHorizontal: gutter, marginTop: gutter ? appSpace.row : 0 }}>
      <KCard outline>
        <View style={styles.card}>
          <Text accessibilityRole="header" style={styles.heading}>
            {say('makeItYours')}
          </Text>
          <Text style={styles.text}>{say('signInFirst')}</Text>
          {!!sessionError && <LiveText style={styles.text}>{sessionError}</LiveText>}
          <KLinkButton
            testID="session-sign-in"
            variant="primary"
            href={signInPath(returnTo)}
            layout={styles.signIn}
          >
            {message(locale, 'common.signIn')}
          </KLinkButton>
          {!!sessionError && (
            <KTextButton size="m" layout={styles.refresh} onPress={() => void reloadSession()}>
              {message(locale, 'session.refresh')}
            </KTextButton>
          )}
        </View>
      </KCard>
    </View>
  )
}

const WORDS = {
  makeItYours: {
    en: 'Make it your VORDA',
    ko: '나만의 VORDA를 만들어 보세요',
    ja: '自分だけのVORDAに',
    'zh-Hant': '打造專屬你的 VORDA',
    'zh-Hans': '打造专属于你的 VORDA',
    pt: 'Deixe o VORDA com a sua cara',
    es: 'Haz que VORDA sea tuya',
  },
  signInFirst: {
    en: 'Sign in to continue.',
    ko: '로그인하고 계속하세요.',
    ja: '続けるにはログインしてください。',
    'zh-Hant': '登入後即可繼續。',
    'zh-Hans': '登录后即可继续。',
    pt: 'Entre para continuar.',
    es: 'Inicia sesión para continuar.',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  waiting: { paddingVertical: theme.space[40] },
  children: { gap: theme.space[20] },
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 168,
    paddingVertical: theme.space[8],
    gap: theme.space[12],
  },
  heading: { ...appText.display, color: web.text1, textAlign: 'center' },
  text: { ...appText.body, color: web.text2, textAlign: 'center' },
  signIn: { maxWidth: '100%', marginTop: theme.space[8] },
  refresh: { alignSelf: 'center' },
})
