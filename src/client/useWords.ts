import { signsHeld } from '@/copy/format'
import { rememberEnglish } from '@/rules/controlId'
import { phrase, type Phrase } from '@/rules/phrase'
import { useVorda } from './useVorda'

/** The words of a table in the viewer's language: `const say = useWords(WALLET_TEXTS)`, `say('enough', { coins })`. */
export function useWords<Word extends string>(table: Readonly<Record<Word, Phrase>>) {
  const { locale } = useVorda()
  return (word: Word, values?: Readonly<Record<string, string | number>>) => {
    const shown = signsHeld(phrase(table[word], locale, values))
    if (!values) rememberEnglish(shown, table[word].en)
    return shown
  }
}
