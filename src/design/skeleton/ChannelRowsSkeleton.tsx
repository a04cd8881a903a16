import { StyleSheet, View } from 'react-native'
import { appRadius } from '../appStyles'
import { theme, web } from '../theme'
import { useColumnWidth } from '../useColumnWidth'
import { Bone } from './Bone'
import { indexRange } from './indexRange'

/** Total width of the margins, paddings and gaps beside the three posters of a card. */
const AROUND_POSTERS = 24 + 28 + 16

interface ChannelRowsSkeletonProps {
  count?: number
  padded?: boolean
}

export function ChannelRowsSkeleton({ count = 2, padded = true }: ChannelRowsSkeletonProps) {
  const poster = (useColumnWidth(0) - AROUND_POSTERS) / 3
  return (
    <View style={[styles.list, padded && styles.padded]}>
      {indexRange(count).map(index => (
        <View key={index} style={styles.card}>
          <View style={styles.channel}>
            <Bone w={44} h={44} r={22} />
            <View style={styles.name}>
              <Bone w="45%" h={16} />
              <Bone w="30%" h={12} />
            </View>
          </View>
          <View style={styles.posters}>
            {indexRange(3).map(column => (
              <Bone key={column} w={poster} h={poster * 1.5} r={8} />
            ))}
          </View>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: 10, paddingTop: theme.space[16] },
  padded: { paddingHorizontal: web.gutter },
  card: { padding: 14, gap: 14, borderRadius: appRadius.card, backgroundColor: web.surface1 },
  channel: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  name: { flex: 1, gap: theme.space[8] },
  posters: { flexDirection: 'row', gap: theme.space[8] },
})
