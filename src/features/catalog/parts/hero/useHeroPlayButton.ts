import { useLayoutEffect, useRef, useState } from 'react'
import type { Ask } from '@/client/createAsk'
import { readPath } from '@/client/reads'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard } from '@/contract/catalog'
import type { UiLocale } from '@/copy/locales'
import { goTo } from '@/design/navigation/goTo'
import { rememberPage } from '@/design/navigation/rememberPage'
import { homePlaybackTarget, homeResumePath, type HomeHeroAction } from '@/rules/catalog/homeHeroAction'

/** Returns the path that plays the work's first episode. Throws when the slug now belongs to another work. */
async function findFirstEpisodePath(
  ask: Ask,
  { id, slug }: CatalogWorkCard,
  locale: UiLocale,
  signal: AbortSignal,
) {
  const detail = await ask<'work'>(readPath.work(slug, locale), { signal })
  if (detail.work.id !== id) throw new Error('HOME_STORY_CHANGED')
  return homePlaybackTarget(detail)
}

const IDLE = { loading: false, failed: false }

interface HeroPlayOptions {
  work: CatalogWorkCard
  action: HomeHeroAction
  active: boolean
  openPage: () => void
  onFailed: () => void
}

/**
 * Handles presses on the hero's button. Ignores further presses while the first one is still opening a page.
 */
export function useHeroPlayButton({ work, action, active, openPage, onFailed }: HeroPlayOptions) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const actionKey = action.kind === 'resume' ? action.episodeId : action.kind
  // When any of these values changes, the pending press is cancelled and its error disappears.
  const identity = JSON.stringify([work.id, locale, viewer?.id, active, actionKey])
  const [state, setState] = useState({ identity, ...IDLE })
  if (state.identity !== identity) setState({ identity, ...IDLE })

  const pendingPress = useRef<{ identity: string; controller: AbortController } | null>(null)
  useLayoutEffect(
    () => () => {
      if (pendingPress.current?.identity !== identity) return
      pendingPress.current.controller.abort()
      pendingPress.current = null
    },
    [identity],
  )

  function finish({ failed }: { failed: boolean }) {
    pendingPress.current = null
    setState({ identity, loading: false, failed })
  }

  async function playFirst(signal: AbortSignal) {
    setState({ identity, loading: true, failed: false })
    const runIfStillHere = rememberPage()
    const target = await findFirstEpisodePath(ask, work, locale, signal).catch(() => null) // the hero then shows an error
    if (signal.aborted) return
    if (target)
      return runIfStillHere(
        () => goTo(target),
        () => finish({ failed: false }),
      )
    finish({ failed: true })
    onFailed()
  }

  function press() {
    if (!active || pendingPress.current) return
    const controller = new AbortController()
    // A press that opens a page stays pending until `active` becomes false, which changes `identity`.
    pendingPress.current = { identity, controller }
    if (action.kind === 'resume') goTo(homeResumePath(action.episodeId))
    else if (action.kind === 'work') openPage()
    else void playFirst(controller.signal)
  }
  return { ...state, press }
}
