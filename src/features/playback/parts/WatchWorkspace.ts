import { createContext, use, type ReactNode } from 'react'
import type { Load } from '@/client/useRead'
import type { CommentPage } from '@/contract/comments'

export interface WatchDetailsEntry {
  label: string
  body: ReactNode
}

export interface WatchWorkspace {
  /** Opens the comments. */
  open: () => void
  /** A page that holds the best comment alone. */
  top: Load<CommentPage>
  openDetails: (entry: WatchDetailsEntry) => void
}

/** What the page of a video can open over itself. */
export const WatchWorkspaceContext = createContext<WatchWorkspace | null>(null)

/** Null where nothing lies over the page. */
export const useWatchDetails = () => use(WatchWorkspaceContext)?.openDetails ?? null
