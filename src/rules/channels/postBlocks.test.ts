import { nodeText, parsePostHtml } from './parsePostHtml'
import { postBlocks, type PostBlock } from './postBlocks'

/** Blocks as short text: `p[…]`, `h2[…]`, `quote(…)`, `list(1. …)`. */
const shown = (blocks: readonly PostBlock[]): string => blocks.map(one).join(' ')

function one(block: PostBlock): string {
  switch (block.kind) {
    case 'paragraph':
      return `p[${block.pieces.map(piece => (piece.kind === 'words' ? piece.nodes.map(nodeText).join('') : `<${piece.picture.src}|${piece.picture.alt}>`)).join('')}]`
    case 'heading':
      return `h${block.level}[${block.nodes.map(nodeText).join('')}]`
    case 'quote':
      return `quote(${shown(block.blocks)})`
    case 'list':
      return `list(${block.items.map(({ mark, blocks }) => `${mark} ${shown(blocks)}`).join(' ')})`
    case 'figure':
      return JSON.stringify(block.figure)
    case 'rule':
      return 'rule'
  }
}

const blocksOf = (html: string) => shown(postBlocks(parsePostHtml(html)))

test.each([
  ['', ''],
  [' <p>a</p>\n <p> </p> ', 'p[a]'],
  ['one<br>two <b>three</b><h4>four</h4>five', 'p[one\ntwo three] p[four] p[five]'],
  ['<h2>a</h2><h3><i>b</i></h3><h2> </h2>', 'h2[a] h3[b]'],
  ['<p>a<img src=1.png alt=One>b<img src="2.png"></p>', 'p[a<1.png|One>b<2.png|>]'],
  ['<p><img></p><p><a href=x><img src=1.png></a></p>', ''],
  ['<hr><hr data-paywall><hr data-paywall="no">', 'rule'],
  ['<ol>x<li>a</li>y<li><p>b</p><ul><li>c</ul></ol>', 'list(1. p[a] 2. p[b] list(• p[c]))'],
  ['<blockquote><div><p>a</p></div></blockquote>', 'quote(p[a])'],
  ['<p>a<span>b</span></p><span>c</span><li>d</li>', 'p[ab] p[c] p[d]'],
])('splits "%s" into the blocks "%s"', (html, blocks) => {
  expect(blocksOf(html)).toBe(blocks)
})

const figure = (attributes: string, pictures: number) => {
  const html = `<figure ${attributes}>${'<p><img src=a alt=" One "></p><img>'.repeat(pictures)}<figcaption> b<br><i>c</i> </figcaption></figure>`
  const [block] = postBlocks(parsePostHtml(html))
  return block?.kind === 'figure' ? block.figure : null
}

test.each([
  ['data-width=10', { width: 20 }],
  ['data-width=-5 data-align=left', { width: 20, align: 'left' }],
  ['data-width=33.5 data-size=small', { width: 33.5, align: 'center' }],
  ['data-width=0 data-size=medium', { width: 75 }],
  ['data-width=wide data-size=large', { width: 100 }],
  ['data-width=150 data-layout=constructor', { width: 100, layout: { kind: 'stack' } }],
])('reads a figure with %s as %j', (attributes, expected) => {
  expect(figure(attributes, 1)).toMatchObject({
    kind: 'pictures',
    caption: 'b\nc',
    pictures: [{ src: 'a', alt: 'One' }],
    ...expected,
  })
})

test('shows a figure as a grid, a stack, slides, a video or only its caption', () => {
  const layouts = [1, 2, 3].map(count => {
    const found = figure('data-layout=square', count)
    return found?.kind === 'pictures' && found.layout
  })
  expect(layouts).toEqual([2, 2, 3].map(columns => ({ kind: 'grid', columns, square: true })))
  expect(figure('data-layout=slides', 1)).toMatchObject({ layout: { kind: 'stack' } })
  expect(figure('data-layout=slides', 2)).toMatchObject({ layout: { kind: 'slides' } })
  expect(figure('data-yt=abc data-width=20', 2)).toEqual({ kind: 'video', id: 'abc', caption: 'b\nc' })
  expect(figure('', 0)).toEqual({ kind: 'caption', caption: 'b\nc' })
})
