import { useWords } from '@/client/useWords'
import { rememberEnglish } from '@/rules/controlId'
import type { Phrase } from '@/rules/phrase'

/** The words of a table, as `useWords` gives them, for labels whose controls take their ids from the English text. */
export function useStudioText<Word extends string>(table: Readonly<Record<Word, Phrase>>) {
  const say = useWords(table)
  return (word: Word, values?: Readonly<Record<string, string | number>>) => {
    const shown = say(word, values)
    /** No control is named by a text that holds values. */
    if (!values) rememberEnglish(shown, table[word].en)
    return shown
  }
}
