import { useSyncExternalStore } from 'react'
import { subscribeToNothing } from '@/rules/createStore'
import type { CommentTranslationValue } from '../../useCommentTranslationController'
import { useCommentTranslations } from './CommentTranslationProvider'

/**
 * Returns the given translations, or else those of the surrounding list. The component renders again when
 * they change. No page uses this hook yet.
 */
export function useWatchedController(value?: CommentTranslationValue): CommentTranslationValue {
  const provided = useCommentTranslations()
  const translations = value ?? provided
  const { controller } = translations
  useSyncExternalStore(controller?.subscribe ?? subscribeToNothing, () => controller?.revision())
  return translations
}
