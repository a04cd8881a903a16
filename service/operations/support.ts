import { randomUUID } from 'node:crypto'
import type { Order } from '@/contract/commerce'
import type { SupportCase, SupportMessage } from '@/contract/support'
import { SENSITIVE_SUPPORT_CATEGORIES } from '@/rules/support/supportLabels'
import { answeredSupportCases, articles } from '../content/support'
import { sampleId } from '../content/sampleId'
import { notFound } from '../http/httpError'
import { sampleDayToIso, textFor, type Reader } from '../records/reader'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { pathParam, signedIn, type Handlers } from './handler'

const isoHoursAgo = (reader: Reader, hours: number) => sampleDayToIso(reader, -hours / 24)

const createMessage = (
  author: SupportMessage['author'],
  body: string,
  createdAt: string,
): SupportMessage => ({
  id: randomUUID(),
  author,
  body,
  createdAt,
  kbArticleId: null,
})

const caseStore = perAccount((): { cases: SupportCase[]; isSeeded: boolean } => ({
  cases: [],
  isSeeded: false,
}))

const createSampleCases = (reader: Reader) =>
  answeredSupportCases.map(({ category, status, hours, subject, messages }): SupportCase => {
    // The first message was written `hours` ago, and each of the others one hour after the previous.
    const sampleMessages = messages.map(({ author, body }, index) =>
      createMessage(author, textFor(reader, body), isoHoursAgo(reader, hours - index)),
    )
    return {
      id: randomUUID(),
      subject: textFor(reader, subject),
      category,
      status,
      orderId: null,
      messages: sampleMessages,
      createdAt: isoHoursAgo(reader, hours),
      updatedAt: isoHoursAgo(reader, hours - (messages.length - 1)),
    }
  })

/** Returns the account's support cases, the one with the latest message first. */
function casesFor(reader: Reader, account: Account): SupportCase[] {
  const store = caseStore(account)
  if (reader.world.scenarioSettings.supportReplied && !store.isSeeded) {
    store.cases.push(...createSampleCases(reader))
    store.isSeeded = true
  }
  return store.cases.sort((a, b) => b.updatedAt.localeCompare(a.updatedAt))
}

function requireCase(call: Reader & { params: Record<string, string> }) {
  const supportCase = casesFor(call, signedIn(call)).find(({ id }) => id === pathParam(call, 'id'))
  if (!supportCase) throw notFound('SUPPORT_CASE_NOT_FOUND')
  return supportCase
}

/** Returns the messages of the support team, for the account's notifications. */
export const supportReplies = (reader: Reader, account: Account) =>
  casesFor(reader, account).flatMap(({ id: caseId, subject, messages }) =>
    messages
      .filter(({ author }) => author === 'STAFF')
      .map(({ id, createdAt }) => ({ id, caseId, subject, createdAt })),
  )

/** Returns an old purchase from the time when viewers paid with money instead of coins. */
function sampleOrder(reader: Reader): Order {
  const price = { amountMinor: 4900, currency: 'KRW' }
  const episodeIds = [1, 2].map(number => sampleId('episode', 'the-last-ferry-waits', number))
  const createdAt = sampleDayToIso(reader, -40)
  return {
    id: 'order-4021',
    workId: 'the-last-ferry-waits',
    workTitle: reader.locale === 'ko' ? '막배는 기다린다' : 'The Last Ferry Waits',
    offerTitle: reader.locale === 'ko' ? '전편 이용권' : 'Season pass',
    price,
    status: 'PAID',
    isTest: true,
    createdAt,
    episodeIds,
    snapshot: {
      offerId: 'season-pass',
      offerVersion: 1,
      rightsGrantId: 'grant',
      rightsVersion: 1,
      termsHash: 'terms',
      unit: 'WORK_PASS',
      price,
      episodeIds,
      accessDurationDays: null,
      capturedAt: createdAt,
    },
  }
}

function ordersOf(call: Reader): Order[] {
  signedIn(call)
  return call.world.scenarioSettings.supportReplied ? [sampleOrder(call)] : []
}

export const supportHandlers: Handlers = {
  supportInbox: call => ({
    cases: casesFor(call, signedIn(call)),
    articles: articles.map(({ title, body, ...article }) => ({
      ...article,
      title: textFor(call, title),
      body: textFor(call, body),
      locale: call.locale === 'ko' ? 'ko' : 'en',
      version: 1,
      policyVersion: '1',
      effectiveFrom: sampleDayToIso(call, -100),
      effectiveUntil: null,
      dataMode: 'TEST',
    })),
  }),
  createSupportCase: call => {
    const { subject, category, message, orderId = null } = call.body
    const now = new Date(call.world.clock()).toISOString()
    const supportCase: SupportCase = {
      id: randomUUID(),
      subject,
      category,
      status: SENSITIVE_SUPPORT_CATEGORIES.has(category) ? 'NEEDS_HUMAN' : 'OPEN',
      orderId,
      messages: [createMessage('CUSTOMER', message, now)],
      createdAt: now,
      updatedAt: now,
    }
    casesFor(call, signedIn(call)).push(supportCase)
    return supportCase
  },
  supportCase: requireCase,
  supportMessage: call => {
    const supportCase = requireCase(call)
    supportCase.updatedAt = new Date(call.world.clock()).toISOString()
    supportCase.messages.push(createMessage('CUSTOMER', call.body.message, supportCase.updatedAt))
    return supportCase
  },
  /** The app reads only `orders` from this response. The other lists have operations of their own. */
  library: call => ({
    entitlements: [],
    saved: [],
    continueWatching: [],
    owned: [],
    orders: ordersOf(call),
  }),
  order: call => {
    const order = ordersOf(call).find(({ id }) => id === pathParam(call, 'id'))
    if (!order) throw notFound('ORDER_NOT_FOUND')
    return order
  },
}
