import { Circle, Path } from 'react-native-svg'

export type ExtraIconName = 'shorts' | 'palette' | 'moreHorizontal' | 'more' | 'clips'

const CARD_BEHIND = 'M9 3.5h8.5A2.5 2.5 0 0 1 20 6v10.5'
const CARD =
  'M6.5 6.5h7A2.5 2.5 0 0 1 16 9v9a2.5 2.5 0 0 1-2.5 2.5h-7A2.5 2.5 0 0 1 4 18V9a2.5 2.5 0 0 1 2.5-2.5z'
const WIDE_CARD =
  'M6.5 5.5h7A3.5 3.5 0 0 1 17 9v9a3.5 3.5 0 0 1-3.5 3.5h-7A3.5 3.5 0 0 1 3 18V9a3.5 3.5 0 0 1 3.5-3.5z'
const TRIANGLE = 'M8.3 11.2v4.6a.6.6 0 0 0 .9.5l3.8-2.3a.6.6 0 0 0 0-1l-3.8-2.3a.6.6 0 0 0-.9.5z'
const CLIPS = 'M7 3.8h10M10.4 10.9v5.2l4.4-2.6z'
const PALETTE =
  'M12 3a9 9 0 0 0 0 18c1.5 0 2.3-1 2.3-2.1 0-.6-.3-1.1-.6-1.5-.3-.4-.5-.8-.5-1.3 0-1.1.9-1.9 2-1.9h2.2A3.6 3.6 0 0 0 21 10.6C21 6.3 17 3 12 3z'
const WELLS = [
  [6.9, 12],
  [8.7, 7.9],
  [12.9, 6.4],
  [16.8, 8.8],
]

/** Returns the path of one of the palette's round wells for paint. */
const wellPath = ([x = 0, y = 0]: readonly number[]) =>
  `M${x - 1.4} ${y}a1.4 1.4 0 1 0 2.8 0a1.4 1.4 0 1 0-2.8 0z`

const PALETTE_WITH_WELLS = PALETTE + WELLS.map(wellPath).join('')

interface IconExtrasProps {
  name: string
  color: string
  filled: boolean
}

/** Draws icon parts that need a fill or stroke of their own. */
export function IconExtras({ name, color, filled }: IconExtrasProps) {
  if (name === 'palette') return <Path d={PALETTE_WITH_WELLS} fill={color} fillRule="evenodd" stroke="none" />
  if (name === 'clips') return <Path d={CLIPS} />
  if (name === 'shorts') {
    return (
      <>
        <Path d={CARD_BEHIND} fill="none" />
        {filled ? (
          <Path d={WIDE_CARD + TRIANGLE} fill={color} fillRule="evenodd" stroke="none" />
        ) : (
          <>
            <Path d={CARD} />
            <Path d={TRIANGLE} fill={color} stroke="none" />
          </>
        )}
      </>
    )
  }
  if (name !== 'more' && name !== 'moreHorizontal') return null
  return [5, 12, 19].map(at => (
    <Circle
      key={at}
      cx={name === 'more' ? 12 : at}
      cy={name === 'more' ? at : 12}
      r={1.6}
      fill={color}
      stroke="none"
    />
  ))
}
