import type { PublicChannelPost } from '@/contract/posts'
import { coreUiLocale, type CoreUiLocale } from '@/copy/locales'
import { posts } from '../content/catalog'
import type { PostText, SamplePost } from '../content/types'
import { notFound } from '../http/httpError'
import { perAccount } from '../world/perAccount'
import { perWorld } from '../world/perWorld'
import { ageLocked } from './access'
import { boughtPosts } from './boughtPosts'
import { channelsIn, channelText } from './storedChannels'
import { sampleDayToIso, mediaUrl, pictureUrl, textFor, type Reader } from './reader'
import { publicCatalog } from './publicCatalog'
import { roleIn } from './team'

const PAYWALL = '<hr data-paywall>'

/** Simulated duration of a machine translation. */
const TRANSLATED_AFTER_MS = 4000

/** Whether posts are translated automatically for an account. */
export const postTranslationSettings = perAccount(() => ({ enabled: true }))

/**
 * Ids of the accounts that like a post, by post id. The likes that a sample post starts with are not
 * included.
 */
const likersByPost = perWorld(() => new Map(posts.map(({ id }) => [id, new Set<string>()])))

/** When each translation was first requested, in ms, by post and language. */
const translationRequests = perWorld(() => new Map<string, number>())

export function findPost(id: string): SamplePost {
  const post = posts.find(one => one.id === id)
  if (!post) throw notFound('CHANNEL_POST_NOT_FOUND')
  return post
}

/** Returns the reader's language if the post has a text in it, otherwise English. */
function languageFor({ body }: SamplePost, reader: Reader): CoreUiLocale {
  const locale = coreUiLocale(reader.locale)
  return body[locale] === undefined ? 'en' : locale
}

/**
 * Starts the translation if it has not been requested before. Returns true while the translation is
 * unfinished.
 */
export function requestTranslation(reader: Reader, post: SamplePost): boolean {
  const key = `${post.id}:${languageFor(post, reader)}`
  if (!translationRequests(reader.world).has(key))
    translationRequests(reader.world).set(key, reader.world.clock())
  return isPending(reader, post)
}

function isPending(reader: Reader, post: SamplePost): boolean {
  const language = languageFor(post, reader)
  const requestedAt = translationRequests(reader.world).get(`${post.id}:${language}`) ?? Infinity
  return (
    post.untranslated === true &&
    language !== post.language &&
    reader.world.clock() - requestedAt < TRANSLATED_AFTER_MS
  )
}

function likesFor({ world, account }: Reader, { id, likes }: SamplePost) {
  const likers = likersByPost(world).get(id) ?? new Set()
  return { liked: account !== null && likers.has(account.id), likeCount: likes + likers.size }
}

export function likePost(reader: Reader, post: SamplePost, liked: boolean) {
  const likers = likersByPost(reader.world).get(post.id)
  if (reader.account && liked) likers?.add(reader.account.id)
  if (reader.account && !liked) likers?.delete(reader.account.id)
  return likesFor(reader, post)
}

/**
 * Converts the HTML of a post to the plain text that lists of posts show. Paragraphs are separated by an
 * empty line, and list items start with "•".
 */
const plainText = (html: string) =>
  html
    .replaceAll(/<figure.*?<\/figure>/g, '')
    .replaceAll(/<li><p>/g, '• ')
    .replaceAll(/<\/li>|<br>/g, '\n')
    .replaceAll(/<\/(?:p|h2|h3|ul|ol|blockquote)>/g, '\n\n')
    .replaceAll(/<[^>]*>/g, '')
    .replaceAll(/\n+(?=\n• )/g, '')
    .replaceAll(/\n{3,}/g, '\n\n')
    .trim()

export const isPostLocked = ({ account }: Reader, { id, price, channelId }: SamplePost): boolean =>
  price > 0 &&
  roleIn(account, { id: channelId }) === null &&
  !(account && boughtPosts(account).some(({ postId }) => postId === id))

/** Returns the language in which the reader sees a post, and whether that is a machine translation. */
function translationFields(reader: Reader, post: SamplePost, wantsOriginal: boolean) {
  const { language: sourceLanguage, seriesId } = post
  const targetLanguage = languageFor(post, reader)
  // The channel itself translates posts that belong to no series, so they are never machine-translated.
  if (seriesId === null) {
    return {
      sourceLanguage,
      displayLanguage: targetLanguage,
      translationAvailable: false,
      autoTranslated: false,
      translationPending: false,
    }
  }
  const translationPending = isPending(reader, post) && !wantsOriginal
  const displayLanguage = wantsOriginal || translationPending ? sourceLanguage : targetLanguage
  return {
    sourceLanguage,
    displayLanguage,
    translationAvailable: targetLanguage !== sourceLanguage,
    autoTranslated: displayLanguage !== sourceLanguage,
    translationPending,
  }
}

/** Returns a post as the reader may see it, translated unless they want the original. */
export function postFor(reader: Reader, post: SamplePost, wantsOriginal = false): PublicChannelPost {
  const { id, price, adult = false, spoiler = false, image, seriesId, channelId } = post
  const channel = channelsIn(reader.world).find(one => one.id === channelId)
  const work = publicCatalog(reader.world).series.find(one => one.id === seriesId)
  const episode = work?.episodes.find(one => one.id === post.episodeId)
  const translation = translationFields(reader, post, wantsOriginal)
  const textOf = (text: PostText) => text[translation.displayLanguage] ?? text.en
  const canEdit = roleIn(reader.account, { id: channelId }) !== null
  const isAgeLocked = !canEdit && ageLocked(reader, post)
  const locked = isPostLocked(reader, post)

  const fullHtml = textOf(post.body)
  const [freeHtml = ''] = fullHtml.split(PAYWALL)
  const html = locked ? freeHtml : fullHtml
  const preview = post.summary ? textOf(post.summary) : plainText(freeHtml)
  // `body` never contains HTML, and posts without a title are written without it.
  const body = post.title ? preview : fullHtml
  return {
    id,
    title: post.title && textOf(post.title),
    body: isAgeLocked ? '' : body,
    ...(post.title && !isAgeLocked && { bodyHtml: html }),
    createdAt: sampleDayToIso(reader, post.publishedOn),
    coverImageUrl: image && !isAgeLocked ? mediaUrl(image) : null,
    workId: seriesId,
    work: work ? { id: work.id, slug: work.slug, title: textFor(reader, work.title) } : null,
    episodeId: episode?.id ?? null,
    episodeNumber: episode?.number ?? null,
    ...(channel && {
      channel: {
        id: channelId,
        handle: channel.slug,
        name: channelText(reader, channel, 'name'),
        imageUrl: pictureUrl(channel.image),
      },
    }),
    ...(price > 0 && { coinPrice: price, purchased: !locked && !canEdit, locked }),
    adult,
    ageLocked: isAgeLocked,
    spoiler,
    editable: canEdit,
    ...(post.position !== undefined && { position: post.position }),
    ...likesFor(reader, post),
    ...translation,
  }
}
