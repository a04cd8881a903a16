import { nodeText, type PostElement, type PostNode } from './parsePostHtml'

/** A picture with its alternative text, which may be empty. */
export type PostPicture = Readonly<{ src: string; alt: string }>

/** How the pictures of a figure are arranged: below each other, side by side, or as slides to swipe. */
export type FigureLayout =
  | Readonly<{ kind: 'slides' | 'seamless' | 'stack' }>
  | Readonly<{ kind: 'grid'; columns: 2 | 3; square: boolean }>

export type PostFigure = Readonly<{ caption: string }> &
  (
    | Readonly<{ kind: 'caption' }>
    /** A YouTube video, by its id. */
    | Readonly<{ kind: 'video'; id: string }>
    | Readonly<{
        kind: 'pictures'
        pictures: readonly PostPicture[]
        layout: FigureLayout
        /** In percent of the body's width. */
        width: number
        align: 'left' | 'center' | 'right'
      }>
  )

const MIN_WIDTH_PERCENT = 20

const NAMED_WIDTHS: ReadonlyMap<string | undefined, number> = new Map([
  ['small', 50],
  ['medium', 75],
])

function widthOf(attrs: PostElement['attrs']): number {
  const percent = Number(attrs.get('data-width')) || (NAMED_WIDTHS.get(attrs.get('data-size')) ?? 100)
  return Math.min(100, Math.max(MIN_WIDTH_PERCENT, percent))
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

/** Returns the picture of an `img` element. Null for other nodes, and for a picture without a URL. */
export function parsePostPicture(node: PostNode): PostPicture | null {
  if (typeof node === 'string' || node.tag !== 'img') return null
  const src = node.attrs.get('src')
  return src ? { src, alt: node.attrs.get('alt')?.trim() ?? '' } : null
}

/** All pictures inside the nodes, in the order of the text. */
const picturesIn = (nodes: readonly PostNode[]): PostPicture[] =>
  nodes.flatMap(node => {
    if (typeof node === 'string') return []
    return parsePostPicture(node) ?? picturesIn(node.children)
  })

/** Returns what a figure of a post shows, or null when it is empty. */
export function parsePostFigure({ attrs, children }: PostElement): PostFigure | null {
  const figcaption = children.find(child => typeof child !== 'string' && child.tag === 'figcaption')
  const caption = figcaption ? nodeText(figcaption).trim() : ''
  const video = attrs.get('data-yt')
  if (video) return { kind: 'video', id: video, caption }

  const pictures = picturesIn(children)
  if (pictures.length === 0) return caption ? { kind: 'caption', caption } : null
  const align = attrs.get('data-align')
  return {
    kind: 'pictures',
    caption,
    pictures,
    layout: layoutOf(attrs.get('data-layout'), pictures.length),
    width: widthOf(attrs),
    align: align === 'left' || align === 'right' ? align : 'center',
  }
}
