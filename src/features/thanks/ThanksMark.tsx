import { View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { appAccess } from '@/design/appStyles'
import { BRAND_V_PATH } from '@/design/brand/brandPath'

const HEART_PATH = 'M12 20.5s-8-4.9-8-11A4.5 4.5 0 0 1 12 6.7a4.5 4.5 0 0 1 8 2.8c0 6.1-8 11-8 11z'

/** The heart icon of Thanks. Screen readers skip it, as the control around it has a label. */
export const ThanksMark = ({ size = 22 }: { size?: number }) => (
  <View aria-hidden style={{ width: size, height: size }}>
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path d={HEART_PATH} fill="none" stroke={appAccess.coinInk} strokeWidth={1.9} strokeLinejoin="round" />
      <Path d={BRAND_V_PATH} fill={appAccess.coinInk} transform="translate(9.4 9.3) scale(0.052)" />
    </Svg>
  </View>
)
