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
  const pathname = usePathname()
  const pushPromptOpen = usePush()?.promptOpen === true
  const pushSetupOpen = usePushSetup()?.open === true
  const deletionPromptOpen = useDeletionPromptOpen()
  const updateDialogOpen = useUpdateDialogOpen()
  const busy =
    pushPromptOpen || pushSetupOpen || deletionPromptOpen || updateDialogOpen || blocksNoticePopup(pathname)
  const start = useEffectEvent(begin)
  useEffect(() => {
    if (!busy) start()
  }, [busy])
  return null
}

/** Shows at most one notice a day, when the viewer is not busy. */
export function NoticePopupProvider({ children }: { children: ReactNode }) {
  const { viewer, ready, locale } = useVorda()
  const firstContentShown = useFirstContentShown()
  const viewerId = viewer?.id ?? null
  const canCheck = firstContentShown && ready

  /** Also true before the first check has ended, so that no other prompt opens before a notice. */
  const [checking, setChecking] = useState(true)
  const [notice, setNotice] = useState<NoticeItem | null>(null)
  const [sheet, setSheet] = useState<'closed' | 'open' | 'closing'>('closed')
  /** Id of the notice that the viewer closed last, in case the phone could not store it. */
  const [closedId, setClosedId] = useState<string | null>(null)

  /** The check that was started last. Results of earlier checks are ignored. */
  const latestCheck = useRef({ key: '', at: 0 })
  const acceptNotice = useEffectEvent((foundNotice: NoticeItem) => {
    if (foundNotice.id !== closedId && sheet === 'closed') setNotice(foundNotice)
  })
  const checkNotice = useEffectEvent(async (checkedViewerId: string | null) => {
    const today = localDayKey(new Date())
    const key = `${today}:${checkedViewerId ?? ''}`
    const { key: previousKey, at } = latestCheck.current
    if (key === previousKey && (notice || Math.abs(Date.now() - at) < FOREGROUND_RECHECK_MS)) return
    const thisCheck = { key, at: Date.now() }
    latestCheck.current = thisCheck
    const isDue = noticePopupDue(await read(NOTICE_POPUP_DAY_KEY), today)
    if (latestCheck.current !== thisCheck) return
    if (isDue && previousKey) setChecking(true)
    const foundNotice = isDue ? await findNotice(locale).catch(() => null) : null // the next check tries again
    if (latestCheck.current !== thisCheck) return
    if (foundNotice) acceptNotice(foundNotice)
    setChecking(false)
  })
  useEffect(() => {
    if (!canCheck) return
    const timer = setTimeout(() => void checkNotice(viewerId))
    const stopListening = appActivity.onChange(active => active && void checkNotice(viewerId))
    return () => {
      clearTimeout(timer)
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
    if (!notice) return
    setClosedId(notice.id)
    void rememberClosed(notice.id)
    if (!viewerId) return
    const address = `/api/notices/${encodeURIComponent(notice.id)}/dismissal` as const
    askAs(viewerId)<'dismissNotice'>(address, { body: {}, ifLost: 'fail' }).catch(() => {}) // the phone remembers the closed notice
  }
  function handleHidden() {
    setNotice(null)
    setSheet('closed')
  }
  return (
    <NoticePopupActiveContext value={checking || notice !== null}>
      {children}
      {notice && sheet === 'closed' && <NoticePopupTrigger begin={show} />}
      {/* Opening another page closes the sheet. The notice doesn't count as closed by the viewer, so it may
          show again on another day. */}
      {sheet === 'open' && <CloseOnNavigation onClose={() => setSheet('closing')} />}
      {notice && (
        <NoticeSheet notice={notice} visible={sheet === 'open'} onClose={close} onHidden={handleHidden} />
      )}
    </NoticePopupActiveContext>
  )
}
