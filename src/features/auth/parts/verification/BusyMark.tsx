import { View } from 'react-native'
import { Spinner } from '@/design/kit/Spinner'
import { web } from '@/design/theme'

interface BusyMarkProps {
  label: string
  size?: number
}

export const BusyMark = ({ label, size = 44 }: BusyMarkProps) => (
  <View accessible accessibilityRole="progressbar" accessibilityLabel={label} aria-busy>
    <Spinner diameter={size} color={web.brand} />
  </View>
)
