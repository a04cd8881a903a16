import { useEffect, useEffectEvent } from 'react'
import type { Load } from '@/client/useRead'
import { appActivity } from '@/platform/appActivity'

const AGAIN_MS = 5000

const SETTLED = ['READY', 'FAILED', 'REJECTED']

type Processed = readonly { status: string }[]

/**
 * Reads a list of files again until none of them is being processed. Each wait begins when a read has ended,
 * whatever it brought: an unchanged list is no new one.
 */
export function useProcessingPoll({ data, loading, reload }: Load<Processed>): void {
  const waiting = !loading && (data ?? []).some(({ status }) => !SETTLED.includes(status))
  const readAgain = useEffectEvent(() => void reload())
  useEffect(() => {
    if (!waiting) return
    const timer = setTimeout(() => readAgain(), AGAIN_MS)
    return () => clearTimeout(timer)
  }, [waiting])
}

/** Reads the list again whenever the app comes back to the front. */
export function useReloadOnReturn({ reload }: Pick<Load<unknown>, 'reload'>): void {
  const readAgain = useEffectEvent(() => void reload())
  useEffect(() => appActivity.onChange(active => active && readAgain()), [])
}
