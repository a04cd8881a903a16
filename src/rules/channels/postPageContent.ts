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
function linkedVideo({ episodeId, episodeNumber }: PublicChannelPost, detail: Work | null) {
  const { episodes = [], specials = [] } = detail ?? {}
  return (
    specials.find(({ id }) => id === episodeId) ??
    episodes.find(({ id }) => id === episodeId) ??
    episodes.find(({ number }) => number === episodeNumber) ??
    null
  )
}

function numberLabel(number: number | null, copy: PostCopy): string {
  if (number === null) return ''
  return number === 0 ? copy.trailer : copy.episode(number)
}

interface Known {
  /**
   * True while the work is loading, and after failures other than 404. The app then doesn't know whether the
   * viewer has watched the episode, so it warns of spoilers.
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
  const video = linkedVideo(post, detail)
  const special = video && isWorkSpecial(video) ? video : null
  const isAboutVideo = number !== null || special !== null
  const picture = video && detail ? contentThumbnail(video, detail.work.rating) : null
  // False when the work doesn't list the video or hasn't loaded, because its progress is then unknown.
  const isUnwatched = video?.progressSeconds === 0 && !startedHere

  // Such as "Episode 3" or "Trailer". A special has no number, so its label is its title.
  const videoLabel = special ? special.title : numberLabel(number, copy)
  const videoTitle = video?.title.trim() ?? ''
  const isTrailer = !special && number === 0
  // A trailer's name starts with its label, as in "Trailer · The storm".
  const videoName = isTrailer ? metaLine([videoLabel, videoTitle]) : videoTitle || videoLabel

  /** An age-locked post names an episode with its number, as in "Episode 3 · The storm". */
  function chipName(): string {
    if (!ageLocked || !video) return isAboutVideo ? videoName : ''
    return isWorkSpecial(video)
      ? watchItemTitle(video, locale)
      : numberedEpisodeTitle(video.number, video.title, locale)
  }

  /** "Watch again" is also the label when the viewer's progress is unknown. */
  function playLabel(): string {
    if (!isUnwatched) return copy.rewatch
    if (special) return copy.watchNamed(videoLabel)
    if (number === null) return copy.rewatch // there is no number to put into a label
    return number > 0 ? copy.watchEpisodeShort(number) : copy.watchNamed(nameInSentence(videoLabel, locale))
  }

  function chipHref(): string | null {
    if (episodeId) return watchPath(episodeId)
    if (work) return `/work/${encodeURIComponent(work.slug)}`
    return channel ? `/creator/${encodeURIComponent(channel.handle)}?tab=feed` : null
  }

  function spoiledNumber(): number | null {
    if (ageLocked || post.spoiler !== true || !episodeId || number === null || number <= 0) return null
    // Until the work has loaded, only `startedHere` can say that the viewer has begun the episode.
    return isUnwatched || (workPending && !startedHere) ? number : null
  }

  function chipImage(): string | null {
    if (ageLocked || !detail) return null
    return (isAboutVideo ? picture : detail.work.posterUrl) || null
  }

  const chipText = work ? metaLine([work.title, chipName()]) : copy.channelNews
  return {
    title: postTextPlain(post.title || copy.channelNews),
    lead: summaryOf(post),
    html: post.bodyHtml || postTextHtml(post.body),
    locked: post.locked === true && !!post.coinPrice,
    chip: {
      text: chipText,
      image: chipImage(),
      href: chipHref(),
    },
    /** The number of the episode that the post spoils, if the viewer hasn't started it; otherwise null. */
    spoils: spoiledNumber(),
    linked: episodeId
      ? {
          title: video ? videoName : chipText,
          fallback: video?.title || chipText,
          image: picture,
          seconds: video?.durationSeconds ?? null,
          href: watchPath(episodeId),
          play: playLabel(),
        }
      : null,
  }
}
