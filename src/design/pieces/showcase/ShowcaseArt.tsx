import { View } from 'react-native'
import { web } from '../../theme'
import { vordaTheme } from '../../vordaTheme'
import { Magnifier, PlusSign, PosterLines, RoundGlyph, Silhouette, TextLines } from './tileDrawings'
import { SHADOW_COLOR, ShowcaseTile, type ShowcaseTileProps } from './ShowcaseTile'

const { warm, grey, front, search, seal } = vordaTheme.component.emptyState.base.enabled

/** An illustration: two cards that mirror each other behind a third. */
interface Scene {
  width: number
  height: number
  /** The right one of the two cards at the back. */
  back: ShowcaseTileProps
  /** How the left card differs from a mirror image of the right one. */
  left?: Partial<ShowcaseTileProps>
  front: ShowcaseTileProps
}

const frontEdge = { color: `${web.text1}1a` }

const series: Scene = {
  width: 196,
  height: 132,
  back: { width: 88, height: 132, corners: 10, shade: grey, x: 62, rotation: 9, scale: 0.86, opacity: 0.8 },
  front: {
    width: 88,
    height: 132,
    corners: 10,
    shade: front,
    edge: frontEdge,
    children: <RoundGlyph glyph="play" />,
  },
}

const SCENES = {
  shorts: {
    width: 168,
    height: 128,
    back: {
      width: 72,
      height: 128,
      corners: 12,
      shade: warm,
      x: 52,
      rotation: 10,
      scale: 0.88,
      opacity: 0.85,
    },
    front: {
      width: 72,
      height: 128,
      corners: 12,
      shade: front,
      edge: frontEdge,
      children: <RoundGlyph glyph="play" />,
    },
  },
  series,
  'new-series': {
    ...series,
    front: { ...series.front, edge: { color: `${web.text1}47`, dashed: true }, children: <PlusSign /> },
  },
  episodes: {
    width: 236,
    height: 112,
    back: {
      width: 128,
      height: 72,
      top: 4,
      corners: 10,
      shade: grey,
      x: 62,
      rotation: 8,
      scale: 0.86,
      opacity: 0.8,
    },
    front: {
      width: 128,
      height: 72,
      top: 30,
      corners: 10,
      shade: front,
      edge: frontEdge,
      children: <RoundGlyph glyph="play" />,
    },
  },
  channels: {
    width: 204,
    height: 104,
    back: {
      width: 72,
      height: 72,
      top: 16,
      corners: 36,
      shade: warm,
      angle: 160,
      x: 62,
      rotation: 8,
      scale: 0.86,
      opacity: 0.85,
      children: <Silhouette />,
    },
    front: {
      width: 92,
      height: 92,
      top: 6,
      corners: 46,
      shade: front,
      edge: { width: 2, color: `${web.brand}8c` },
      shadow: `0px 12px 32px ${SHADOW_COLOR}, 0px 0px 0px 6px ${web.brand}14`,
      children: <RoundGlyph glyph="play" />,
    },
  },
  comments: {
    width: 196,
    height: 116,
    back: {
      width: 104,
      height: 56,
      top: 6,
      left: -6,
      corners: [16, 16, 4, 16],
      shade: warm,
      rotation: 8,
      scale: 0.92,
      opacity: 0.85,
      children: <TextLines />,
    },
    left: { left: -98, corners: [16, 16, 16, 4] },
    front: {
      width: 88,
      height: 64,
      top: 46,
      corners: [18, 18, 18, 4],
      shade: front,
      edge: frontEdge,
      children: <RoundGlyph glyph="speech" />,
    },
  },
  search: {
    width: 196,
    height: 126,
    back: {
      width: 74,
      height: 108,
      top: 4,
      corners: 12,
      shade: search,
      angle: 155,
      x: 42,
      rotation: 12,
      opacity: 0.65,
      children: <PosterLines />,
    },
    front: {
      width: 76,
      height: 76,
      top: 30,
      corners: 38,
      shade: seal,
      angle: 145,
      edge: { color: `${web.brand}42` },
      shadow: `0px 12px 32px ${SHADOW_COLOR}`,
      light: web.line,
      children: <Magnifier />,
    },
  },
} satisfies Record<string, Scene>

type ShowcaseArtKind = keyof typeof SCENES

export const isShowcaseArt = (kind: string | null | undefined): kind is ShowcaseArtKind =>
  typeof kind === 'string' && Object.hasOwn(SCENES, kind)

/** Two cards behind a third. The left one mirrors `back`, except for the props in `left`. */
export function ShowcaseArt({ kind }: { kind: ShowcaseArtKind }) {
  const { width, height, back, left, front: frontTile }: Scene = SCENES[kind]
  return (
    <View style={{ width, height }}>
      <ShowcaseTile {...back} x={-(back.x ?? 0)} rotation={-(back.rotation ?? 0)} {...left} />
      <ShowcaseTile {...back} />
      <ShowcaseTile {...frontTile} />
    </View>
  )
}
