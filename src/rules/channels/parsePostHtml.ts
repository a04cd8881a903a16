/** A text or an element. Names of elements and attributes are in lower case. */
export type PostNode = string | PostElement

export interface PostElement {
  readonly tag: string
  readonly attrs: ReadonlyMap<string, string>
  readonly children: readonly PostNode[]
}

interface OpenElement extends PostElement {
  readonly children: PostNode[]
}

/**
 * Matches the start of a comment, or a whole tag. The groups capture the tag's leading slash, name,
 * attributes and closing slash.
 */
const TOKEN = /<!--|<(\/?)([a-z][a-z0-9]*)\b([^<>]*?)(\/?)>/gi

const ATTRIBUTE = /([a-z][a-z0-9-]*)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'>]+)))?/gi

const REFERENCE = /&(?:#x([0-9a-f]+)|#(\d+)|([a-z]+));/gi

const CHARACTERS: ReadonlyMap<string, string> = new Map([
  ['amp', '&'],
  ['lt', '<'],
  ['gt', '>'],
  ['quot', '"'],
  ['nbsp', '\u00a0'],
])

/** Elements that never have children. */
const VOID_TAGS: ReadonlySet<string> = new Set(['br', 'hr', 'img'])

/** Maximum nesting, as a phone can't draw thousands of nested views. Deeper elements become siblings. */
const MAX_DEPTH = 64

const isCharacter = (code: number) => code <= 0x10ffff && (code < 0xd800 || code > 0xdfff)

const characterOf = (code: number) => (isCharacter(code) ? String.fromCodePoint(code) : '\ufffd')

const decodeText = (text: string) =>
  text.replace(REFERENCE, (reference: string, hex?: string, decimal?: string, name = '') => {
    if (hex) return characterOf(parseInt(hex, 16))
    return decimal ? characterOf(Number(decimal)) : (CHARACTERS.get(name.toLowerCase()) ?? reference)
  })

/**
 * Parses the attributes in a tag. An attribute without a value gets an empty text. If an attribute is
 * repeated, its last value counts.
 */
export function attributes(text: string): ReadonlyMap<string, string> {
  const attrs = new Map<string, string>()
  for (const [, name = '', double, single, bare] of text.matchAll(ATTRIBUTE)) {
    attrs.set(name.toLowerCase(), decodeText(double ?? single ?? bare ?? ''))
  }
  return attrs
}

/**
 * Keeps track of the open elements. `counts` has the number of open elements for each tag name, so that
 * `leave` can ignore a closing tag without an opening one.
 */
function createNesting() {
  const top: PostNode[] = []
  const openElements: OpenElement[] = []
  const counts = new Map<string, number>()
  const changeCount = (tag: string, change: number) => counts.set(tag, (counts.get(tag) ?? 0) + change)

  return {
    top,
    /** Adds the node to the innermost open element, but not below `MAX_DEPTH`. */
    add(node: PostNode): void {
      const parent = openElements[Math.min(openElements.length, MAX_DEPTH) - 1]
      const siblings = parent ? parent.children : top
      siblings.push(node)
    },

    enter(element: OpenElement): void {
      openElements.push(element)
      changeCount(element.tag, 1)
    },

    /** Closes the innermost element of that name with all that was opened inside it. */
    leave(tag: string): void {
      if (!counts.get(tag)) return
      for (let closedElement = openElements.pop(); closedElement; closedElement = openElements.pop()) {
        changeCount(closedElement.tag, -1)
        if (closedElement.tag === tag) return
      }
    },
  }
}

/** Parses the body of a post or notice. Anything that isn't valid markup stays text. */
export function parsePostHtml(html: string): PostNode[] {
  const nesting = createNesting()
  const token = new RegExp(TOKEN) // a copy, because the loop changes `token.lastIndex`
  const lastCommentEnd = html.lastIndexOf('-->')
  let textStart = 0
  /** Adds the text up to `end`. The next text starts at `nextStart`, after the markup between them. */
  function addText(end: number, nextStart: number) {
    if (end > textStart) nesting.add(decodeText(html.slice(textStart, end)))
    textStart = nextStart
  }

  for (let match = token.exec(html); match; match = token.exec(html)) {
    const [markup, slash, name = '', attributeText = '', selfClosing] = match
    if (markup === '<!--') {
      if (lastCommentEnd < token.lastIndex) continue // the comment never ends, so it is text
      token.lastIndex = html.indexOf('-->', token.lastIndex) + '-->'.length
      addText(match.index, token.lastIndex)
      continue
    }
    addText(match.index, token.lastIndex)
    const tag = name.toLowerCase()
    if (slash) {
      nesting.leave(tag)
      continue
    }
    const element: OpenElement = { tag, attrs: attributes(attributeText), children: [] }
    nesting.add(element)
    if (!selfClosing && !VOID_TAGS.has(tag)) nesting.enter(element)
  }
  addText(html.length, html.length)
  return nesting.top
}

/** Returns the text of a node without its formatting. */
export function nodeText(node: PostNode): string {
  if (typeof node === 'string') return node
  return node.tag === 'br' ? '\n' : node.children.map(nodeText).join('')
}
