import { useWords } from '@/client/useWords'
import { rememberEnglishLabel } from '@/rules/controlId'
import type { Phrase } from '@/rules/phrase'

/**
 * Like `useWords`, but also remembers the English text of each label, because controls derive their test ids
 * from it.
 */
export function useStudioText<Word extends string>(table: Readonly<Record<Word, Phrase>>) {
  const say = useWords(table)
  return (word: Word, values?: Readonly<Record<string, string | number>>) => {
    const text = say(word, values)
    // Texts with inserted values are never used for test ids.
    if (!values) rememberEnglishLabel(text, table[word].en)
    return text
  }
}
