import { ERROR_COPY } from './errorTable'

// A language that is missing in a row would silently fall back to English.
test.each(['ko', 'ja', 'zh-Hant', 'zh-Hans', 'pt', 'es'] as const)(
  'every error text is translated into %s',
  locale => {
    const english = Object.keys(ERROR_COPY).filter(
      code => ERROR_COPY[code]?.[locale] === ERROR_COPY[code]?.en,
    )
    expect(english).toEqual([])
  },
)
