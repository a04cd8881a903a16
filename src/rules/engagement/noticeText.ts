import { escapeHtml } from '../channels/escapeHtml'

/** Converts plain text to HTML, with a new paragraph after each blank line. */
export const noticeHtmlFromText = (text: string): string =>
  text
    .replace(/\r\n?/g, '\n')
    .split(/\n[ \t]*\n/)
    .map(paragraph => paragraph.trim())
    .filter(Boolean)
    .map(paragraph => `<p>${escapeHtml(paragraph).replaceAll('\n', '<br>')}</p>`)
    .join('')

const HORIZONTAL_RULE = '———'

/** The ampersand is last, otherwise `&amp;lt;` would be decoded twice. */
const CHARACTER_REFERENCES = [
  [/&lt;/g, '<'],
  [/&gt;/g, '>'],
  [/&quot;/g, '"'],
  [/&#39;|&#x27;/g, "'"],
  [/&nbsp;/g, ' '],
  [/&amp;/g, '&'],
] as const

const decodeReferences = (text: string) =>
  CHARACTER_REFERENCES.reduce((plain, [reference, character]) => plain.replace(reference, character), text)

const withoutTags = (html: string) => html.replace(/<[^<>]*>/g, '')

const LINK = /<a(?=\s[^<>]*>)(?:[^<>]*\s)href="([^"<>]*)"[^<>]*>([^]*?)<\/a>/g

function withLinkAddresses(html: string): string {
  const lastLinkEnd = html.lastIndexOf('</a>') + '</a>'.length
  const links = html.slice(0, lastLinkEnd).replace(LINK, (_, address: string, label: string) => {
    const name = decodeReferences(withoutTags(label)).trim()
    return name && name !== decodeReferences(address) ? `${label} (${address})` : address
  })
  return links + html.slice(lastLinkEnd)
}

function withListMarks(html: string): string {
  // For each open list, the number of its last item, or null if it has bullets.
  const lists: (number | null)[] = []
  const nextItemMark = () => {
    const lastNumber = lists.pop()
    if (lastNumber === undefined) return '• '
    lists.push(lastNumber === null ? null : lastNumber + 1)
    return lastNumber === null ? '• ' : `${lastNumber + 1}. `
  }
  return html.replace(/<(\/?)(ul|ol|li)>/g, (tag, slash: string, name: string) => {
    if (name === 'li') return slash ? tag : `\n${nextItemMark()}`
    if (slash) lists.pop()
    else lists.push(name === 'ol' ? 0 : null)
    return '\n\n'
  })
}

/** Returns a notice's HTML as plain text, with the URL after each link. */
export function noticePlainText(html: string): string {
  const lines = withListMarks(
    withLinkAddresses(html).replaceAll('<br>', '\n').replaceAll('<hr>', `\n\n${HORIZONTAL_RULE}\n\n`),
  ).replace(/<\/?(?:p|h2|h3|blockquote)>/g, '\n\n')
  return decodeReferences(withoutTags(lines))
    .split('\n')
    .map(line => line.replace(/[ \t]+/g, ' ').trim())
    .join('\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim()
}

/** False for a text that has only horizontal rules. */
export const noticeHasText = (text: string): boolean => text.replaceAll(HORIZONTAL_RULE, '').trim() !== ''
