import Svg, { Circle, Path } from 'react-native-svg'
import { web } from '@/design/theme'

/** The icon for spoilers, a crossed-out eye. */
export const SpoilerEye = ({ color = web.text1 }: { color?: string }) => (
  <Svg
    width={16}
    height={16}
    viewBox="0 0 24 24"
    fill="none"
    stroke={color}
    strokeWidth={2}
    strokeLinecap="round"
  >
    <Path d="M2.5 12S6 5.5 12 5.5 21.5 12 21.5 12 18 18.5 12 18.5 2.5 12 2.5 12z" />
    <Circle cx={12} cy={12} r={2.8} />
    <Path d="M4 4l16 16" />
  </Svg>
)
