import Svg, { Circle, Path, Rect } from 'react-native-svg'
import { ICON_OUTLINES, SOLID_ICONS } from './paths'
import { IconExtras, type ExtraIconName } from './IconExtras'

export type IconName =
  keyof typeof ICON_OUTLINES | keyof typeof SOLID_ICONS | 'replay10' | 'forward10' | ExtraIconName

const CIRCLES: Partial<Record<IconName, readonly [x: number, y: number, radius: number]>> = {
  search: [10.5, 10.5, 7],
  user: [12, 7.5, 3.8],
  camera: [12, 13.2, 3.3],
  info: [12, 12, 8.5],
  'check-circle': [12, 12, 8.5],
}

const BOXES: Partial<
  Record<IconName, readonly [x: number, y: number, width: number, height: number, corner: number]>
> = {
  lock: [4.5, 10.5, 15, 10, 2.5],
  yt: [3, 5.5, 18, 13, 4],
  clips: [3.5, 7, 17, 13, 2.5],
}

/** The round arrows of the ten-second skip icons, which mirror each other. */
const SKIP_ARROWS = {
  replay10: { arc: 'M12 5a8 8 0 1 1-7.7 5.8', head: 'M12.4 2.5v5L8.8 5z' },
  forward10: { arc: 'M12 5a8 8 0 1 0 7.7 5.8', head: 'M11.6 2.5v5L15.2 5z' },
}
const DIGITS_10 =
  'M9.3 10.9l1.3-.9v6.2M14.3 10c1.1 0 1.8 1.2 1.8 3.1s-.7 3.1-1.8 3.1-1.8-1.2-1.8-3.1.7-3.1 1.8-3.1z'

const lookUp = <Table extends object>(table: Table, name: string): Table[keyof Table] | undefined =>
  Object.hasOwn(table, name) ? table[name as keyof Table] : undefined

/** Without this, browsers shrink the icon beside a long text. */
const NO_SHRINK = { flexShrink: 0 } as const

interface IconProps {
  name: IconName
  size?: number
  color?: string
  filled?: boolean
}

/** Draws an icon. Hidden from screen readers: the control around it needs a label. */
export function Icon({ name, size = 24, color = '#f3f1ed', filled = false }: IconProps) {
  const outline = lookUp(ICON_OUTLINES, name)
  const solid = lookUp(SOLID_ICONS, name)
  const skipArrow = lookUp(SKIP_ARROWS, name)
  const circle = lookUp(CIRCLES, name)
  const box = lookUp(BOXES, name)
  return (
    <Svg
      aria-hidden
      width={size}
      height={size}
      viewBox="0 0 24 24"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill={filled ? color : 'none'}
      style={NO_SHRINK}
    >
      {outline && <Path d={outline} />}
      {solid && <Path d={solid} fill={color} stroke="none" />}
      {skipArrow && (
        <>
          <Path d={skipArrow.arc} strokeWidth={1.4} fill="none" />
          <Path d={skipArrow.head} strokeWidth={0.8} fill={color} />
          <Path d={DIGITS_10} strokeWidth={1.2} fill="none" />
        </>
      )}
      {circle && <Circle cx={circle[0]} cy={circle[1]} r={circle[2]} />}
      {box && <Rect x={box[0]} y={box[1]} width={box[2]} height={box[3]} rx={box[4]} />}
      <IconExtras name={name} color={color} filled={filled} />
    </Svg>
  )
}
