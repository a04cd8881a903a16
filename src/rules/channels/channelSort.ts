export type ChannelSort = 'FOLLOWERS' | 'NEWEST'

/** Reads the order from the `sort` parameter of the directory's address. */
export const channelSort = (sort: unknown): ChannelSort => (sort === 'NEWEST' ? 'NEWEST' : 'FOLLOWERS')

export function channelSearchHref(sort: ChannelSort, search = ''): string {
  const query = new URLSearchParams({ sort })
  if (search) query.set('q', search)
  return `/channels?${query.toString()}`
}
