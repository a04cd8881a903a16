import { useWords } from '@/client/useWords'
import { rememberEnglishLabel } from '@/rules/controlId'
import type { Phrase } from '@/rules/phrase'

/** Like `useWords`, for labels whose controls take their test ids from the English text. */
export function useStudioText<Word extends string>(table: Readonly<Record<Word, Phrase>>) {
  const say = useWords(table)
  return (word: Word, values?: Readonly<Record<string, string | number>>) => {
    const shown = say(word, values)
    /** Texts with inserted values are never used for test ids. */
    if (!values) rememberEnglishLabel(shown, table[word].en)
    return shown
  }
}
