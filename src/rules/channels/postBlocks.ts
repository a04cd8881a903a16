import { nodeText, type PostElement, type PostNode } from './parsePostHtml'
import { parsePostFigure, parsePostPicture, type PostFigure, type PostPicture } from './parsePostFigure'

/** A part of a paragraph: text or a picture. */
type ParagraphPiece =
  | Readonly<{ kind: 'words'; nodes: readonly PostNode[] }>
  | Readonly<{ kind: 'picture'; picture: PostPicture }>

export type PostBlock =
  | Readonly<{ kind: 'paragraph'; pieces: readonly ParagraphPiece[] }>
  | Readonly<{ kind: 'heading'; level: 2 | 3; nodes: readonly PostNode[] }>
  | Readonly<{ kind: 'quote'; blocks: readonly PostBlock[] }>
  | Readonly<{ kind: 'rule' }>
  | Readonly<{ kind: 'list'; items: readonly Readonly<{ mark: string; blocks: readonly PostBlock[] }>[] }>
  | Readonly<{ kind: 'figure'; figure: PostFigure }>

const INLINE: ReadonlySet<string> = new Set(['b', 'strong', 'i', 'em', 'u', 's', 'a', 'br', 'img'])

const isBlank = (nodes: readonly PostNode[]) => nodes.every(node => nodeText(node).trim() === '')

/** Returns an empty list when there is nothing to show. */
function paragraph(nodes: readonly PostNode[]): PostBlock[] {
  const pieces: ParagraphPiece[] = []
  let words: PostNode[] = []
  function endWords() {
    if (!isBlank(words)) pieces.push({ kind: 'words', nodes: words })
    words = []
  }
  for (const node of nodes) {
    const picture = parsePostPicture(node)
    if (!picture) words.push(node)
    else {
      endWords()
      pieces.push({ kind: 'picture', picture })
    }
  }
  endWords()
  return pieces.length > 0 ? [{ kind: 'paragraph', pieces }] : []
}

function list({ tag, children }: PostElement): PostBlock {
  const items = children.filter(
    (child): child is PostElement => typeof child !== 'string' && child.tag === 'li',
  )
  return {
    kind: 'list',
    items: items.map((item, index) => ({
      mark: tag === 'ol' ? `${index + 1}.` : '•',
      blocks: postBlocks(item.children),
    })),
  }
}

function blocksOf(element: PostElement): PostBlock[] {
  const { tag, attrs, children } = element
  switch (tag) {
    case 'p':
      return paragraph(children)
    case 'h2':
    case 'h3':
      return isBlank(children) ? [] : [{ kind: 'heading', level: tag === 'h2' ? 2 : 3, nodes: children }]
    case 'blockquote':
      return [{ kind: 'quote', blocks: postBlocks(children) }]
    case 'hr':
      // A rule with `data-paywall` marks where the paid part starts, and is not shown.
      return attrs.has('data-paywall') ? [] : [{ kind: 'rule' }]
    case 'ul':
    case 'ol':
      return [list(element)]
    case 'figure': {
      const figure = parsePostFigure(element)
      return figure ? [{ kind: 'figure', figure }] : []
    }
    default:
      return postBlocks(children)
  }
}

/** Splits the body of a post into blocks. Text outside any block becomes a paragraph. */
export function postBlocks(nodes: readonly PostNode[]): PostBlock[] {
  const blocks: PostBlock[] = []
  let inlineNodes: PostNode[] = []
  for (const node of nodes) {
    if (typeof node === 'string' || INLINE.has(node.tag)) inlineNodes.push(node)
    else {
      blocks.push(...paragraph(inlineNodes), ...blocksOf(node))
      inlineNodes = []
    }
  }
  return [...blocks, ...paragraph(inlineNodes)]
}
