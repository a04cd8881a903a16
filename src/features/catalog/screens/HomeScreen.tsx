import { Image } from 'expo-image'
import { FlatList, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLoad } from '@/client/useLoad'
import { useMediaSource } from '@/client/useMediaSource'
import { useVorda } from '@/client/useVorda'
import type { Catalog, CatalogWorkCard } from '@/contract/catalog'
import { message } from '@/copy/message'

const MARGIN = 16
const GAP = 12
const LEAST_POSTER = 150

function PosterCard({ work, width }: { work: CatalogWorkCard; width: number }) {
  const source = useMediaSource(work.posterUrl, null, 'image')
  return (
    <View style={{ width }} testID="first-content">
      <Image style={styles.poster} source={source} contentFit="cover" accessibilityLabel={work.title} />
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
  const { data, error, reload } = useLoad<Catalog>(`/api/catalog?locale=${locale}&limit=60`)
  const { width } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const columns = Math.max(2, Math.floor((width - 2 * MARGIN + GAP) / (LEAST_POSTER + GAP)))
  const posterWidth = (width - 2 * MARGIN - (columns - 1) * GAP) / columns

  return (
    <FlatList
      key={columns}
      style={styles.page}
      contentContainerStyle={[
        styles.content,
        { paddingTop: top + MARGIN, paddingBottom: bottom + 2 * MARGIN },
      ]}
      columnWrapperStyle={styles.row}
      numColumns={columns}
      data={data?.works}
      keyExtractor={work => work.id}
      renderItem={({ item }) => <PosterCard work={item} width={posterWidth} />}
      ListHeaderComponent={<Text style={styles.brand}>VORDA</Text>}
      ListFooterComponent={
        error ? (
          <View style={styles.notice}>
            <Text style={styles.quiet}>{error}</Text>
            <Pressable accessibilityRole="button" style={styles.button} onPress={() => void reload()}>
              <Text style={styles.title}>{message(locale, 'common.retry')}</Text>
            </Pressable>
          </View>
        ) : null
      }
    />
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#0F0F0F' },
  content: { paddingHorizontal: MARGIN, gap: 20 },
  row: { gap: GAP },
  brand: { color: '#FFFFFF', fontSize: 22, fontWeight: '800', letterSpacing: 3 },
  poster: { width: '100%', aspectRatio: 2 / 3, borderRadius: 12, backgroundColor: '#1C1C1E' },
  title: { color: '#FFFFFF', fontSize: 15, fontWeight: '600', marginTop: 8 },
  quiet: { color: '#A1A1A6', fontSize: 13, marginTop: 2 },
  notice: { alignItems: 'center', gap: 12, paddingVertical: 48 },
  button: { minHeight: 44, paddingHorizontal: 20, justifyContent: 'center' },
})
