/** The sections of a channel in the creator center, with the path that each has below the channel's. */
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

/** Pages that belong to a section of another name. */
const SECTION_OF_PAGE: ReadonlyMap<string, CreatorSection> = new Map([
  ['', 'dashboard'],
  ['works', 'content'],
  ['posts', 'content'],
  ['upload', 'content'],
  ['audience', 'analytics'],
])

/** The sections to choose from on a page of the creator center; none outside a channel. */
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
