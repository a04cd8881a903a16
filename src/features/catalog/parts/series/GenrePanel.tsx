import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KChip } from '@/design/kit/KChip'
import { useOnScrollEnd } from '@/design/screen/useOnScrollEnd'
import { theme, web } from '@/design/theme'
import {
  catalogSearchIntent,
  searchKeywordList,
  type SeriesFilters,
} from '@/rules/catalog/catalogSearchIntent'
import type { SeriesSort } from '@/rules/catalog/homeView'
import { homeWords } from '@/rules/catalog/homeWords'
import { hasSeriesFilters, seriesBrowserTitle } from '@/rules/catalog/seriesBrowser'
import { phrase } from '@/rules/phrase'
import type { HomeCatalog } from '../../useHomeCatalog'
import { KeywordFilter } from './KeywordFilter'
import { SeriesResults } from './SeriesResults'
import { SortMenu } from './SortMenu'
import { TitleSearchField } from './TitleSearchField'
import { useFilteredSeries } from './useFilteredSeries'

/**
 * Puts the filters into the page's URL, and removes `sort` from it. Otherwise, the `sort` of an earlier link
 * would replace the order that the viewer has chosen since.
 */
const applyFilters = (filters: SeriesFilters) =>
  router.setParams({ view: 'series', sort: undefined, ...filters })

interface GenrePanelProps {
  /** Keywords, separated by commas. */
  initialTag?: string
  /** Never changes later, because another genre in the URL mounts a new panel. */
  initialGenre?: string
  query?: string
  catalog: HomeCatalog
  sort?: SeriesSort
  onSort?: (sort: SeriesSort) => void
}

/** The "series" view of the home screen: the whole catalog, filtered by keyword, title and genre. */
export function GenrePanel({
  initialTag = '',
  initialGenre: genre = '',
  query = '',
  catalog,
  sort = 'popular',
  onSort = () => {},
}: GenrePanelProps) {
  const { locale, count } = useVorda()
  const [selectedKeywords, setSelectedKeywords] = useState<readonly string[]>(
    initialTag ? initialTag.split(',') : [],
  )

  const tags = catalog.data?.tags ?? []
  const { q, tags: queryTags } = catalogSearchIntent(query, locale, tags)
  const keywords = searchKeywordList([...selectedKeywords, ...queryTags], locale, tags)
  const choice = { sort, keywords, q, genre }
  const hasFilters = hasSeriesFilters(choice)
  const showsWholeSchedule = sort === 'upcoming' && !hasFilters
  // True while the keywords can't be resolved, as the catalog is still loading.
  const awaitsKeywords = !catalog.data && (selectedKeywords.length > 0 || query.trim().startsWith('#'))

  const series = useFilteredSeries(choice, catalog, awaitsKeywords)
  const { read, hidden, total, more } = series
  useOnScrollEnd(more !== null, () => more?.())

  function toggleKeyword(keyword: string) {
    const nextKeywords = keywords.includes(keyword)
      ? keywords.filter(one => one !== keyword)
      : [...keywords, keyword]
    setSelectedKeywords(nextKeywords)
    // Otherwise a "#" search in the URL would select its keywords again.
    if (query !== q) applyFilters({ q, tag: nextKeywords.join(','), genre })
  }

  function clearFilters() {
    setSelectedKeywords([])
    applyFilters({ tag: '', q: '', genre: '' })
  }

  return (
    <View style={styles.panel}>
      <View style={styles.head}>
        <Text accessibilityRole="header" numberOfLines={2} style={styles.heading}>
          {message(locale, 'home.seriesHeading')}
        </Text>
        {hasFilters && (
          <KChip action onPress={clearFilters}>
            {message(locale, 'home.clearFilters')}
          </KChip>
        )}
      </View>
      {query !== '' && (
        <TitleSearchField
          query={query}
          onSearch={text => applyFilters({ q: text, tag: keywords.join(','), genre })}
        />
      )}
      {catalog.data && <KeywordFilter tags={tags} selected={keywords} onToggle={toggleKeyword} />}
      <View style={styles.results}>
        <View style={styles.found}>
          <Text accessibilityRole="header" numberOfLines={3} style={styles.title}>
            {awaitsKeywords ? phrase(homeWords.found, locale) : seriesBrowserTitle(choice, locale)}
          </Text>
          {(total !== undefined || read.loading) && (
            <Text style={styles.count}>{total === undefined ? ' ' : count(total, STORIES)}</Text>
          )}
        </View>
        {/* Stays mounted while another order loads, so that its sheet can close. */}
        {!hidden && (read.data || read.loading) && <SortMenu value={sort} onPick={onSort} />}
      </View>
      <SeriesResults
        series={series}
        emptyText={message(
          locale,
          showsWholeSchedule ? 'seriesSort.nothingScheduled' : 'home.noKeywordStories',
        )}
      />
    </View>
  )
}

const STORIES = {
  en: ['{n} story', '{n} stories'],
  ko: '작품 {n}개',
  ja: '{n}作品',
  'zh-Hant': '{n} 部作品',
  'zh-Hans': '{n} 部作品',
  pt: ['{n} história', '{n} histórias'],
  es: ['{n} historia', '{n} historias'],
} as const

const styles = StyleSheet.create({
  panel: { gap: theme.space[16], paddingTop: theme.space[16] },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space[12],
    paddingHorizontal: web.gutter,
  },
  heading: { ...appText.display, flexShrink: 1, color: web.text1 },
  results: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: theme.space[12],
    paddingHorizontal: web.gutter,
  },
  found: { flexShrink: 1, gap: theme.space[2] },
  title: { ...appText.title, color: web.text1 },
  count: { ...appText.caption, color: web.text3 },
})
