import { useLayoutEffect, useSyncExternalStore } from 'react'
import type { CommunityComment } from '@/contract/comments'
import { initialCommentView, type CommentTranslationView } from '@/rules/comments/commentTranslationView'
import { subscribeToNothing } from '@/rules/createStore'
import { useCommentTranslations } from './parts/translation/CommentTranslationProvider'
import type { CommentTranslationValue } from './useCommentTranslationController'

const NONE: CommentTranslationView = { kind: 'none' }

/**
 * Returns a comment's translation, and requests it while the comment is mounted. Pass null to request
 * nothing. Without `value`, the translations of the surrounding list are used.
 */
export function useCommentTranslation(comment: CommunityComment | null, value?: CommentTranslationValue) {
  const provided = useCommentTranslations()
  const { controller, available, enabled } = value ?? provided
  const latestView = useSyncExternalStore(controller?.subscribe ?? subscribeToNothing, () =>
    controller && comment ? controller.viewOf(comment) : null,
  )
  useLayoutEffect(() => {
    if (!controller || !comment) return
    controller.register(comment)
    return () => controller.release(comment.id)
  }, [controller, comment])
  const view = latestView ?? (comment ? initialCommentView(comment, available, enabled) : NONE)
  return { view, controller }
}
