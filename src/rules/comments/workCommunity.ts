import type { CommunityComment, WorkCommentPage } from '@/contract/comments'
import type { Episode, WorkSpecial } from '@/contract/works'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { contentTerm, episodeLabel, specialKindLabel } from '@/rules/episodes/episodeNames'
import { watchPath } from '@/rules/watch/watchPath'
import { phrase } from '../phrase'
import { commentWords } from './commentWords'

/** The episodes, videos and posts of a work, on which viewers can comment. */
export type CommentableContent = Readonly<{
  episodes: readonly Pick<Episode, 'id' | 'number' | 'title'>[]
  specials: readonly Pick<WorkSpecial, 'id' | 'title' | 'specialKind'>[]
  shorts: readonly Titled[]
  /** The trailer and the special videos that are in no other list. */
  others: readonly (Titled & { kind: 'TRAILER' | 'SPECIAL' })[]
  posts: readonly { id: string; title?: string | null }[]
  workSlug: string
}>

type Titled = Readonly<{ id: string; title: string }>
type VideoKind = 'TRAILER' | 'CLIP' | 'SPECIAL'

/** Which comments of a work are shown; null for all. */
export type CommentFilter = Readonly<
  { episodeId: string } | { videoKind: VideoKind } | { source: 'POST' }
> | null

type FilterChip = Readonly<{ key: string; label: string; count: number; filter: CommentFilter }>

export function commentFilterKey(filter: CommentFilter): string {
  if (!filter) return 'all'
  if ('episodeId' in filter) return `ep:${filter.episodeId}`
  return 'videoKind' in filter ? `kind:${filter.videoKind}` : 'posts'
}

const VIDEO_TERMS = { TRAILER: 'trailer', CLIP: 'shorts', SPECIAL: 'specials' } as const

/**
 * Returns the chips that filter a work's comments: one for all, and one for each episode or kind of content
 * that has comments.
 */
export function commentFilterChips(
  sources: WorkCommentPage['sources'],
  { episodes, specials }: Pick<CommentableContent, 'episodes' | 'specials'>,
  locale: UiLocale,
): FilterChip[] {
  const count = (matches: (source: WorkCommentPage['sources'][number]) => boolean) =>
    sources.filter(matches).reduce((sum, source) => sum + source.count, 0)
  const chip = (label: string, filter: CommentFilter, commentCount: number): FilterChip => ({
    key: commentFilterKey(filter),
    label,
    count: commentCount,
    filter,
  })
  const episodeChip = (id: string, label: string) =>
    chip(
      label,
      { episodeId: id },
      count(source => source.episodeId === id),
    )
  const kindChip = (kind: VideoKind) =>
    chip(
      contentTerm(VIDEO_TERMS[kind], locale),
      { videoKind: kind },
      count(({ videoKind }) => videoKind === kind),
    )
  const contentChips = [
    ...[...episodes]
      .sort((a, b) => a.number - b.number)
      .map(({ id, number }) => episodeChip(id, episodeLabel(number, locale))),
    ...specials.map(({ id, title, specialKind }) =>
      episodeChip(id, title || specialKindLabel(specialKind, locale)),
    ),
    ...(['TRAILER', 'CLIP', 'SPECIAL'] as const).map(kindChip),
    chip(
      message(locale, 'postCopy.post'),
      { source: 'POST' },
      count(({ postId }) => postId !== undefined),
    ),
  ]
  const all = chip(
    phrase(commentWords.all, locale),
    null,
    count(() => true),
  )
  return [all, ...contentChips.filter(contentChip => contentChip.count > 0)]
}

export type CommentSource = Readonly<{ kind: string; title: string; href: string }>

/** Returns where a comment was written, with a path that opens it there. */
export function commentSource(
  { id, postId, episodeId, videoId }: Pick<CommunityComment, 'id' | 'postId' | 'episodeId' | 'videoId'>,
  { episodes, specials, shorts, others, posts, workSlug }: CommentableContent,
  locale: UiLocale,
): CommentSource | null {
  const commentQuery = `?comment=${encodeURIComponent(id)}`
  const titleOf = (list: readonly { id: string; title?: string | null }[], itemId: string) =>
    list.find(item => item.id === itemId)?.title ?? ''
  if (postId) {
    const kind = message(locale, 'postCopy.post')
    return { kind, title: titleOf(posts, postId), href: `/post/${encodeURIComponent(postId)}${commentQuery}` }
  }
  if (episodeId) {
    const special = specials.find(item => item.id === episodeId)
    // Episode 0 is the trailer.
    const isTrailer = episodes.find(item => item.id === episodeId)?.number === 0
    const kind = special
      ? specialKindLabel(special.specialKind, locale)
      : contentTerm(isTrailer ? 'trailer' : 'episodes', locale)
    return {
      kind,
      title: titleOf([...episodes, ...specials], episodeId),
      href: `${watchPath(episodeId)}${commentQuery}`,
    }
  }
  if (!videoId) return null
  const isShort = shorts.some(item => item.id === videoId)
  const other = isShort ? undefined : others.find(item => item.id === videoId)
  if (other) {
    const work = workSlug && `&work=${encodeURIComponent(workSlug)}`
    return {
      kind: contentTerm(VIDEO_TERMS[other.kind], locale),
      title: other.title,
      href: `/watch/video/${encodeURIComponent(videoId)}${commentQuery}${work}`,
    }
  }
  // A video that is in no list counts as a short.
  return {
    kind: contentTerm('shorts', locale),
    title: titleOf(shorts, videoId),
    href: `/clips/${encodeURIComponent(videoId)}${commentQuery}`,
  }
}
