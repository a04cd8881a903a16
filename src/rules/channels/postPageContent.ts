import type { PublicChannelPost } from '@/contract/posts'
import type { WorkDetail } from '@/contract/works'
import { metaLine } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { contentThumbnail } from '../episodes/ageLock'
import { nameInSentence } from '../episodes/episodeNames'
import { isWorkSpecial, numberedEpisodeTitle, watchItemTitle } from '../episodes/watchOrder'
import { watchPath } from '../watch/watchPath'
import type { PostCopy } from './postCopy'
import { postTextHtml, postTextPlain } from './postTextRuns'

type Work = Pick<WorkDetail, 'episodes' | 'specials'> & {
  work: Pick<WorkDetail['work'], 'posterUrl' | 'rating'>
}

const spaced = (text: string) => text.replace(/\s+/g, ' ').trim()

const COMPARED_LENGTH = 40

/** Returns the summary above the body, or null when it only repeats the beginning of the body. */
function summaryOf({ ageLocked, bodyHtml, work, body, title }: PublicChannelPost): string | null {
  if (ageLocked || !bodyHtml || !work || body === title) return null
  const bodyText = spaced(bodyHtml.replace(/<[^<>]*>|&nbsp;/g, ' '))
  return bodyText.startsWith(spaced(body).replace(/…$/, '').slice(0, COMPARED_LENGTH)) ? null : body
}

/** Returns the episode or special that a post is about, or null when the work doesn't list it. */
function linkedItem({ episodeId, episodeNumber }: PublicChannelPost, detail: Work | null) {
  const { episodes = [], specials = [] } = detail ?? {}
  return (
    specials.find(({ id }) => id === episodeId) ??
    episodes.find(({ id }) => id === episodeId) ??
    episodes.find(({ number }) => number === episodeNumber) ??
    null
  )
}

interface Known {
  /**
   * True while the work is loading. The app then doesn't know yet whether the viewer has watched the episode,
   * so it shows the spoiler warning.
   */
  workPending?: boolean
  /** True when the viewer has started the episode on this phone. The loaded work may not show that yet. */
  startedHere?: boolean
}

/** The texts, links and pictures around the body of a post. */
export function postPageContent(
  post: PublicChannelPost,
  detail: Work | null,
  copy: PostCopy,
  locale: UiLocale,
  { workPending = false, startedHere = false }: Known = {},
) {
  const { work, channel, episodeId, episodeNumber: number = null, ageLocked = false } = post
  const item = linkedItem(post, detail)
  const special = item && isWorkSpecial(item) ? item : null
  const title = item?.title.trim() ?? ''
  const label = special ? special.title : numberLabel()
  const unwatched = item?.progressSeconds === 0 && !startedHere
  const hasPlace = number !== null || special !== null

  const name = !special && number === 0 ? metaLine([label, title]) : title || label

  function numberLabel(): string {
    if (number === null) return ''
    return number === 0 ? copy.trailer : copy.episode(number)
  }

  function chipName(): string {
    if (!ageLocked || !item) return hasPlace ? name : ''
    return isWorkSpecial(item)
      ? watchItemTitle(item, locale)
      : numberedEpisodeTitle(item.number, item.title, locale)
  }

  function playLabel(): string {
    if (!unwatched) return copy.rewatch
    if (special) return copy.watchNamed(label)
    if (number === null) return copy.rewatch
    return number > 0 ? copy.watchEpisodeShort(number) : copy.watchNamed(nameInSentence(label, locale))
  }

  function chipHref(): string | null {
    if (episodeId) return watchPath(episodeId)
    if (work) return `/work/${encodeURIComponent(work.slug)}`
    return channel ? `/creator/${encodeURIComponent(channel.handle)}?tab=feed` : null
  }

  function spoiledNumber(): number | null {
    if (ageLocked || post.spoiler !== true || !episodeId || number === null || number <= 0) return null
    return unwatched || (workPending && !startedHere) ? number : null
  }

  const picture = item && detail ? contentThumbnail(item, detail.work.rating) : null
  const chipText = work ? metaLine([work.title, chipName()]) : copy.channelNews
  return {
    title: postTextPlain(post.title || copy.channelNews),
    lead: summaryOf(post),
    html: post.bodyHtml || postTextHtml(post.body),
    locked: post.locked === true && !!post.coinPrice,
    chip: {
      text: chipText,
      image: (ageLocked ? null : hasPlace ? picture : detail?.work.posterUrl) || null,
      href: chipHref(),
    },
    /** The number of the episode that the post spoils, if the viewer hasn't started it; otherwise null. */
    spoils: spoiledNumber(),
    linked: episodeId
      ? {
          title: item ? name : chipText,
          fallback: item?.title || chipText,
          image: picture,
          seconds: item?.durationSeconds ?? null,
          href: watchPath(episodeId),
          play: playLabel(),
        }
      : null,
  }
}
