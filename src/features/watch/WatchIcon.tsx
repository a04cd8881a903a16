import Svg, { Circle, Path } from 'react-native-svg'

interface WatchIconProps {
  name: 'flag' | 'coin'
  size?: number
  color?: string
}

/** Icons for the watch page, with thinner lines than the app's other icons. */
export function WatchIcon({ name, size = 20, color = '#f3f1ed' }: WatchIconProps) {
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke={color}
      strokeWidth={1.7}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {name === 'flag' && <Path d="M4 22V3m0 1c5-4 11 4 16 0v12c-5 4-11-4-16 0" />}
      {name === 'coin' && (
        <>
          <Circle cx={12} cy={12} r={9} />
          <Path d="M15 8a5 5 0 1 0 0 8" />
        </>
      )}
    </Svg>
  )
}
