import { useEffect, useEffectEvent } from 'react'
import type { LoadResult } from '@/client/useRead'
import { appActivity } from '@/platform/appActivity'

const POLL_INTERVAL_MS = 5000

const FINAL_STATUSES = ['READY', 'FAILED', 'REJECTED']

type Processed = readonly { status: string }[]

/** Reloads a list of files at intervals until the service has processed all of them. */
export function useProcessingPoll({ data, loading, reload }: LoadResult<Processed>): void {
  const isProcessing = !loading && (data ?? []).some(({ status }) => !FINAL_STATUSES.includes(status))
  const readAgain = useEffectEvent(() => void reload())
  useEffect(() => {
    if (!isProcessing) return
    const timer = setTimeout(() => readAgain(), POLL_INTERVAL_MS)
    return () => clearTimeout(timer)
  }, [isProcessing])
}

export function useReloadOnReturn({ reload }: Pick<LoadResult<unknown>, 'reload'>): void {
  const readAgain = useEffectEvent(() => void reload())
  useEffect(() => appActivity.onChange(active => active && readAgain()), [])
}
