import { usePathname } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import { ask, askAs } from '@/client/ask'
import { useVorda } from '@/client/useVorda'
import type { NoticeItem } from '@/contract/notices'
import type { UiLocale } from '@/copy/locales'
import { CloseOnNavigation } from '@/design/navigation/CloseOnNavigation'
import { appActivity } from '@/platform/appActivity'
import { secureStore } from '@/platform/secureStore'
import { useDeletionPromptOpen } from '@/features/account/deletion'
import { useUpdateDialogOpen } from '@/features/support/useUpdateDialogOpen'
import { localDayKey } from '@/rules/engagement/localDayKey'
import {
  blocksNoticePopup,
  FOREGROUND_RECHECK_MS,
  NOTICE_CLOSED_KEY,
  NOTICE_POPUP_DAY_KEY,
  noticePopupDue,
  parseClosedNotices,
  pickNoticePopup,
  rememberClosedNotice,
} from '@/rules/engagement/noticePopup'
import { useFirstContentShown } from './firstContent'
import { NoticeSheet } from './parts/NoticeSheet'
import { NoticePopupActiveContext } from './useNoticePopupActive'
import { usePush } from './usePush'
import { usePushSetup } from './usePushSetup'

const read = (key: string) => secureStore.getItemAsync(key).catch(() => null) // if reading fails, continues as if nothing was stored
const write = (key: string, value: string) => secureStore.setItemAsync(key, value).catch(() => {}) // at worst, the notice shows again

async function findNotice(locale: UiLocale) {
  const { items } = await ask<'noticePopups'>(`/api/notices/popups?locale=${locale}`)
  return pickNoticePopup(items, parseClosedNotices(await read(NOTICE_CLOSED_KEY)))
}

const rememberClosed = async (id: string) =>
  write(NOTICE_CLOSED_KEY, rememberClosedNotice(await read(NOTICE_CLOSED_KEY), id))

/** Calls `begin` as soon as no other prompt is open and a sheet may cover the page. */
function NoticePopupTrigger({ begin }: { begin: () => void }) {
  const page = usePathname()
  const asksForPush = usePush()?.promptOpen === true
  const setsUp = usePushSetup()?.open === true
  const deletionAsked = useDeletionPromptOpen()
  const updateAsked = useUpdateDialogOpen()
  const busy = asksForPush || setsUp || deletionAsked || updateAsked || blocksNoticePopup(page)
  const start = useEffectEvent(begin)
  useEffect(() => {
    if (!busy) start()
  }, [busy])
  return null
}

/** Shows at most one notice a day, when the viewer is not busy. */
export function NoticePopupProvider({ children }: { children: ReactNode }) {
  const { viewer, ready, locale } = useVorda()
  const begun = useFirstContentShown()
  const viewerId = viewer?.id ?? null
  const canCheck = begun && ready

  /** Also true before the first check has ended, so that no other prompt opens before a notice. */
  const [checking, setChecking] = useState(true)
  const [held, setHeld] = useState<NoticeItem | null>(null)
  const [sheet, setSheet] = useState<'closed' | 'open' | 'closing'>('closed')
  /** Id of the notice that the viewer closed last, in case the phone could not store it. */
  const [closed, setClosed] = useState<string | null>(null)

  /** The check that was started last. Results of earlier checks are ignored. */
  const latest = useRef({ key: '', at: 0 })
  const hold = useEffectEvent((found: NoticeItem) => {
    if (found.id !== closed && sheet === 'closed') setHeld(found)
  })
  const look = useEffectEvent(async (as: string | null) => {
    const today = localDayKey(new Date())
    const key = `${today}:${as ?? ''}`
    const { key: before, at } = latest.current
    if (key === before && (held || Math.abs(Date.now() - at) < FOREGROUND_RECHECK_MS)) return
    const own = { key, at: Date.now() }
    latest.current = own
    const due = noticePopupDue(await read(NOTICE_POPUP_DAY_KEY), today)
    if (latest.current !== own) return
    if (due && before) setChecking(true)
    const found = due ? await findNotice(locale).catch(() => null) : null // the next check tries again
    if (latest.current !== own) return
    if (found) hold(found)
    setChecking(false)
  })
  useEffect(() => {
    if (!canCheck) return
    const first = setTimeout(() => void look(viewerId))
    const stopListening = appActivity.onChange(active => active && void look(viewerId))
    return () => {
      clearTimeout(first)
      stopListening()
    }
  }, [canCheck, viewerId])

  function show() {
    setSheet('open')
    /**
     * Only one notice is shown a day. The day on which the sheet opens counts, not the day on which the
     * notice was found.
     */
    void write(NOTICE_POPUP_DAY_KEY, localDayKey(new Date()))
  }
  function close() {
    setSheet('closing')
    if (!held) return
    setClosed(held.id)
    void rememberClosed(held.id)
    if (!viewerId) return
    const address = `/api/notices/${encodeURIComponent(held.id)}/dismissal` as const
    askAs(viewerId)<'dismissNotice'>(address, { body: {}, ifLost: 'fail' }).catch(() => {}) // the phone remembers the closed notice
  }
  function hidden() {
    setHeld(null)
    setSheet('closed')
  }
  return (
    <NoticePopupActiveContext value={checking || held !== null}>
      {children}
      {held && sheet === 'closed' && <NoticePopupTrigger begin={show} />}
      {/* Opening another page closes the sheet. The notice doesn't count as closed by the viewer, so it may
          show again on another day. */}
      {sheet === 'open' && <CloseOnNavigation onClose={() => setSheet('closing')} />}
      {held && <NoticeSheet notice={held} visible={sheet === 'open'} onClose={close} onHidden={hidden} />}
    </NoticePopupActiveContext>
  )
}
