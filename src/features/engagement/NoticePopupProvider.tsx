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

/**
 * Looks for a notice to show, at the start and whenever the app becomes active or the viewer changes. Returns
 * true until the first search has ended, and while a later one loads notices. Other prompts wait meanwhile.
 */
function useNoticeSearch(hasNotice: boolean, onFound: (notice: NoticeItem) => void): boolean {
  const { viewer, ready, locale } = useVorda()
  const firstContentShown = useFirstContentShown()
  const viewerId = viewer?.id ?? null
  const canSearch = firstContentShown && ready
  const [searching, setSearching] = useState(true)

  // The search that was started last. Results of earlier ones are ignored.
  const latestSearch = useRef({ key: '', at: 0 })
  // Calls the `onFound` of the latest render, because its values may change while `search` waits.
  const reportNotice = useEffectEvent(onFound)
  const search = useEffectEvent(async (searchedViewerId: string | null) => {
    const today = localDayKey(new Date())
    const key = `${today}:${searchedViewerId ?? ''}`
    const { key: previousKey, at } = latestSearch.current
    // For the same day and viewer, searches at most once a minute, and not while there is a notice.
    if (key === previousKey && (hasNotice || Math.abs(Date.now() - at) < FOREGROUND_RECHECK_MS)) return
    const thisSearch = { key, at: Date.now() }
    latestSearch.current = thisSearch
    const isDue = noticePopupDue(await read(NOTICE_POPUP_DAY_KEY), today)
    if (latestSearch.current !== thisSearch) return
    // `searching` is already true during the first search, which has no `previousKey`.
    if (isDue && previousKey) setSearching(true)
    const notice = isDue ? await findNotice(locale).catch(() => null) : null // the next search tries again
    if (latestSearch.current !== thisSearch) return
    if (notice) reportNotice(notice)
    setSearching(false)
  })
  useEffect(() => {
    if (!canSearch) return
    // Starts a moment later. Otherwise, the notice could open before the question about an app update.
    const timer = setTimeout(() => void search(viewerId))
    const stopListening = appActivity.onChange(active => active && void search(viewerId))
    return () => {
      clearTimeout(timer)
      stopListening()
    }
  }, [canSearch, viewerId])
  return searching
}

/** Shows at most one notice a day, when the viewer is not busy. */
export function NoticePopupProvider({ children }: { children: ReactNode }) {
  const viewerId = useVorda().viewer?.id ?? null
  const [notice, setNotice] = useState<NoticeItem | null>(null)
  const [sheet, setSheet] = useState<'closed' | 'open' | 'closing'>('closed')
  // Id of the notice that the viewer closed last, in case the phone could not store it.
  const [closedId, setClosedId] = useState<string | null>(null)
  const searching = useNoticeSearch(notice !== null, foundNotice => {
    if (foundNotice.id !== closedId && sheet === 'closed') setNotice(foundNotice)
  })

  function show() {
    setSheet('open')
    // Only one notice is shown a day. The day on which the sheet opens counts, not the day on which the
    // notice was found.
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
    <NoticePopupActiveContext value={searching || notice !== null}>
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
