import { useStudioText } from '@/features/creator/useStudioText'
import { phrase, type Phrase } from '@/rules/phrase'

type Values = Readonly<Record<string, string | number>>

/** Says a phrase in the viewer's language. Controls that are labelled with it keep their English ids. */
export function useStudioPhrase() {
  const t = useStudioText()
  return (texts: Phrase, values?: Values) => {
    const { en, ko, ja, ...others } = texts
    if (!values) return t(en, ko, ja, others)
    const filled = (locale: keyof Phrase) => phrase(texts, locale, values)
    return t(filled('en'), filled('ko'), filled('ja'), {
      'zh-Hant': filled('zh-Hant'),
      'zh-Hans': filled('zh-Hans'),
      pt: filled('pt'),
      es: filled('es'),
    })
  }
}

export type StudioPhrase = ReturnType<typeof useStudioPhrase>
