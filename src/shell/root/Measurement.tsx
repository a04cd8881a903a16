import { useEffect } from 'react'
import { AppAnalyticsPrompt } from '@/features/attribution/AppAnalyticsPrompt'
import { startMeasurement } from '@/features/attribution/startMeasurement'

/** Begins to measure, as far as the viewer allows it, and opens the pages that campaigns lead to. */
export function Measurement({ open }: { open: (path: string, mode: 'push') => void }) {
  useEffect(() => startMeasurement(path => open(path, 'push')), [open])
  return <AppAnalyticsPrompt />
}
