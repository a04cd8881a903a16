import { recordOf } from './recordOf'

type Reaction = Readonly<{ liked: boolean; likeCount: number }> | Readonly<{ myReport: { status: 'OPEN' } }>

/** A post or a comment, or a list of them, with the likes of one of them, or the viewer's report of it, as they are now. */
export function withReaction(data: unknown, id: string, reaction: Reaction): unknown {
  if (Array.isArray(data)) return data.map((item: unknown) => withReaction(item, id, reaction))
  const record = recordOf(data)
  if (record?.id === id) return { ...record, ...reaction }
  return Array.isArray(record?.items) ? { ...record, items: withReaction(record.items, id, reaction) } : data
}
