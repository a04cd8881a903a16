import type { ReactNode } from 'react'
import type { WorkDetail } from '@/contract/works'

export interface WatchCommentsProps {
  episodeId: string
  workSlug: string
  episodeTitle: string
  channel: WorkDetail['creator'] | null
  /** Told whether comments, details or a Thanks dialog lie over the page. */
  onOpenChange: (open: boolean) => void
  /** What the viewer sees now, for a comment on it; null where the video has no version. */
  currentScene: () => { mediaVersionId: string; offsetSeconds: number } | null
  onSeek: (seconds: number) => void
  onRequiredHeight: (height: number) => void
  /** Told whether the viewer is writing. */
  onDockChange: (docked: boolean) => void
  sheetHeight: number
  keyboardInset: number
  children?: ReactNode
}

/** The page of an episode with all that opens over it. No comments are read here, so it is the page alone. */
export const WatchComments = ({ children }: WatchCommentsProps) => children
