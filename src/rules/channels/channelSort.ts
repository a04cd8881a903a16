export type ChannelSort = 'FOLLOWERS' | 'NEWEST'

/** The order that the directory's address asks for. */
export const channelSort = (sort: unknown): ChannelSort => (sort === 'NEWEST' ? 'NEWEST' : 'FOLLOWERS')

export function channelSearchHref(sort: ChannelSort, search = ''): string {
  const query = new URLSearchParams({ sort })
  if (search) query.set('q', search)
  return `/channels?${query.toString()}`
}
