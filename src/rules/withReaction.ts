import { recordOf } from './recordOf'

type Reaction = Readonly<{ liked: boolean; likeCount: number }> | Readonly<{ myReport: { status: 'OPEN' } }>

/**
 * Updates the likes or the viewer's report of one post or comment in cached data, which may be a record, a
 * list or a page of records.
 */
export function withReaction(data: unknown, id: string, reaction: Reaction): unknown {
  if (Array.isArray(data)) return data.map((item: unknown) => withReaction(item, id, reaction))
  const record = recordOf(data)
  if (record?.id === id) return { ...record, ...reaction }
  return Array.isArray(record?.items) ? { ...record, items: withReaction(record.items, id, reaction) } : data
}
