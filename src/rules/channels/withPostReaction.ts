import { recordOf } from '../recordOf'

type Reaction = Readonly<{ liked: boolean; likeCount: number }>

/** A post, or a list of posts, with the likes of one of them as they are now. */
export function withPostReaction(data: unknown, id: string, reaction: Reaction): unknown {
  if (Array.isArray(data)) return data.map((item: unknown) => withPostReaction(item, id, reaction))
  const record = recordOf(data)
  if (record?.id === id) return { ...record, ...reaction }
  return Array.isArray(record?.items)
    ? { ...record, items: withPostReaction(record.items, id, reaction) }
    : data
}
