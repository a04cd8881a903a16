import { View } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'
import { appAccess } from '../appStyles'
import { BRAND_V_PATH } from './brandPath'

interface CoinGlyphProps {
  size?: number
  color?: string
}

/** The coin icon beside an amount. Hidden from screen readers, which read the text next to it. */
export const CoinGlyph = ({ size = 18, color = appAccess.coinInk }: CoinGlyphProps) => (
  <View aria-hidden style={{ width: size, height: size }}>
    <Svg width={size} height={size} viewBox="0 0 100 100">
      <Circle cx={50} cy={50} r={44} fill="none" stroke={color} strokeWidth={9} />
      <Path d={BRAND_V_PATH} fill={color} transform="translate(34.4 35) scale(0.3)" />
    </Svg>
  </View>
)
