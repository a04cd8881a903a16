import { View } from 'react-native'
import { theme } from '../theme'
import { Bone } from './Bone'
import { indexRange } from './indexRange'

export function PackRowsSkeleton({ count = 6 }: { count?: number }) {
  return (
    <View style={{ gap: theme.space[10] }}>
      <Bone w={88} h={18} r={8} style={{ marginBottom: theme.space[6] }} />
      {indexRange(count).map(index => (
        <Bone key={index} h={64} r={12} />
      ))}
    </View>
  )
}
