import type { NoticeItem } from '@/contract/notices'
import { notices } from '../content/notices'
import { notFound } from '../http/httpError'
import { sampleDayToIso, textFor, type Reader } from '../records/reader'
import { perAccount } from '../world/perAccount'
import { pathParam, type Handlers } from './handler'

/** Ids of the notices that an account has closed. */
const dismissedIds = perAccount(() => new Set<string>())

const noticeOf = (
  reader: Reader,
  { id, title, html, publishedOn }: (typeof notices)[number],
): NoticeItem => ({
  id,
  locale: reader.locale === 'ko' ? 'ko' : 'en',
  title: textFor(reader, title),
  body: textFor(reader, html)
    .replace(/<[^>]*>/g, ' ')
    .trim(),
  html: textFor(reader, html),
  publishedAt: sampleDayToIso(reader, publishedOn),
})

export const noticeHandlers: Handlers = {
  notices: call => ({ items: notices.map(notice => noticeOf(call, notice)) }),
  /**
   * Returns the notices that open when the app starts. There are none unless the scenario has `noticePopup`.
   */
  noticePopups: call => ({
    items: (call.world.scenarioSettings.noticePopup ? notices : [])
      .filter(({ id }) => !call.account || !dismissedIds(call.account).has(id))
      .map(notice => noticeOf(call, notice)),
  }),
  notice: call => {
    const notice = notices.find(({ id }) => id === pathParam(call, 'id'))
    if (!notice) throw notFound('NOTICE_NOT_FOUND')
    return noticeOf(call, notice)
  },
  dismissNotice: call => {
    if (call.account) dismissedIds(call.account).add(pathParam(call, 'id'))
    return { dismissed: true }
  },
}
