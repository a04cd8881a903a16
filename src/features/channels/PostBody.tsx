import { useState } from 'react'
import { StyleSheet, Text, View, type TextStyle } from 'react-native'
import { theme, web } from '@/design/theme'
import { links } from '@/platform/links'
import { openableLink } from '@/rules/channels/openableLink'
import { parsePostHtml, type PostNode } from '@/rules/channels/parsePostHtml'
import { postBlocks, type PostBlock } from '@/rules/channels/postBlocks'
import type { PostPicture } from '@/rules/channels/parsePostFigure'
import { BodyImage } from './parts/post/BodyImage'
import { Figure } from './parts/post/Figure'
import { Lightbox, type OpenPicturesHandler } from './parts/post/Lightbox'
import type { PostCopy } from './usePostCopy'

interface PostBodyProps {
  /** HTML of a post or notice, with the few tags that `parsePostHtml` accepts. */
  html: string
  copy: PostCopy
}

export function PostBody({ html, copy }: PostBodyProps) {
  const blocks = postBlocks(parsePostHtml(html))
  const [lightbox, setLightbox] = useState<{ pictures: readonly PostPicture[]; index: number } | null>(null)
  return (
    <View>
      <Blocks blocks={blocks} copy={copy} onOpen={(pictures, index) => setLightbox({ pictures, index })} />
      {lightbox && <Lightbox {...lightbox} copy={copy} onClose={() => setLightbox(null)} />}
    </View>
  )
}

interface BlocksProps {
  blocks: readonly PostBlock[]
  quoted?: boolean
  /** Number of quotes and lists around the blocks. */
  depth?: number
  /**
   * True for blocks beside the bullet or number of a list item. A deeply nested list in this place starts
   * further left, to save width.
   */
  besideMarker?: boolean
  copy: PostCopy
  onOpen: OpenPicturesHandler
}

const Blocks = ({ blocks, ...rest }: BlocksProps) => (
  <View style={styles.blocks}>
    {blocks.map((block, index) => (
      <Block key={index} block={block} {...rest} />
    ))}
  </View>
)

function Block({
  block,
  quoted = false,
  depth = 0,
  besideMarker = false,
  copy,
  onOpen,
}: Omit<BlocksProps, 'blocks'> & { block: PostBlock }) {
  // Deeply nested quotes and lists are not indented further, because phones have no room for it.
  const isDeep = depth >= MAX_INDENT_DEPTH
  const innerProps = { depth: depth + 1, copy, onOpen }
  const textStyle = [styles.text, quoted && styles.quotedText]
  switch (block.kind) {
    case 'paragraph':
      return (
        <View style={styles.paragraph}>
          {block.pieces.map((piece, index) =>
            piece.kind === 'words' ? (
              <Text key={index} style={textStyle}>
                <Inline nodes={piece.nodes} />
              </Text>
            ) : (
              <BodyImage key={index} {...piece.picture} onPress={() => onOpen([piece.picture], 0)} />
            ),
          )}
        </View>
      )
    case 'heading':
      return (
        <Text accessibilityRole="header" style={block.level === 2 ? styles.heading2 : styles.heading3}>
          <Inline nodes={block.nodes} />
        </Text>
      )
    case 'quote':
      // A deep quote isn't indented, so its blocks are still beside the marker of the list item around it.
      return (
        <View style={!isDeep && styles.quote}>
          <Blocks blocks={block.blocks} quoted besideMarker={isDeep && besideMarker} {...innerProps} />
        </View>
      )
    case 'list':
      return (
        <View style={[styles.list, isDeep && besideMarker && styles.withoutItemIndent]}>
          {block.items.map(({ mark, blocks }, index) => (
            <View key={index} style={styles.item}>
              <Text style={[textStyle, styles.mark]}>{mark}</Text>
              <View style={styles.words}>
                <Blocks blocks={blocks} quoted={quoted} besideMarker {...innerProps} />
              </View>
            </View>
          ))}
        </View>
      )
    case 'figure':
      return <Figure figure={block.figure} copy={copy} onOpen={onOpen} />
    case 'rule':
      return <View style={styles.rule} />
  }
}

const TAG_STYLES: ReadonlyMap<string, TextStyle> = new Map<string, TextStyle>([
  ['b', { fontWeight: '700' }],
  ['strong', { fontWeight: '700' }],
  ['i', { fontStyle: 'italic' }],
  ['em', { fontStyle: 'italic' }],
  ['u', { textDecorationLine: 'underline' }],
  ['s', { textDecorationLine: 'line-through' }],
  ['a', { color: web.brandText, textDecorationLine: 'underline' }],
])

const Inline = ({ nodes }: { nodes: readonly PostNode[] }) =>
  nodes.map((node, index) => {
    if (typeof node === 'string') return node
    if (node.tag === 'br') return '\n'
    // `Block` shows pictures that are directly in a paragraph. Those in a link or heading are left out.
    if (node.tag === 'img') return null
    const url = node.tag === 'a' ? openableLink(node.attrs.get('href')) : null
    const link = url && {
      accessibilityRole: 'link' as const,
      onPress: () => void links.open(url).catch(() => {}), // does nothing if no app can open the link
    }
    return (
      <Text key={index} style={TAG_STYLES.get(node.tag)} {...link}>
        <Inline nodes={node.children} />
      </Text>
    )
  })

const GAP = theme.space[20]

const MAX_INDENT_DEPTH = 2

const fontSizeStyle = (size: 18 | 20 | 24, line: number) => ({
  fontSize: theme.fontSize[size],
  lineHeight: line * theme.fontSize[size],
})

const heading = {
  color: web.text1,
  fontWeight: '700',
  marginTop: theme.space[16],
  marginBottom: -theme.space[8],
} as const

const styles = StyleSheet.create({
  blocks: { gap: GAP },
  paragraph: { gap: theme.space[12] },
  text: { ...fontSizeStyle(18, 1.85), color: web.text1, fontWeight: '400' },
  quotedText: { color: web.text2 },
  heading2: { ...fontSizeStyle(24, 1.5), ...heading },
  heading3: { ...fontSizeStyle(20, 1.5), ...heading },
  quote: {
    paddingLeft: theme.space[16],
    borderLeftWidth: 3,
    borderLeftColor: web.brand,
  },
  list: { gap: theme.space[8] },
  /** Removes the indentation of the surrounding list item, so that a deeply nested list has enough width. */
  withoutItemIndent: { marginLeft: -(theme.space[20] + theme.space[10]) },
  item: { flexDirection: 'row', gap: theme.space[10] },
  /** Wide enough for two-digit numbers, so that all items align. */
  mark: { minWidth: theme.space[20] },
  words: { flex: 1 },
  rule: {
    alignSelf: 'center',
    width: 96,
    height: StyleSheet.hairlineWidth,
    marginVertical: theme.space[16],
    backgroundColor: web.text3,
  },
})
