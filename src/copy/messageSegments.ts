/** A plural block of a text: the name of its count, and a text for each selector such as `one` or `=0`. */
export type PluralBlock = Readonly<{ name: string; branches: Readonly<Record<string, string>> }>

const BLOCK_START = /\{([A-Za-z][A-Za-z0-9_]*),\s*plural,/
const BRANCH_START = /\s*(=[0-9]+|[a-z]+)\s*\{/y
const BLOCK_END = /\s*\}/y

/** Matches a sticky pattern exactly at `at`. Returns the first group and the end of the match. */
function readAt(pattern: RegExp, text: string, at: number) {
  pattern.lastIndex = at
  const match = pattern.exec(text)
  return match && { word: match[1] ?? '', end: pattern.lastIndex }
}

/** Returns the position of the brace that closes a block whose content starts at `from`, or -1. */
function closingBrace(text: string, from: number): number {
  let depth = 1
  for (let at = from; at < text.length; at++) {
    if (text[at] === '{') depth++
    else if (text[at] === '}' && --depth === 0) return at
  }
  return -1
}

/**
 * Reads the branches of a plural block. Returns null if the block is malformed, nests another one or has no
 * branch `other`.
 */
function readBranches(text: string, from: number) {
  const branches: Record<string, string> = {}
  let at = from
  for (;;) {
    const branch = readAt(BRANCH_START, text, at)
    if (!branch) break
    const end = closingBrace(text, branch.end)
    if (end < 0) return null
    const wording = text.slice(branch.end, end)
    if (Object.hasOwn(branches, branch.word) || BLOCK_START.test(wording)) return null
    branches[branch.word] = wording
    at = end + 1
  }
  const end = readAt(BLOCK_END, text, at)?.end
  return end !== undefined && Object.hasOwn(branches, 'other') ? { branches, end } : null
}

/** Splits a text into plain texts and plural blocks. Returns null if a block is malformed. */
export function messageSegments(text: string): readonly (string | PluralBlock)[] | null {
  const segments: (string | PluralBlock)[] = []
  let rest = text
  for (;;) {
    const start = BLOCK_START.exec(rest)
    const plain = start ? rest.slice(0, start.index) : rest
    if (plain) segments.push(plain)
    if (!start) return segments
    const block = readBranches(rest, start.index + start[0].length)
    if (!block) return null
    segments.push({ name: start[1] ?? '', branches: block.branches })
    rest = rest.slice(block.end)
  }
}
