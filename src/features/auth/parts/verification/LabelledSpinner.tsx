import { View } from 'react-native'
import { Spinner } from '@/design/kit/Spinner'
import { web } from '@/design/theme'

interface LabelledSpinnerProps {
  label: string
  size?: number
}

export const LabelledSpinner = ({ label, size = 44 }: LabelledSpinnerProps) => (
  <View accessible accessibilityRole="progressbar" accessibilityLabel={label} aria-busy>
    <Spinner diameter={size} color={web.brand} />
  </View>
)
