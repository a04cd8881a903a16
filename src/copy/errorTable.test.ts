import { ERROR_COPY } from './errorTable'

// A language that is left out of a row silently reads English.
test.each(['ko', 'ja', 'zh-Hant', 'zh-Hans', 'pt', 'es'] as const)(
  'every error speaks the language of the interface: %s',
  locale => {
    const english = Object.keys(ERROR_COPY).filter(
      code => ERROR_COPY[code]?.[locale] === ERROR_COPY[code]?.en,
    )
    expect(english).toEqual([])
  },
)
