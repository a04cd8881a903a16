export type ChannelSort = 'FOLLOWERS' | 'NEWEST'

/** Returns the order for the `sort` parameter in the URL of the channel directory. */
export const channelSort = (sort: unknown): ChannelSort => (sort === 'NEWEST' ? 'NEWEST' : 'FOLLOWERS')

export function channelSearchHref(sort: ChannelSort, search = ''): string {
  const query = new URLSearchParams({ sort })
  if (search) query.set('q', search)
  return `/channels?${query.toString()}`
}
