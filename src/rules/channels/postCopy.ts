import { formatCount, type CountForms } from '@/copy/format'
import { commentCountLabel } from '@/copy/labels'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { coinsLabel } from '../wallet/coinsLabel'
import { episodeLabel } from '../episodes/episodeNames'
import { phrase } from '../phrase'
import { POST_COUNT_FORMS, POST_TEXTS } from './postTexts'

export type PostCopy = ReturnType<typeof postCopy>

/** Returns the labels that are shown with posts, such as prices and comment counts, in the given language. */
export function postCopy(locale: UiLocale) {
  const countFormatter = (forms: CountForms) => (n: number) => formatCount(n, forms, locale)
  const coins = (amount: number) => coinsLabel(amount, locale)

  return {
    episode: (number: number) => episodeLabel(number, locale),
    episodeStories: countFormatter(POST_COUNT_FORMS.episodeStories),
    andMore: countFormatter(POST_COUNT_FORMS.andMore),
    morePosts: countFormatter(POST_COUNT_FORMS.morePosts),
    coins,
    commentsCount: (n: unknown) => commentCountLabel(n, locale, { short: true }),
    postKind: message(locale, 'postCopy.post'),
    trailer: message(locale, 'postCopy.trailer'),
    publishedOn: (day: string) => phrase(POST_TEXTS.publishedOn, locale, { day }),
    channelNews: message(locale, 'postCopy.channelNews'),
    wholeWork: message(locale, 'postCopy.wholeWork'),
    share: message(locale, 'postCopy.share'),
    back: message(locale, 'channels.back'),
    cancel: message(locale, 'adultVerification.cancelAction'),
    close: message(locale, 'appNudge.close'),
    chipPosts: message(locale, 'postCopy.posts'),
    sortNewest: message(locale, 'postCopy.newestFirst'),
    sortPublished: message(locale, 'postCopy.publishOrder'),
    storiesHead: message(locale, 'postCopy.storiesForThisEpisode'),
    seeAll: message(locale, 'postCopy.seeAll'),
    postComments: message(locale, 'postCopy.postComments'),
    noticeEpisode: (n: number) => phrase(POST_TEXTS.noticeEpisode, locale, { n }),
    watchEpisodeShort: (n: number) => phrase(POST_TEXTS.watchEpisodeShort, locale, { n }),
    watchNamed: (name: string) => phrase(POST_TEXTS.watchNamed, locale, { name }),
    fadeHint: message(locale, 'postCopy.theStoryGoesOnFrom'),
    coinsFromHere: (amount: number) => phrase(POST_TEXTS.coinsFromHere, locale, { coins: coins(amount) }),
    buyNote: message(locale, 'postCopy.buyItToKeepReading'),
    readForCoins: (amount: number) => phrase(POST_TEXTS.readForCoins, locale, { coins: coins(amount) }),
    myCoins: (balance: number) => phrase(POST_TEXTS.myCoins, locale, { balance }),
    boughtFor: (amount: number) => phrase(POST_TEXTS.boughtFor, locale, { coins: coins(amount) }),
    report: message(locale, 'postCopy.report'),
    reportSubject: message(locale, 'postCopy.postReport'),
    linkedEpisodeNote: message(locale, 'postCopy.theEpisodeThisPostIs'),
    rewatch: message(locale, 'postCopy.watchAgain'),
    priceLabel: message(locale, 'adultVerification.rentPrice'),
    adultOnly: message(locale, 'postCopy.onlyReaders19AndOver'),
    notFound: message(locale, 'postCopy.weCouldntOpenThisPost'),
    hiddenNotice: message(locale, 'postCopy.thisWorkIsntPublicYet'),
  }
}
