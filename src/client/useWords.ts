import { noBreakSeparators } from '@/copy/format'
import { phrase, type Phrase } from '@/rules/phrase'
import { useVorda } from './useVorda'

/**
 * Returns a function for the texts of `table` in the viewer's language: `const say = useWords(WALLET_TEXTS)`,
 * `say('enough', { coins })`.
 */
export function useWords<Word extends string>(table: Readonly<Record<Word, Phrase>>) {
  const { locale } = useVorda()
  return (word: Word, values?: Readonly<Record<string, string | number>>) =>
    noBreakSeparators(phrase(table[word], locale, values))
}
