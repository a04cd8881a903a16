import { measureCpuMs } from '../fixtures/measureCpuMs'
import { parsePostHtml, type PostNode } from './parsePostHtml'

/** The tree as text: elements with their attributes and, in parentheses, their children. */
const shown = (nodes: readonly PostNode[]): string =>
  nodes
    .map(node => {
      if (typeof node === 'string') return JSON.stringify(node)
      const attrs = [...node.attrs].map(([name, value]) => ` ${name}=${value}`).join('')
      return `${node.tag}${attrs}(${shown(node.children)})`
    })
    .join(' ')

test.each([
  ['<P Class=x>Hi<BR/>you</P>', 'p class=x("Hi" br() "you")'],
  ['<b>a<p>b</b>c</p>d', 'b("a" p("b")) "c" "d"'],
  ['a<!-- <b> -->c', '"a" "c"'],
  ['a<!-- <b>c', '"a<!-- " b("c")'],
  ['1 < 2 <3> <p_x> <!doctype html> <i', '"1 < 2 <3> <p_x> <!doctype html> <i"'],
  ['</constructor><constructor>x', 'constructor("x")'],
  [`<a href="/?a=1&amp;b=2" title='"' HREF=x/>`, `a href=x title="()`],
  ['<hr data-paywall><img src=a.png alt="">', 'hr data-paywall=() img src=a.png alt=()'],
  ['&AMP;&#39;&#x1F600;&nbsp;&lt', '"&\'😀\u00a0&lt"'],
  ['&constructor;&#x110000;&#xd800;', '"&constructor;\ufffd\ufffd"'],
])('parses %s as %s', (html, tree) => {
  expect(shown(parsePostHtml(html))).toBe(tree)
})

test.each(['<!--', '<b>', '<b></i>', '<a a="', '<a a=\'b" ', '&a', '`', '-->'])(
  'parses a long body of %j in under 1.5 seconds',
  piece => {
    expect(measureCpuMs(() => parsePostHtml(piece.repeat(200_000 / piece.length)))).toBeLessThan(1500)
  },
)

/** Returns how many nested elements contain the last text. */
function depthOf(nodes: readonly PostNode[]): number {
  const last = nodes.at(-1)
  return typeof last === 'object' ? 1 + depthOf(last.children) : 0
}

test('limits the nesting of elements, and still applies closing tags correctly beyond the limit', () => {
  expect(depthOf(parsePostHtml('<i>'.repeat(10_000)))).toBeLessThan(100)
  expect(depthOf(parsePostHtml(`${'<i>'.repeat(100)}${'</i>'.repeat(60)}x`))).toBe(40)
})
