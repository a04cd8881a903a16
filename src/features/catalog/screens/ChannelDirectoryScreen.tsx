import { router } from 'expo-router'
import { FlatList, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appColumn, appSize, appText } from '@/design/appStyles'
import { KSearchField } from '@/design/kit/KSearchField'
import { KTextButton } from '@/design/kit/KTextButton'
import { useSingleParams } from '@/design/navigation/useSingleParams'
import { Copy } from '@/design/pieces/Copy'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { LoadState } from '@/design/pieces/LoadState'
import { Screen } from '@/design/screen/Screen'
import { usePageBottomPadding } from '@/design/screen/usePageBottomPadding'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { channelSort } from '@/rules/channels/channelSort'
import { upTarget } from '@/rules/shell/upTarget'
import { useGoUp } from '@/frame/useGoUp'
import { useOpener } from '@/frame/useOpener'
import { ChannelSortChips } from '../ChannelSortChips'
import { CompactChannelRow } from '../CompactChannelRow'
import { ChannelListFooter } from '../parts/ChannelListFooter'
import { useSearchInUrl } from '../parts/channels/useSearchInUrl'
import { useKeepPreviousView } from '../parts/useKeepPreviousView'
import { useHomeChannels } from '../useHomeChannels'

/** The directory of public channels. The selected order and the search text are kept in the page's URL. */
export function ChannelDirectoryScreen() {
  const { locale } = useVorda()
  const { sort: sortParam, q = '', back = '' } = useSingleParams()
  const sort = channelSort(sortParam)
  const search = useSearchInUrl(q)
  const goUp = useGoUp()
  const opener = useOpener()

  const list = useHomeChannels(sort, q)
  const isFirstLoad = list.loading && !list.lastPage
  const paddingBottom = usePageBottomPadding()
  const large = useLargeText()
  const isSlow = useAfterDelay(isFirstLoad)
  const { rows, lastPage, shownQuery } = useKeepPreviousView(
    { rows: list.rows, lastPage: list.lastPage, shownQuery: q },
    isFirstLoad && !isSlow,
  )

  /** Opens the page in `back`, the page below, or else the home screen's channels in the same order. */
  const leave = () => goUp(upTarget('/channels', new URLSearchParams({ sort, back }), opener) ?? '/')

  return (
    <Screen scroll={false}>
      <FlatList
        data={rows}
        keyExtractor={channel => channel.id}
        renderItem={({ item }) => <CompactChannelRow channel={item} />}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        contentContainerStyle={[styles.page, { paddingBottom }]}
        ListHeaderComponent={
          <View style={styles.head}>
            <View style={styles.heading}>
              <KTextButton size="m" onPress={leave} layout={styles.back}>
                {message(locale, 'channels.back')}
              </KTextButton>
              <Text accessibilityRole="header" numberOfLines={large ? 2 : 1} style={styles.title}>
                {message(locale, 'channels.searchAll')}
              </Text>
            </View>
            <KSearchField
              value={search.text}
              onChange={search.type}
              label={message(locale, 'channels.searchPlaceholder')}
              placeholder={message(locale, large ? 'channels.searchAll' : 'channels.searchPlaceholder')}
              clearLabel={message(locale, 'channels.clearSearch')}
              maxLength={200}
            />
            <ChannelSortChips sort={sort} onSort={value => router.setParams({ sort: value })} />
            <LoadState
              state={[list, list.next]}
              skeleton={isFirstLoad && <RowsSkeleton count={4} thumb={48} padded={false} />}
            />
            <View style={styles.progress}>
              <Copy muted spoken>
                {metaLine([
                  shownQuery && `“${shownQuery}”`,
                  lastPage &&
                    message(locale, 'channels.progress', {
                      shown: rows.length,
                      total: lastPage.total,
                    }),
                ])}
              </Copy>
              {(list.next.loading || (list.loading && list.lastPage)) && <LoadingSpinner />}
            </View>
          </View>
        }
        ListFooterComponent={
          <View style={styles.foot}>
            {lastPage && rows.length === 0 && !list.error && (
              <EmptyShowcase art="series" title={message(locale, 'channels.noResults')}>
                {message(locale, 'channels.searchHint')}
              </EmptyShowcase>
            )}
            {lastPage && <ChannelListFooter list={{ ...list, rows, lastPage }} loadedCount={rows.length} />}
          </View>
        }
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  page: {
    ...appColumn,
    padding: web.gutter,
  },
  head: { gap: theme.space[12] },
  heading: { flexDirection: 'row', alignItems: 'center', gap: theme.space[16] },
  back: { minHeight: appSize.target },
  title: { ...appText.title, flex: 1, color: web.text1 },
  progress: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  foot: { gap: theme.space[16], paddingTop: theme.space[16] },
})
