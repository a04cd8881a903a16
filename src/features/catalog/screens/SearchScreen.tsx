import { router } from 'expo-router'
import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appColumn } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { KSearchField } from '@/design/kit/KSearchField'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { catalogSearchNavigation, genreHref } from '@/rules/catalog/catalogSearchIntent'
import type { Phrase } from '@/rules/phrase'
import { dismissToHome } from '../parts/search/dismissToHome'
import { SearchResults } from '../parts/search/SearchResults'
import { useCatalogSearch } from '../parts/search/useCatalogSearch'

function closeSearch() {
  if (!router.canGoBack()) return dismissToHome('/(consumer)')
  Keyboard.dismiss()
  router.back()
}

/** Finds works and channels by title, keyword and name. */
export function SearchScreen() {
  const { locale } = useVorda()
  const say = useWords(WORDS)
  const [typedText, setTypedText] = useState('')
  const large = useLargeText()
  const search = useCatalogSearch(typedText)
  const browse = () => dismissToHome(genreHref(catalogSearchNavigation(typedText, locale, search.tags)))

  return (
    <SafeAreaView
      edges={['top', 'left', 'right']}
      role="main"
      accessibilityLabel={say('page')}
      style={styles.page}
    >
      <View style={styles.field}>
        <KSearchField
          autoFocus
          value={typedText}
          onChange={setTypedText}
          onSubmit={browse}
          label={message(locale, 'searchScreen.label')}
          placeholder={message(locale, large ? 'searchScreen.label' : 'searchScreen.placeholder')}
          clearLabel={message(locale, 'channels.clearSearch')}
          maxLength={200}
          layout={styles.input}
        />
        <KButton variant="text" layout={styles.close} onPress={closeSearch}>
          {message(locale, 'common.close')}
        </KButton>
      </View>
      <SearchResults search={search} onBrowse={browse} />
    </SafeAreaView>
  )
}

const WORDS = {
  page: {
    en: 'Find your next story.',
    ko: '다음에 볼 이야기를 찾아보세요.',
    ja: '次に見る作品を探しましょう。',
    'zh-Hant': '找找下一部想看的故事。',
    'zh-Hans': '找找下一部想看的故事。',
    pt: 'Encontre sua próxima história.',
    es: 'Encuentra tu próxima historia.',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: web.canvas },
  field: {
    ...appColumn,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: web.gutter,
    paddingVertical: theme.space[8],
  },
  input: { flex: 1 },
  /** Aligns the label with the page's margin. */
  close: { paddingHorizontal: web.gutter },
})
