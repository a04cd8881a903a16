import { useId, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg'
import { gradientLine } from '@/rules/design/gradientLine'
import { web } from '../../theme'
import { vordaTheme } from '../../vordaTheme'

type Corners = readonly [topLeft: number, topRight: number, bottomRight: number, bottomLeft: number]

interface Shade {
  from: string
  to: string
}

export interface ShowcaseTileProps {
  width: number
  height: number
  top?: number
  /** Distance of the left edge from the illustration's centre. Without it the tile is centred. */
  left?: number
  x?: number
  rotation?: number
  scale?: number
  opacity?: number
  corners: number | Corners
  edge?: { width?: number; color?: string; dashed?: boolean }
  shadow?: string
  /** Colour of a highlight along the inner top edge. */
  light?: string
  shade: Shade
  angle?: number
  children?: ReactNode
}

export const SHADOW_COLOR = vordaTheme.component.emptyState.base.enabled.shadow.color

/** The text colour with an opacity of 7 %. */
const FAINT_EDGE = `${web.text1}12`
const LOW_SHADOW = `0px 10px 30px ${SHADOW_COLOR}`

const rgbOf = (color: string) => [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16))

/**
 * Returns the average colour of a gradient. It is the background of a tile's border, where the gradient is
 * not drawn.
 */
function averageColor({ from, to }: Shade): string {
  const endRgb = rgbOf(to)
  const averageRgb = rgbOf(from).map((value, index) => Math.round((value + (endRgb[index] ?? value)) / 2))
  return `rgb(${averageRgb.join()})`
}

const cornerRadii = (corners: number | Corners) => {
  const [topLeft, topRight, bottomRight, bottomLeft] =
    typeof corners === 'number' ? [corners, corners, corners, corners] : corners
  return {
    borderTopLeftRadius: topLeft,
    borderTopRightRadius: topRight,
    borderBottomRightRadius: bottomRight,
    borderBottomLeftRadius: bottomLeft,
  }
}

/** One card of an illustration. */
export function ShowcaseTile({
  width,
  height,
  top = 0,
  left,
  x = 0,
  rotation = 0,
  scale = 1,
  opacity = 1,
  corners,
  edge,
  shadow = LOW_SHADOW,
  light,
  shade,
  angle = 180,
  children,
}: ShowcaseTileProps) {
  const gradientId = useId()
  const border = edge?.width ?? 1
  const radii = cornerRadii(corners)
  const innerSize = { width: width - 2 * border, height: height - 2 * border }
  const box = {
    width,
    height,
    top,
    // Relative to the centre of the illustration, where `styles.tile` starts.
    marginLeft: left ?? -width / 2,
    opacity,
    transform: [{ translateX: x }, { rotate: `${rotation}deg` }, { scale }],
    ...radii,
    borderWidth: border,
    borderColor: edge?.color ?? FAINT_EDGE,
    borderStyle: edge?.dashed ? 'dashed' : 'solid',
    backgroundColor: averageColor(shade),
    boxShadow: shadow,
  } as const
  return (
    <View style={[styles.tile, box]}>
      <Svg {...innerSize} style={styles.gradient}>
        <Defs>
          <LinearGradient
            id={gradientId}
            gradientUnits="userSpaceOnUse"
            {...gradientLine(innerSize.width, innerSize.height, angle)}
          >
            <Stop offset={0} stopColor={shade.from} />
            <Stop offset={1} stopColor={shade.to} />
          </LinearGradient>
        </Defs>
        <Rect {...innerSize} fill={`url(#${gradientId})`} />
      </Svg>
      <View style={[styles.content, light && [radii, { boxShadow: `inset 0px 1px 0px ${light}` }]]}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  tile: {
    position: 'absolute',
    left: '50%',
    overflow: 'hidden',
  },
  gradient: { position: 'absolute', left: 0, top: 0 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
