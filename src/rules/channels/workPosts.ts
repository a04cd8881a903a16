import type { PublicChannelPost, PublicChannelPostPage } from '@/contract/posts'
import type { WorkDetail } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import { contentTerm } from '../episodes/episodeNames'
import type { PostCopy } from './postCopy'

type Attached = Pick<PublicChannelPost, 'episodeId' | 'position' | 'createdAt'>

/**
 * Returns the posts of an episode: first those without a `position`, newest first, then the others by
 * `position`.
 */
export const episodePostsOf = <Post extends Attached>(posts: readonly Post[], episodeId: string): Post[] =>
  posts
    .filter(post => post.episodeId === episodeId)
    .sort(
      (a, b) =>
        (a.position ?? 0) - (b.position ?? 0) || (a.position ? 0 : b.createdAt.localeCompare(a.createdAt)),
    )

type Placed = Pick<PublicChannelPost, 'episodeId' | 'episodeNumber'>
type Titled = Readonly<{ id: string; title: string }>
type Episodes = Readonly<{
  episodes: readonly (Titled & Pick<WorkDetail['episodes'][number], 'number'>)[]
  specials?: readonly Titled[]
}>

/**
 * Returns the label of the part of a work that a post is about, such as "Episode 4". The label is empty when
 * the post has no episode number and the work doesn't list the episode.
 */
export function postPlacementLabel(
  { episodeId, episodeNumber }: Placed,
  { episodes, specials = [] }: Episodes,
  copy: Pick<PostCopy, 'wholeWork' | 'trailer' | 'episode'>,
  locale: UiLocale,
): string {
  const isUnreleased = (episodeNumber ?? 0) < 0 // unreleased episodes have negative numbers
  if (!episodeId || isUnreleased) return copy.wholeWork
  const special = specials.find(({ id }) => id === episodeId)
  if (special) return special.title || contentTerm('specials', locale)
  const episode = episodes.find(({ id }) => id === episodeId)
  const number = episodeNumber ?? episode?.number ?? null
  if (number === 0) return episode ? `${copy.trailer} · ${episode.title}` : copy.trailer
  const title = episode?.title.trim()
  if (title) return title
  return number === null ? '' : copy.episode(number)
}

/**
 * Loads all pages of a list of posts. A post that appears on two pages is listed once, where it appeared
 * first.
 */
export async function readEpisodeStories<Options>(
  read: (address: string, options: Options) => Promise<PublicChannelPostPage>,
  path: string,
  options: Options,
): Promise<PublicChannelPost[]> {
  const stories = new Map<string, PublicChannelPost>()
  for (let offset = 0; ;) {
    const { items, nextOffset } = await read(`${path}&offset=${offset}`, options)
    for (const post of items) stories.set(post.id, post)
    if (nextOffset === null) return [...stories.values()]
    if (!Number.isSafeInteger(nextOffset) || nextOffset <= offset) throw new Error('Invalid post pagination')
    offset = nextOffset
  }
}
