import Svg, { Path } from 'react-native-svg'
import { web } from '../theme'
import { WORDMARK } from './wordmarkPaths'

/** The name VORDA, drawn as an SVG, because browsers would show a bitmap in its lowest resolution. */
export const Wordmark = ({ width }: { width: number }) => (
  <Svg
    width={width}
    height={(width * WORDMARK.height) / WORDMARK.width}
    viewBox={`0 0 ${WORDMARK.width} ${WORDMARK.height}`}
  >
    {WORDMARK.letters.map(({ path, place: transform }) => (
      <Path key={transform} d={path} transform={transform} fill={web.text1} fillRule="evenodd" />
    ))}
  </Svg>
)
