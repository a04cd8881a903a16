import type { LibraryActivity, LibraryItem } from '@/contract/library'
import type { NotificationChannelNotice } from '@/contract/notifications'
import type { FollowNotificationPreferences } from '@/contract/pushAndRewards'
import { watchState } from '@/rules/episodes/watchState'
import { posts } from '../content/catalog'
import type { SampleEpisode, SampleSeries, SampleSpecial } from '../content/types'
import { notFound } from '../http/httpError'
import { ageLocked } from '../records/access'
import { channelCard } from '../records/channels'
import { channelsIn } from '../records/storedChannels'
import { commentsOnWorksOf, repliesTo } from '../records/commentNotifications'
import { progressOf } from '../records/progress'
import { isReleased, sampleDayToMs, sampleDayToIso, mediaUrl, textFor, type Reader } from '../records/reader'
import { purchasesOf } from '../records/rentals'
import { publicCatalog } from '../records/publicCatalog'
import { studioWorks } from '../records/studioWorks'
import { channelsOf } from '../records/team'
import { cardChannel, catalogWorkCard, workCard } from '../records/works'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { pathParam, signedIn, type Handlers } from './handler'
import { paginate } from './paginate'
import { supportReplies } from './support'
import { thanksReceiptsOf } from './thanks'

type LibrarySection = 'continue' | 'saved' | 'following'

const newestFirst = <Item>(items: Iterable<Item>) => [...items].toReversed()

/** Adds or removes an id. An id that is added again becomes the newest. */
function setMember(set: Set<string>, id: string, isMember: boolean) {
  set.delete(id)
  if (isMember) set.add(id)
}

type Watchable = SampleEpisode | SampleSpecial

function startedItem(reader: Reader, work: SampleSeries, episode: Watchable): LibraryItem {
  const { id, durationSeconds } = episode
  const isSpecial = 'kind' in episode
  return {
    id,
    kind: 'continue',
    work: workCard(reader, work),
    channel: cardChannel(reader, work),
    episodeId: id,
    episodeTitle: textFor(reader, episode.title),
    ...(isSpecial ? { episodeNumber: null, specialKind: episode.kind } : { episodeNumber: episode.number }),
    seconds: progressOf(reader, id).seconds,
    durationSeconds,
    ...(!ageLocked(reader, episode) && { episodeThumbnailUrl: mediaUrl(episode.thumbnail) }),
  }
}

/**
 * Returns what the viewer can continue: for each started series, the episode or special watched last or, if
 * that is a finished episode, the next unfinished one.
 */
function startedItems(reader: Reader, { progress }: Account): LibraryItem[] {
  const isFinished = ({ id, durationSeconds }: Watchable) =>
    watchState({ progressSeconds: progressOf(reader, id).seconds, durationSeconds }) === 'completed'
  const seenSeries = new Set<SampleSeries>()
  // `progress` ends with the item watched last.
  return newestFirst(progress.keys()).flatMap(id => {
    const isWatchedItem = (one: Watchable) => one.id === id
    const work = publicCatalog(reader.world).series.find(one =>
      [...one.episodes, ...one.specials].some(isWatchedItem),
    )
    if (!work || seenSeries.has(work)) return []
    const special = work.specials.find(isWatchedItem)
    const index = work.episodes.findIndex(isWatchedItem)
    const isTrailer = work.episodes[index]?.number === 0
    // A trailer or finished special doesn't show how far the viewer is, so an item watched earlier decides.
    if (isTrailer || (special && isFinished(special))) return []
    seenSeries.add(work)
    const nextItem =
      special ?? work.episodes.slice(index).find(one => isReleased(reader, one) && !isFinished(one))
    return nextItem ? startedItem(reader, work, nextItem) : []
  })
}

const sections: Record<LibrarySection, (reader: Reader, account: Account) => LibraryItem[]> = {
  continue: startedItems,
  saved: (reader, { saved }) =>
    newestFirst(saved).flatMap(id =>
      publicCatalog(reader.world)
        .series.filter(one => one.id === id)
        .map(one => ({ id, kind: 'saved', work: workCard(reader, one) })),
    ),
  following: (reader, { followed }) =>
    newestFirst(followed).flatMap(id =>
      channelsIn(reader.world)
        .filter(one => one.id === id)
        .map(one => ({ id, kind: 'following', channel: channelCard(reader, one) })),
    ),
}

/** Returns up to 12 series of followed channels that have a released episode, newest release first. */
function followedReleases(reader: Reader, { followed }: Account) {
  /** Returns -Infinity if no episode has been released. */
  const newestRelease = (one: SampleSeries) =>
    Math.max(
      ...one.episodes
        .filter(episode => isReleased(reader, episode))
        .map(({ releasedOn }) => sampleDayToMs(reader, releasedOn ?? 0)),
    )
  return publicCatalog(reader.world)
    .series.filter(one => followed.has(one.channelId) && Number.isFinite(newestRelease(one)))
    .sort((a, b) => newestRelease(b) - newestRelease(a))
    .slice(0, 12)
    .map(one => catalogWorkCard(reader, one))
}

/** Returns titled posts about series, written by channels that the account follows. */
const followedPosts = (reader: Reader, { followed }: Account) =>
  posts.flatMap(({ id, title, channelId, seriesId, publishedOn, adult = false }) => {
    const channel = channelsIn(reader.world).find(one => one.id === channelId)
    const work = publicCatalog(reader.world).series.find(one => one.id === seriesId)
    if (!channel || !work || !title || !followed.has(channelId)) return []
    const { slug, name, imageUrl } = channelCard(reader, channel)
    return {
      id,
      title: textFor(reader, title),
      createdAt: sampleDayToIso(reader, publishedOn),
      adult,
      work: { id: work.id, slug: work.slug, title: textFor(reader, work.title) },
      channel: { id: channelId, slug, name, imageUrl },
    }
  })

/** Returns a notice for each work of the account's channels that was published since the service started. */
function channelNews(reader: Reader, account: Account): NotificationChannelNotice[] {
  const channelIds = new Set(channelsOf(reader, account).map(({ id }) => id))
  return studioWorks(reader.world).flatMap(({ id, channelId, publishedAt }) => {
    if (!publishedAt || publishedAt <= reader.world.startedAt) return []
    const work = publicCatalog(reader.world).series.find(one => one.id === id)
    if (!work || !channelIds.has(channelId)) return []
    return {
      id: `${id}-published`,
      kind: 'REVIEW_APPROVED',
      channelId,
      workId: id,
      workSlug: work.slug,
      workTitle: textFor(reader, work.title),
      episodeId: null,
      outcome: 'PUBLISHED',
      episodeNumber: null,
      specialKind: null,
      episodeTitle: '',
      count: 1,
      thumbnailUrl: mediaUrl(work.poster),
      createdAt: new Date(publishedAt).toISOString(),
    }
  })
}

/** Which notifications an account wants from the channels it follows, by channel id. */
const notificationLevels = perAccount<Map<string, FollowNotificationPreferences['level']>>(() => new Map())

const rentalActivity = (account: Account, now: number): LibraryActivity[] =>
  purchasesOf(account, now).map(
    ({ id, workTitle, title, coins, status, episodeIds, episodeNumbers, createdAt, isTest }) => ({
      id,
      kind: 'EPISODE',
      title,
      workTitle,
      coins,
      amountMinor: null,
      currency: null,
      status,
      episodeCount: episodeIds.length,
      episodeNumbers,
      createdAt,
      isTest,
    }),
  )

const thanksActivity = (reader: Reader, account: Account): LibraryActivity[] =>
  thanksReceiptsOf(reader, account).map(
    ({ id, workTitle, episodeTitle, coins, status, createdAt, isTest }) => ({
      id,
      kind: 'THANKS',
      title: episodeTitle,
      workTitle,
      coins,
      amountMinor: null,
      currency: null,
      status,
      episodeCount: 1,
      createdAt,
      isTest,
    }),
  )

/** Returns the account's rentals and Thanks, newest first. */
const activityOf = (reader: Reader, account: Account) =>
  [...rentalActivity(account, reader.world.clock()), ...thanksActivity(reader, account)].sort((a, b) =>
    b.createdAt.localeCompare(a.createdAt),
  )

export const libraryHandlers: Handlers = {
  saveWork: call => {
    const { saved } = signedIn(call)
    const work = publicCatalog(call.world).series.find(({ id }) => id === pathParam(call, 'id'))
    if (!work) throw notFound('WORK_NOT_FOUND')
    setMember(saved, work.id, call.body.saved)
    return { saved: call.body.saved }
  },
  followCreator: call => {
    const { followed } = signedIn(call)
    const channel = channelsIn(call.world).find(({ id }) => id === pathParam(call, 'id'))
    if (!channel) throw notFound('CHANNEL_NOT_FOUND')
    setMember(followed, channel.id, call.body.followed)
    return { followed: call.body.followed }
  },
  libraryPage: call => paginate(sections[call.query.section](call, signedIn(call)), call.query),
  libraryActivity: call => paginate(activityOf(call, signedIn(call)), call.query),
  followNotificationPreferences: call => ({
    level: notificationLevels(signedIn(call)).get(pathParam(call, 'id')) ?? 'NEW_EPISODES',
  }),
  updateFollowNotificationPreferences: call => {
    notificationLevels(signedIn(call)).set(pathParam(call, 'id'), call.body.level)
    return call.body
  },
  followedEpisodes: call => ({ works: followedReleases(call, signedIn(call)) }),
  notifications: call => {
    const account = signedIn(call)
    return {
      releases: followedReleases(call, account),
      posts: followedPosts(call, account),
      support: supportReplies(call, account),
      ...repliesTo(call, account),
      workComments: commentsOnWorksOf(call, account),
      ...(channelsOf(call, account).length > 0 && { channelNotices: channelNews(call, account) }),
    }
  },
}
