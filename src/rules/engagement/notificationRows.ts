import type { NotificationChannelNotice, Notifications } from '@/contract/notifications'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { postTextPlain } from '../channels/postTextRuns'
import { contentTerm, episodeLabel } from '../episodes/episodeNames'
import { phrase, type Phrase } from '../phrase'
import { supportThreadPath } from '../support/supportReplies'
import { watchPath } from '../watch/watchPath'

export type InboxTab = 'new' | 'comments' | 'news' | 'channel'

export type NotificationRow = Readonly<{
  id: string
  lead: Readonly<
    | { kind: 'avatar'; name: string; imageUrl?: string | null }
    | { kind: 'icon'; icon: 'comment' | 'bell' | 'check-circle' }
  >
  thumbnailUrl?: string | null
  /**
   * The person, channel or work that the row is about. `text` is shown directly after the name, so it starts
   * with a space if one is needed.
   */
  name: string
  text: string
  quote: string
  at: string
  path: string
}>

const NEW_POST: Phrase = {
  en: ' · New post on {work}',
  ko: ' · {work} 새 글',
  ja: ' · 「{work}」の新しい投稿',
  'zh-Hant': ' · 《{work}》有新貼文',
  'zh-Hans': ' · 《{work}》有新帖子',
  pt: ' · Novo post em {work}',
  es: ' · Nueva publicación en {work}',
}
const RELEASED: Phrase = {
  en: ' · Episode {n} of {work} is out',
  ko: ' · {work} {n}화가 나왔어요',
  ja: ' · 「{work}」第{n}話が公開されました',
  'zh-Hant': ' · 《{work}》第 {n} 集已上線',
  'zh-Hans': ' · 《{work}》第 {n} 集已上线',
  pt: ' · O episódio {n} de {work} já saiu',
  es: ' · Ya salió el episodio {n} de {work}',
}
const REPLIED: Phrase = {
  en: ' replied to your comment on {work}',
  ko: '님이 {work}에 쓴 내 댓글에 답글을 남겼어요',
  ja: 'さんが「{work}」のコメントに返信しました',
  'zh-Hant': ' 回覆了你在《{work}》的留言',
  'zh-Hans': ' 回复了你在《{work}》的评论',
  pt: ' respondeu ao seu comentário em {work}',
  es: ' respondió a tu comentario en {work}',
}
const COMMENTED: Phrase = {
  en: ' · New comment on {episode}',
  ko: ' · {episode}에 새 댓글',
  ja: ' · {episode}に新しいコメント',
  'zh-Hant': ' · {episode}有新留言',
  'zh-Hans': ' · {episode}有新评论',
  pt: ' · {episode}: novo comentário',
  es: ' · {episode}: nuevo comentario',
}

type Titled = Readonly<{ episodeNumber: number | null; episodeTitle: string }>

const episodeTerm = ({ episodeNumber, episodeTitle }: Titled, locale: UiLocale) =>
  episodeNumber === null
    ? `${contentTerm('specials', locale)} · ${episodeTitle}`
    : episodeLabel(episodeNumber, locale)

export function channelNoticeText(notice: NotificationChannelNotice, locale: UiLocale): string {
  const { kind, outcome, count } = notice
  if (kind === 'REVIEW_APPROVED') {
    if (outcome === 'PUBLISHED') return message(locale, 'notifications.reviewApprovedLive')
    if (outcome === 'SCHEDULED') return message(locale, 'notifications.reviewApprovedScheduled')
    return message(locale, 'notifications.reviewApprovedPublishNow')
  }
  if (count > 1) return message(locale, 'notifications.scheduledEpisodesLive', { count })
  return message(locale, 'notifications.scheduledEpisodeLive', { episode: episodeTerm(notice, locale) })
}

const encodeId = encodeURIComponent

export function channelNoticePath(notice: NotificationChannelNotice): string {
  const { kind, outcome, workSlug, episodeId, channelId, workId } = notice
  if (kind === 'REVIEW_APPROVED' && outcome === 'PUBLISHED') return `/work/${encodeId(workSlug)}`
  if (kind === 'SCHEDULED_RELEASE' && episodeId) return watchPath(episodeId)
  return `/creator-center/${encodeId(channelId)}/works/${encodeId(workId)}`
}

const ADULT_MARK = '19 · '

/** `at` is an ISO date, so comparing the texts sorts the rows by time. */
const newestFirst = (rows: NotificationRow[]) =>
  rows.sort((a, b) => Number(a.at < b.at) - Number(a.at > b.at))

/** Returns the rows of each inbox tab. `channel` is null for viewers without a channel. */
export function notificationRows(
  inbox: Notifications,
  locale: UiLocale,
): Record<Exclude<InboxTab, 'channel'>, NotificationRow[]> & { channel: NotificationRow[] | null } {
  const { releases, replies, specialReplies = [], support = [], workComments = [], channelNotices } = inbox
  const { posts = [], channelPosts = [] } = inbox
  const quoteOf = (excerpt: string) => excerpt || message(locale, 'notifications.spoilerHidden')
  const commentPath = (episodeId: string, id: string) => `${watchPath(episodeId)}?comment=${encodeId(id)}`

  const releaseRows = releases.flatMap(({ title, heroUrl, posterUrl, channel, latestEpisode }) =>
    latestEpisode
      ? {
          id: latestEpisode.id,
          lead: { kind: 'avatar' as const, name: channel.name, imageUrl: channel.imageUrl },
          thumbnailUrl: latestEpisode.thumbnailUrl || heroUrl || posterUrl,
          name: channel.name,
          text: phrase(RELEASED, locale, { n: latestEpisode.number, work: title }),
          quote: '',
          at: latestEpisode.at,
          path: watchPath(latestEpisode.id),
        }
      : [],
  )
  const postRows = [
    ...posts.map(post => ({ ...post, about: post.work.title })),
    ...channelPosts.map(post => ({ ...post, about: null })),
  ].map(({ id, title, createdAt, adult, channel, about }) => ({
    id,
    lead: { kind: 'avatar' as const, name: channel.name, imageUrl: channel.imageUrl },
    name: channel.name,
    text: about
      ? phrase(NEW_POST, locale, { work: about })
      : message(locale, 'notificationInbox.sharedANewPost'),
    quote: (adult ? ADULT_MARK : '') + postTextPlain(title),
    at: createdAt,
    path: `/post/${encodeId(id)}`,
  }))
  const replyRows = [...replies, ...specialReplies].map(reply => ({
    id: reply.id,
    lead: { kind: 'avatar' as const, name: reply.author },
    name: reply.author,
    text: phrase(REPLIED, locale, { work: reply.workTitle }),
    quote: quoteOf(reply.excerpt),
    at: reply.createdAt,
    path: commentPath(reply.episodeId, reply.id),
  }))
  const commentRows = workComments.map(comment => ({
    id: comment.id,
    lead: { kind: 'icon' as const, icon: 'comment' as const },
    thumbnailUrl: comment.thumbnailUrl,
    name: comment.workTitle,
    text: phrase(COMMENTED, locale, { episode: episodeTerm(comment, locale) }),
    quote: quoteOf(comment.excerpt),
    at: comment.createdAt,
    path: commentPath(comment.episodeId, comment.id),
  }))
  return {
    new: newestFirst([...releaseRows, ...postRows]),
    comments: newestFirst([...replyRows, ...commentRows]),
    news: support.map(({ id, caseId, subject, createdAt }) => ({
      id,
      lead: { kind: 'avatar', name: 'VORDA' },
      name: message(locale, 'notificationInbox.vordaSupport'),
      text: message(locale, 'notificationInbox.repliedToYourRequest'),
      quote: subject,
      at: createdAt,
      path: supportThreadPath(caseId),
    })),
    channel:
      channelNotices?.map(notice => ({
        id: notice.id,
        lead: { kind: 'icon', icon: notice.kind === 'REVIEW_APPROVED' ? 'check-circle' : 'bell' },
        thumbnailUrl: notice.thumbnailUrl,
        name: notice.workTitle,
        text: ` · ${channelNoticeText(notice, locale)}`,
        quote: '',
        at: notice.createdAt,
        path: channelNoticePath(notice),
      })) ?? null,
  }
}
