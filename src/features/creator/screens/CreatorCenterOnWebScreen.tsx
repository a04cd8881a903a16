import { router, usePathname } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { web } from '@/design/theme'
import { ConsumerPage } from '@/frame/ConsumerPage'
import { openCreatorCenterOnWeb } from '../openCreatorCenterOnWeb'

interface CreatorCenterOnWebScreenProps {
  /** The path below "/creator-center" to open. By default, the one in the current route. */
  path?: string
}

/** Explains that the creator center is on the website, with a button that opens it in the browser. */
export function CreatorCenterOnWebScreen({ path }: CreatorCenterOnWebScreenProps) {
  const { locale } = useVorda()
  // Below "/creator-center", the website has the same paths as the app.
  const [, routePath = ''] = /^\/creator-center(\/.*)?$/.exec(usePathname()) ?? []
  return (
    <ConsumerPage back testID="creator-center-on-web">
      <View style={styles.page}>
        <EmptyShowcase
          art="channels"
          title={message(locale, 'creatorCenterWeb.title')}
          action={
            <>
              <KButton
                size="l"
                variant="primary"
                testID="creator-center-open-web"
                layout={styles.button}
                onPress={() => openCreatorCenterOnWeb(path ?? routePath)}
              >
                {message(locale, 'creatorCenterWeb.open')}
              </KButton>
              <KButton
                size="l"
                variant="tonal"
                testID="creator-center-back"
                layout={styles.button}
                onPress={() => router.dismissTo('/account/channels')}
              >
                {message(locale, 'creatorCenterWeb.back')}
              </KButton>
            </>
          }
        >
          {message(locale, 'creatorCenterWeb.body')}
        </EmptyShowcase>
      </View>
    </ConsumerPage>
  )
}

const styles = StyleSheet.create({
  page: { padding: web.gutter },
  button: { width: '100%' },
})
