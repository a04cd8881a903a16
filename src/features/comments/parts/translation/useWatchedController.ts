import { useSyncExternalStore } from 'react'
import { neverChanges } from '@/rules/createStore'
import type { CommentTranslationValue } from '../../useCommentTranslationController'
import { useTranslations } from './CommentTranslationProvider'

/** The given translations, or those of the list around. Whoever calls is drawn anew whenever they change. */
export function useWatchedController(value?: CommentTranslationValue): CommentTranslationValue {
  const provided = useTranslations()
  const watched = value ?? provided
  const { controller } = watched
  useSyncExternalStore(controller?.subscribe ?? neverChanges, () => controller?.revision())
  return watched
}
