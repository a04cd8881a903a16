import { nodeText, type PostElement, type PostNode } from './parsePostHtml'

/** How the pictures of a figure stand: one below the other, side by side, or as pages to swipe. */
export type FigureLayout =
  | Readonly<{ kind: 'slides' | 'seamless' | 'stack' }>
  | Readonly<{ kind: 'grid'; columns: 2 | 3; square: boolean }>

export type PostFigure = Readonly<{ caption: string }> &
  (
    | Readonly<{ kind: 'caption' }>
    /** A video of YouTube, by its id. */
    | Readonly<{ kind: 'video'; id: string }>
    | Readonly<{
        kind: 'pictures'
        sources: readonly string[]
        layout: FigureLayout
        /** In percent of the body. */
        width: number
        align: 'left' | 'center' | 'right'
      }>
  )

const LEAST_WIDTH = 20

const NAMED_WIDTHS: ReadonlyMap<string | undefined, number> = new Map([
  ['small', 50],
  ['medium', 75],
])

function widthOf(attrs: PostElement['attrs']): number {
  const percent = Number(attrs.get('data-width')) || (NAMED_WIDTHS.get(attrs.get('data-size')) ?? 100)
  return Math.min(100, Math.max(LEAST_WIDTH, percent))
}

function layoutOf(name: string | undefined, count: number): FigureLayout {
  switch (name) {
    case 'square':
      return { kind: 'grid', columns: count > 2 ? 3 : 2, square: true }
    case 'tile':
      return { kind: 'grid', columns: 2, square: false }
    case 'seamless':
      return { kind: 'seamless' }
    case 'slides':
      return { kind: count > 1 ? 'slides' : 'stack' }
    default:
      return { kind: 'stack' }
  }
}

/** The pictures anywhere below, in the order of the text. */
const picturesIn = (nodes: readonly PostNode[]): string[] =>
  nodes.flatMap(node => {
    if (typeof node === 'string') return []
    return node.tag === 'img' ? (node.attrs.get('src') ?? '') : picturesIn(node.children)
  })

/** What a figure of a post shows; null when that is nothing. */
export function postFigure({ attrs, children }: PostElement): PostFigure | null {
  const titled = children.find(child => typeof child !== 'string' && child.tag === 'figcaption')
  const caption = titled ? nodeText(titled).trim() : ''
  const video = attrs.get('data-yt')
  if (video) return { kind: 'video', id: video, caption }

  const sources = picturesIn(children).filter(Boolean)
  if (sources.length === 0) return caption ? { kind: 'caption', caption } : null
  const align = attrs.get('data-align')
  return {
    kind: 'pictures',
    caption,
    sources,
    layout: layoutOf(attrs.get('data-layout'), sources.length),
    width: widthOf(attrs),
    align: align === 'left' || align === 'right' ? align : 'center',
  }
}
