import { createContext, use, type ReactNode } from 'react'
import type { LoadResult } from '@/client/useRead'
import type { CommentPage } from '@/contract/comments'

export interface WatchDetailsEntry {
  label: string
  body: ReactNode
}

export interface WatchWorkspace {
  /** Opens the comments. */
  open: () => void
  /** The top comment, loaded as a list with at most one comment. */
  topComments: LoadResult<CommentPage>
  openDetails: (entry: WatchDetailsEntry) => void
}

/** Lets the content of a video's page open its comments and details. */
export const WatchWorkspaceContext = createContext<WatchWorkspace | null>(null)

/** Returns the function that opens the details; null on a page without them. */
export const useWatchDetails = () => use(WatchWorkspaceContext)?.openDetails ?? null
