import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { Screen } from '@/design/screen/Screen'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { SiteView } from '@/platform/siteView'
import { creatorNonceScript } from '@/rules/creator/creatorCommandScript'
import { creatorEmbedPublicPath } from '@/rules/creator/creatorEmbedPath'
import { creatorSections } from '@/rules/creator/creatorSections'
import { TitleHeader } from '@/frame/TitleHeader'
import { useCreatorWebsite } from './useCreatorWebsite'

interface CreatorToolsProps {
  /** The path of the website's page to show. */
  destination: string
  /** Null for a guest. */
  viewerId: string | null
  /** Called with the path of each page that the viewer opens on the website. */
  onNavigate: (path: string) => void
}

/** Shows a page of the website for creators inside the app. */
export function CreatorTools({ destination, viewerId, onNavigate }: CreatorToolsProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const { website, state, setSiteView } = useCreatorWebsite({ destination, viewerId, onNavigate })
  const { nonce, request, ready, failed, verificationFailed, location } = state
  // The only pages that guests may see are those for becoming a creator.
  const isRecruitment = creatorEmbedPublicPath(destination) !== null
  const title = message(locale, isRecruitment ? 'creatorAdvanced.recruit' : 'creatorAdvanced.title')
  const sections = creatorSections(location, locale)

  return (
    <Screen top scroll={false} testID="creator-tools-screen">
      <TitleHeader
        title={title}
        backLabel={message(locale, 'header.back')}
        arrow={20}
        onBack={website.back}
      />
      {sections.length > 0 && (
        <KChips
          scroll
          accessibilityRole="tablist"
          accessibilityLabel={message(locale, 'creatorAdvanced.title')}
          layout={styles.sections}
        >
          {sections.map(({ key, path, selected }) => (
            <KChip
              key={key}
              testID={`creator-section-${key}`}
              selected={selected}
              disabled={!ready}
              onPress={() => website.navigate(path)}
            >
              {message(locale, `creatorAdvanced.${key}`)}
            </KChip>
          ))}
        </KChips>
      )}
      {failed ? (
        <View style={styles.failure}>
          <LiveText style={styles.text}>{message(locale, 'creatorAdvanced.unavailable')}</LiveText>
          <KButton onPress={website.retry}>{message(locale, 'creatorAdvanced.retry')}</KButton>
        </View>
      ) : (
        <View style={[styles.host, { paddingBottom: bottom }]}>
          {request && (
            /* Screen readers skip the page while the loading text covers it. */
            <View aria-hidden={!ready} style={styles.site}>
              <SiteView
                key={nonce}
                ref={setSiteView}
                testID="creator-tools-web"
                label={title}
                uri={request.uri}
                headers={request.headers}
                script={creatorNonceScript(nonce)}
                mayLoad={(address, isTopFrame) => website.handleLoadRequest(nonce, address, isTopFrame)}
                onMessage={(text, sender) => website.receiveMessage(nonce, text, sender)}
                onFail={(address, status) => website.handleLoadError(nonce, address, status)}
                style={styles.site}
              />
            </View>
          )}
          {!ready && (
            <View style={styles.waiting}>
              <LoadingSpinner />
              <Text style={styles.text}>{message(locale, 'creatorAdvanced.loading')}</Text>
              {verificationFailed && (
                <KButton onPress={website.verifyAgain}>{message(locale, 'creatorAdvanced.retry')}</KButton>
              )}
            </View>
          )}
        </View>
      )}
    </Screen>
  )
}

const centred = {
  alignItems: 'center',
  justifyContent: 'center',
  gap: appSpace.block,
  padding: theme.space[24],
} as const

const styles = StyleSheet.create({
  sections: { paddingHorizontal: web.gutter, paddingVertical: theme.space[8] },
  host: { flex: 1 },
  site: { flex: 1, backgroundColor: web.canvas },
  waiting: { ...StyleSheet.absoluteFill, ...centred, backgroundColor: web.canvas },
  failure: { ...centred, flex: 1 },
  text: { ...appText.body, color: web.text2, textAlign: 'center' },
})
