import { FlatList, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLoad } from '@/client/useLoad'
import { useVorda } from '@/client/useVorda'
import type { Catalog, CatalogWorkCard } from '@/contract/catalog'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { LoadState } from '@/design/pieces/LoadState'
import { PosterGridSkeleton } from '@/design/skeleton/PosterGridSkeleton'
import { theme, web } from '@/design/theme'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { posterGridCell } from '@/rules/design/posterGridCell'

function PosterCard({ work, width }: { work: CatalogWorkCard; width: number }) {
  return (
    <View style={{ width }} testID="first-content">
      <Artwork uri={workArtwork(work)} style={[styles.poster, { width, height: 1.5 * width }]} />
      <Text style={styles.title} numberOfLines={1}>
        {work.title}
      </Text>
      <Text style={styles.quiet} numberOfLines={1}>
        {work.channel.name}
      </Text>
    </View>
  )
}

/** The series of the service, newest first. */
export function HomeScreen() {
  const { locale } = useVorda()
  const load = useLoad<Catalog>(`/api/catalog?locale=${locale}&limit=60`)
  const { width } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const columns = Math.max(2, Math.floor((width - 2 * web.gutter + web.gap) / (appSize.poster + web.gap)))
  const posterWidth = posterGridCell(width, columns, web.gap, web.gutter)

  return (
    <FlatList
      key={columns}
      style={styles.page}
      contentContainerStyle={[
        styles.content,
        { paddingTop: top + theme.space[16], paddingBottom: bottom + theme.space[32] },
      ]}
      columnWrapperStyle={styles.row}
      numColumns={columns}
      initialNumToRender={4}
      data={load.data?.works}
      keyExtractor={work => work.id}
      renderItem={({ item }) => <PosterCard work={item} width={posterWidth} />}
      ListHeaderComponent={<Text style={styles.brand}>VORDA</Text>}
      ListFooterComponent={
        <LoadState
          state={load}
          skeleton={<PosterGridSkeleton count={3 * columns} columns={columns} padded={false} />}
        />
      }
    />
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: web.canvas },
  content: { paddingHorizontal: web.gutter, gap: theme.space[20] },
  row: { gap: web.gap },
  brand: { color: web.text1, fontSize: 22, fontWeight: '800', letterSpacing: 3 },
  poster: { borderRadius: appRadius.media },
  title: { ...appText.labelMedium, color: web.text1, marginTop: theme.space[8] },
  quiet: { ...appText.caption, color: web.text3 },
})
