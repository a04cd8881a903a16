/**
 * The sections of a channel in the creator center. A section's path is the channel's path followed by
 * `suffix`.
 */
const SECTIONS = [
  { key: 'dashboard', suffix: '' },
  { key: 'content', suffix: '/content' },
  { key: 'community', suffix: '/community' },
  { key: 'languages', suffix: '/languages' },
  { key: 'analytics', suffix: '/audience' },
  { key: 'monetization', suffix: '/monetization' },
  { key: 'settings', suffix: '/settings' },
] as const
type CreatorSection = (typeof SECTIONS)[number]['key']

/** The section to which a page belongs. Pages that are missing here have the same name as their section. */
const SECTION_OF_PAGE: ReadonlyMap<string, CreatorSection> = new Map([
  ['', 'dashboard'],
  ['works', 'content'],
  ['posts', 'content'],
  ['upload', 'content'],
  ['audience', 'analytics'],
])

/** Returns the sections to choose from on a page of the creator center. There are none outside a channel. */
export function creatorSections(location: string, locale: string) {
  const [path = ''] = location.split(/[?#]/, 1)
  const [, channelId, page = ''] = /\/creator-center\/([\w-]+)(?:\/([^/]*))?/.exec(path) ?? []
  if (channelId === undefined) return []
  const current = SECTION_OF_PAGE.get(page) ?? page
  return SECTIONS.map(({ key, suffix }) => ({
    key,
    path: `/${locale}/creator-center/${channelId}${suffix}`,
    selected: key === current,
  }))
}
