import { createContext, use, type ReactNode } from 'react'
import type { CommentTranslationValue } from '../../useCommentTranslationController'

const NO_TRANSLATIONS: CommentTranslationValue = { controller: null, available: false, enabled: false }

const TranslationContext = createContext(NO_TRANSLATIONS)

interface CommentTranslationProviderProps {
  value: CommentTranslationValue
  children?: ReactNode
}

/** Provides the translations of a list to its comments and settings. */
export const CommentTranslationProvider = ({ value, children }: CommentTranslationProviderProps) => (
  <TranslationContext value={value}>{children}</TranslationContext>
)

export const useCommentTranslations = () => use(TranslationContext)
