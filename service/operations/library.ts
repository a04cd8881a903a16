import type { LibraryActivity, LibraryItem } from '@/contract/library'
import type { NotificationChannelNotice } from '@/contract/notifications'
import type { FollowNotificationPreferences } from '@/contract/pushAndRewards'
import { posts } from '../content/catalog'
import type { SampleSeries } from '../content/types'
import { notFound } from '../http/refusal'
import { channelCard } from '../records/channels'
import { channelsIn } from '../records/channelShelf'
import { commentsOnWorksOf, repliesTo } from '../records/commentNews'
import { instantOf, isoOf, mediaUrl, textFor, type Reader } from '../records/reader'
import { purchasesOf } from '../records/rentals'
import { shelvesOf } from '../records/shelves'
import { studioWorks } from '../records/studioWorks'
import { channelsOf } from '../records/team'
import { catalogCard, isReleased, workCard } from '../records/works'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { param, signedIn, type Handlers } from './handler'
import { pageOf } from './pageOf'
import { supportReplies } from './support'
import { receiptsOf } from './thanks'

type LibrarySection = 'continue' | 'saved' | 'following'

const newestFirst = <Item>(items: Iterable<Item>) => [...items].toReversed()

function put(set: Set<string>, id: string, wanted: boolean) {
  set.delete(id)
  if (wanted) set.add(id)
}

function startedItem(reader: Reader, id: string, seconds: number): LibraryItem | null {
  const all = ({ episodes, specials }: SampleSeries) => [...episodes, ...specials]
  const work = shelvesOf(reader.world).series.find(one => all(one).some(item => item.id === id))
  const episode = work && all(work).find(one => one.id === id)
  if (!episode) return null
  return {
    id,
    kind: 'continue',
    work: workCard(reader, work),
    channel: catalogCard(reader, work).channel,
    episodeId: id,
    episodeTitle: textFor(reader, episode.title),
    ...('kind' in episode
      ? { episodeNumber: null, specialKind: episode.kind }
      : { episodeNumber: episode.number }),
    seconds,
    durationSeconds: episode.durationSeconds,
    episodeThumbnailUrl: mediaUrl(episode.thumbnail),
  }
}

/** One entry for each series, at the episode that was watched last. */
function startedItems(reader: Reader, { progress }: Account): LibraryItem[] {
  const seen = new Set<string>()
  return newestFirst(progress).flatMap(([id, { seconds }]) => {
    const item = startedItem(reader, id, seconds)
    if (item?.kind !== 'continue' || seen.has(item.work.id)) return []
    seen.add(item.work.id)
    return item
  })
}

const sections: Record<LibrarySection, (reader: Reader, account: Account) => LibraryItem[]> = {
  continue: startedItems,
  saved: (reader, { saved }) =>
    newestFirst(saved).flatMap(id =>
      shelvesOf(reader.world)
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

/** The series of followed channels that have an episode out, the newest episode first. */
function followedReleases(reader: Reader, { followed }: Account) {
  const newest = (one: SampleSeries) =>
    Math.max(
      ...one.episodes
        .filter(episode => isReleased(reader, episode))
        .map(({ releasedOn }) => instantOf(reader, releasedOn ?? 0)),
    )
  return shelvesOf(reader.world)
    .series.filter(one => followed.has(one.channelId) && Number.isFinite(newest(one)))
    .sort((a, b) => newest(b) - newest(a))
    .slice(0, 12)
    .map(one => catalogCard(reader, one))
}

/** The posts of followed channels that belong to a series. */
const followedPosts = (reader: Reader, { followed }: Account) =>
  posts.flatMap(({ id, title, channelId, seriesId, publishedOn, adult = false }) => {
    const channel = channelsIn(reader.world).find(one => one.id === channelId)
    const work = shelvesOf(reader.world).series.find(one => one.id === seriesId)
    if (!channel || !work || !title || !followed.has(channelId)) return []
    const { slug, name, imageUrl } = channelCard(reader, channel)
    return {
      id,
      title: textFor(reader, title),
      createdAt: isoOf(reader, publishedOn),
      adult,
      work: { id: work.id, slug: work.slug, title: textFor(reader, work.title) },
      channel: { id: channelId, slug, name, imageUrl },
    }
  })

/** What became public of the person's own channels since the service began. */
function channelNews(reader: Reader, account: Account): NotificationChannelNotice[] {
  const channels = new Set(channelsOf(reader, account).map(({ id }) => id))
  return studioWorks(reader.world).flatMap(({ id, channelId, publishedAt, publishedPayload }) => {
    if (!publishedAt || publishedAt <= reader.world.startedAt || !publishedPayload) return []
    const work = shelvesOf(reader.world).series.find(one => one.id === id)
    if (!work || !channels.has(channelId)) return []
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

/** By channel, whether it may notify the person who follows it. */
const levels = perAccount<Map<string, FollowNotificationPreferences['level']>>(() => new Map())

const rentedOf = (account: Account, now: number): LibraryActivity[] =>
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

const thankedOf = (reader: Reader, account: Account): LibraryActivity[] =>
  receiptsOf(reader, account).map(({ id, workTitle, episodeTitle, coins, status, createdAt, isTest }) => ({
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
  }))

/** What was spent on series, the newest first. */
const activityOf = (reader: Reader, account: Account) =>
  [...rentedOf(account, reader.world.clock()), ...thankedOf(reader, account)].sort((a, b) =>
    b.createdAt.localeCompare(a.createdAt),
  )

export const libraryHandlers: Handlers = {
  saveWork: call => {
    const { saved } = signedIn(call)
    const work = shelvesOf(call.world).series.find(({ id }) => id === param(call, 'id'))
    if (!work) throw notFound('WORK_NOT_FOUND')
    put(saved, work.id, call.body.saved)
    return { saved: call.body.saved }
  },
  followCreator: call => {
    const { followed } = signedIn(call)
    const channel = channelsIn(call.world).find(({ id }) => id === param(call, 'id'))
    if (!channel) throw notFound('CHANNEL_NOT_FOUND')
    put(followed, channel.id, call.body.followed)
    return { followed: call.body.followed }
  },
  libraryPage: call => pageOf(sections[call.query.section](call, signedIn(call)), call.query),
  libraryActivity: call => pageOf(activityOf(call, signedIn(call)), call.query),
  followNotificationPreferences: call => ({
    level: levels(signedIn(call)).get(param(call, 'id')) ?? 'NEW_EPISODES',
  }),
  updateFollowNotificationPreferences: call => {
    levels(signedIn(call)).set(param(call, 'id'), call.body.level)
    return call.body
  },
  followedEpisodes: call => ({ works: followedReleases(call, signedIn(call)) }),
  notifications: call => ({
    releases: followedReleases(call, signedIn(call)),
    posts: followedPosts(call, signedIn(call)),
    support: supportReplies(call, signedIn(call)),
    ...repliesTo(call, signedIn(call)),
    workComments: commentsOnWorksOf(call, signedIn(call)),
    ...(channelsOf(call, signedIn(call)).length > 0 && { channelNotices: channelNews(call, signedIn(call)) }),
  }),
}
