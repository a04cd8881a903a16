import type { ReactNode } from 'react'
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native'
import type { NoticeItem } from '@/contract/progressSync'
import { appLine, appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { theme, web } from '@/design/theme'
import { links } from '@/platform/links'
import { parsePostHtml, type PostElement, type PostNode } from '@/rules/channels/parsePostHtml'
import { openableLink } from '@/rules/channels/openableLink'
import { noticeHtmlFromText } from '@/rules/engagement/noticeText'

const BLOCKS: readonly string[] = [
  'p',
  'h1',
  'h2',
  'h3',
  'ul',
  'ol',
  'li',
  'blockquote',
  'hr',
  'img',
  'figure',
  'figcaption',
  'div',
]

const isBlock = (node: PostNode): node is PostElement => typeof node !== 'string' && BLOCKS.includes(node.tag)

/** What a notice says, in the simple markup of posts. */
export function NoticeBody({ notice: { html, body } }: { notice: Pick<NoticeItem, 'html' | 'body'> }) {
  return <View style={styles.body}>{blocksOf(parsePostHtml(html ?? noticeHtmlFromText(body)))}</View>
}

/** Words between blocks make a paragraph of their own. */
function blocksOf(nodes: readonly PostNode[], style: StyleProp<TextStyle> = styles.text): ReactNode[] {
  const blocks: ReactNode[] = []
  let line: PostNode[] = []
  const endLine = () => {
    const words = line
    line = []
    if (words.every(word => typeof word === 'string' && !word.trim())) return
    blocks.push(
      <Text key={blocks.length} style={style}>
        {words.map(wordOf)}
      </Text>,
    )
  }
  for (const node of nodes) {
    if (!isBlock(node)) line.push(node)
    else {
      endLine()
      blocks.push(<Block key={blocks.length} element={node} />)
    }
  }
  endLine()
  return blocks
}

function Block({ element: { tag, attrs, children } }: { element: PostElement }) {
  if (tag === 'hr') return <View style={styles.rule} />
  if (tag === 'img') return <Artwork uri={attrs.get('src') ?? null} style={styles.picture} />
  if (tag === 'ul' || tag === 'ol') {
    const items = children.filter(isBlock)
    return (
      <View style={styles.list}>
        {items.map((item, index) => (
          <View key={index} style={styles.item}>
            <Text style={styles.text}>{tag === 'ol' ? `${index + 1}.` : '•'}</Text>
            <View style={styles.words}>{blocksOf(item.children)}</View>
          </View>
        ))}
      </View>
    )
  }
  if (tag.startsWith('h')) return <View accessibilityRole="header">{blocksOf(children, styles.heading)}</View>
  return <View style={[styles.block, tag === 'blockquote' && styles.quote]}>{blocksOf(children)}</View>
}

function wordOf(node: PostNode, index: number): ReactNode {
  if (typeof node === 'string') return node
  const { tag, attrs, children } = node
  if (tag === 'br') return '\n'
  const words = children.map(wordOf)
  const address = tag === 'a' ? openableLink(attrs.get('href') ?? '') : null
  if (address) {
    return (
      <Text
        key={index}
        accessibilityRole="link"
        style={styles.link}
        onPress={() => void links.open(address).catch(() => {})}
      >
        {words}
      </Text>
    )
  }
  const style =
    tag === 'b' || tag === 'strong' ? styles.strong : (tag === 'i' || tag === 'em') && styles.slanted
  return (
    <Text key={index} style={style}>
      {words}
    </Text>
  )
}

const styles = StyleSheet.create({
  body: { gap: theme.space[12] },
  block: { gap: theme.space[8] },
  text: { ...appText.body, color: web.text1 },
  heading: { ...appText.title, color: web.text1 },
  strong: { fontWeight: '700' },
  slanted: { fontStyle: 'italic' },
  link: { textDecorationLine: 'underline' },
  rule: { height: appLine.width, backgroundColor: appLine.color },
  quote: { paddingLeft: theme.space[12], borderLeftWidth: 2, borderLeftColor: appLine.color },
  list: { gap: theme.space[6] },
  item: { flexDirection: 'row', gap: theme.space[8] },
  words: { flex: 1, gap: theme.space[6] },
  picture: { width: '100%', aspectRatio: 16 / 9, borderRadius: theme.radius.md },
})
