import { useEffect, useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CatalogWorkCard } from '@/contract/catalog'
import { message } from '@/copy/message'
import { appColumn } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LiveRegion } from '@/design/pieces/LiveText'
import { LoadState } from '@/design/pieces/LoadState'
import { useKeyboardHeight } from '@/design/screen/useKeyboardHeight'
import { usePageBottomPadding } from '@/design/screen/usePageBottomPadding'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import type { Phrase } from '@/rules/phrase'
import { BrowseSeriesLink } from './BrowseSeriesLink'
import { KeywordSuggestions } from './KeywordSuggestions'
import { PopularWorks } from './PopularWorks'
import { ResultRow } from './ResultRow'
import { SearchHeading } from './SearchHeading'
import { SuggestionsSkeleton } from './SuggestionsSkeleton'
import type { CatalogSearch } from './useCatalogSearch'
import { useSearchView } from './useSearchView'

interface SearchResultsProps {
  search: CatalogSearch
  /** Called to open the series view with the typed text. */
  onBrowse: () => void
}

/** Everything below the search field: suggestions while it is empty, otherwise the results. */
export function SearchResults({ search, onBrowse }: SearchResultsProps) {
  const { locale } = useVorda()
  const say = useWords(WORDS)
  const { text, pending, awaitsKeywords, catalog, results, channels } = search
  const view = useSearchView(search)
  const {
    query,
    isQueryEmpty,
    works,
    matchingChannels,
    showsChannelsLast,
    popular,
    popularHeading,
    emptyTitle,
    hasMore,
    showsSkeleton,
  } = view
  // `popular` contains works only while `isQueryEmpty` is true.
  const showsPopularWorks = popular.length > 0
  const paddingBottom = Math.max(usePageBottomPadding(), theme.space[40] + useKeyboardHeight())
  const channelResults = matchingChannels.length > 0 && (
    <View style={styles.channels}>
      <SearchHeading>{message(locale, 'searchScreen.channels')}</SearchHeading>
      {matchingChannels.map(({ id, slug, name }) => (
        <ResultRow key={id} title={name} detail={`@${slug}`} path={`/creator/${encodeURIComponent(slug)}`} />
      ))}
    </View>
  )
  const listRef = useRef<FlatList<CatalogWorkCard>>(null)
  // The query whose results start at the top of the list. When the query changes, the list scrolls back to
  // its top.
  const lastQuery = useRef(query)

  useEffect(() => {
    if (lastQuery.current === query) return
    lastQuery.current = query
    listRef.current?.scrollToOffset({ offset: 0, animated: false })
  }, [query])

  return (
    <FlatList
      ref={listRef}
      data={isQueryEmpty ? [] : works}
      keyExtractor={work => work.id}
      renderItem={({ item }) => (
        <ResultRow title={item.title} detail={item.channel.name} path={`/work/${item.slug}`} />
      )}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={[styles.page, { paddingBottom }]}
      ListHeaderComponent={
        <>
          <SkeletonWhen when={showsSkeleton}>
            {isQueryEmpty ? <SuggestionsSkeleton /> : <RowsSkeleton count={5} thumb={0} padded={false} />}
          </SkeletonWhen>
          {isQueryEmpty && !showsSkeleton && (
            <View style={styles.suggestions}>
              <KeywordSuggestions works={works} loading={results.loading && works.length === 0} />
              {showsPopularWorks && <PopularWorks heading={popularHeading} works={popular} />}
            </View>
          )}
          {!showsChannelsLast && channelResults}
        </>
      }
      ListFooterComponent={
        <View style={styles.foot}>
          {showsChannelsLast && channelResults}
          {!showsPopularWorks && (
            <LoadState state={awaitsKeywords ? catalog : [results, results.next, channels]} skeleton={null} />
          )}
          {!showsPopularWorks && emptyTitle !== null && (
            <LiveRegion words={emptyTitle}>
              <EmptyShowcase art="search" title={emptyTitle}>
                {say('tryAnother')}
              </EmptyShowcase>
            </LiveRegion>
          )}
          {!showsPopularWorks && hasMore && !showsSkeleton && (
            <KButton loading={results.next.loading} disabled={pending} onPress={() => results.more?.()}>
              {message(locale, 'discovery.moreStories')}
            </KButton>
          )}
          {!showsSkeleton && !view.hasNoWorks && <BrowseSeriesLink text={text} onPress={onBrowse} />}
        </View>
      }
    />
  )
}

const WORDS = {
  tryAnother: {
    en: 'Try another title or filter.',
    ko: '다른 제목이나 필터로 찾아보세요.',
    ja: '別のタイトルや条件でお試しください。',
    'zh-Hant': '換個標題或篩選條件試試。',
    'zh-Hans': '换个标题或筛选条件试试。',
    pt: 'Tente outro título ou filtro.',
    es: 'Prueba con otro título o filtro.',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  page: { ...appColumn, paddingHorizontal: web.gutter, paddingTop: theme.space[8] },
  suggestions: { gap: theme.space[28], paddingTop: theme.space[8] },
  channels: { paddingTop: theme.space[8], paddingBottom: theme.space[20] },
  foot: { gap: theme.space[16], paddingTop: theme.space[16] },
})
