import { useEffect, useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard, PublicChannelCard } from '@/contract/catalog'
import { message } from '@/copy/message'
import { appSpace } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { KTextButton } from '@/design/kit/KTextButton'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { useKeyboardHeight } from '@/design/screen/useKeyboardHeight'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { theme } from '@/design/theme'
import { searchNothingTitle } from '@/rules/catalog/searchNothingTitle'
import { searchPopularHeading } from '@/rules/catalog/searchPopularHeading'
import { useSteady } from '../useSteady'
import { KeywordSuggestions } from './KeywordSuggestions'
import { PopularWorks } from './PopularWorks'
import { ResultRow } from './ResultRow'
import { SearchHeading } from './SearchHeading'
import type { CatalogSearch } from './useCatalogSearch'

const MOST_POPULAR = 8
const NO_WORKS: readonly CatalogWorkCard[] = []
const NO_CHANNELS: readonly PublicChannelCard[] = []

interface SearchResultsProps {
  search: CatalogSearch
  /** Opens the series view with the typed text. */
  onBrowse: () => void
}

export function SearchResults({ search, onBrowse }: SearchResultsProps) {
  const { locale, t } = useVorda()
  const { text, query, pending, waiting, keywords, works, browse, ranking, results, channels } = search
  const keyboardHeight = useKeyboardHeight()
  const list = useRef<FlatList<CatalogWorkCard>>(null)

  const blank = query === '' && !waiting
  const hidden = waiting || keywords?.length === 0
  const reading = results.loading || channels.loading || (blank && ranking.loading)
  const long = useAfterDelay(reading)
  const matches = waiting || channels.loading || channels.error ? NO_CHANNELS : search.matches
  const found = hidden ? NO_WORKS : works
  const answered = !waiting && results.data !== null && !reading && !results.error && !channels.error

  const shown = useSteady(
    {
      query,
      blank,
      works: found,
      matches,
      ranking: ranking.loading ? null : ranking.data,
      ranked: !ranking.loading,
      nothing: answered && found.length + matches.length === 0 ? t(...searchNothingTitle(keywords)) : null,
      /** The button stays while the page that it asked for is read. */
      more: !hidden && (results.data ? search.next !== null : results.loading && works.length > 0),
    },
    reading && !long,
  )

  const ranked = shown.ranking?.items.map(({ work }) => work) ?? []
  const offered = ranked.length > 0 ? ranked : shown.ranked ? shown.works : []
  const popular = shown.blank ? offered.slice(0, MOST_POPULAR) : []
  const resultsShown = popular.length === 0

  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [shown.query])

  return (
    <FlatList
      ref={list}
      data={shown.blank ? NO_WORKS : shown.works}
      keyExtractor={work => work.id}
      renderItem={({ item }) => (
        <ResultRow title={item.title} detail={item.channel.name} path={`/work/${item.slug}`} />
      )}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={[styles.page, { paddingBottom: theme.space[40] + keyboardHeight }]}
      ListHeaderComponent={
        <>
          {shown.blank && (
            <View style={styles.suggestions}>
              <KeywordSuggestions works={shown.works} />
              {popular.length > 0 && (
                <PopularWorks
                  heading={t(...searchPopularHeading(shown.ranking?.period, ranked.length > 0))}
                  works={popular}
                />
              )}
            </View>
          )}
          {shown.matches.length > 0 && (
            <View style={styles.channels}>
              <SearchHeading>{message(locale, 'searchScreen.channels')}</SearchHeading>
              {shown.matches.map(({ id, slug, name }) => (
                <ResultRow
                  key={id}
                  title={name}
                  detail={`@${slug}`}
                  path={`/creator/${encodeURIComponent(slug)}`}
                />
              ))}
            </View>
          )}
        </>
      }
      ListFooterComponent={
        <View style={styles.foot}>
          {resultsShown && (
            <LoadState
              state={waiting ? browse : blank ? [results, { ...ranking, error: null }] : results}
              skeleton={found.length === 0 && <RowsSkeleton count={5} thumb={0} padded={false} />}
            />
          )}
          {!waiting && (channels.error || (long && channels.loading && found.length > 0)) && (
            <LoadState state={channels} />
          )}
          {resultsShown && shown.nothing !== null && (
            <View accessibilityRole="alert" accessibilityLiveRegion="polite">
              <EmptyShowcase art="search" title={shown.nothing}>
                {t(
                  'Try another title or filter.',
                  '다른 제목이나 필터로 찾아보세요.',
                  '別のタイトルや条件でお試しください。',
                  {
                    'zh-Hant': '換個標題或篩選條件試試。',
                    'zh-Hans': '换个标题或筛选条件试试。',
                    pt: 'Tente outro título ou filtro.',
                    es: 'Prueba con otro título o filtro.',
                  },
                )}
              </EmptyShowcase>
            </View>
          )}
          {resultsShown && shown.more && (
            <KButton loading={results.loading} disabled={pending} onPress={search.more}>
              {message(locale, 'discovery.moreStories')}
            </KButton>
          )}
          <KTextButton
            accessibilityRole="link"
            size="m"
            tone="strong"
            underline
            onPress={onBrowse}
            layout={styles.browse}
          >
            {text
              ? message(locale, 'searchScreen.seeAllFor', { query: text })
              : message(locale, 'searchScreen.browseAll')}
          </KTextButton>
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: appSpace.gutter, paddingTop: theme.space[8] },
  suggestions: { gap: theme.space[28], paddingTop: theme.space[8] },
  channels: { paddingTop: theme.space[8], paddingBottom: theme.space[20] },
  foot: { gap: theme.space[16], paddingTop: theme.space[16] },
  browse: { minHeight: 44, alignItems: 'center' },
})
