import { isUiLocale, type UiLocale } from './locales'

/** Returns the canonical form of a tag, because some phones use old codes, such as "in" for Indonesian. */
function canonicalTag(tag: string): string | null {
  try {
    return Intl.getCanonicalLocales(tag.trim().replaceAll('_', '-'))[0] ?? null
  } catch {
    return null // malformed tag
  }
}

/** Chinese is distinguished by its script, or by its region if the tag has no script. */
function chineseLocale(subtags: readonly string[]): UiLocale | null {
  const script = subtags.find(subtag => /^[a-z]{4}$/.test(subtag))
  if (script) return script === 'hant' ? 'zh-Hant' : script === 'hans' ? 'zh-Hans' : null
  return subtags.some(subtag => ['tw', 'hk', 'mo'].includes(subtag)) ? 'zh-Hant' : 'zh-Hans'
}

export function uiLocaleForTag(tag: string): UiLocale | null {
  const [language, ...rest] = canonicalTag(tag)?.toLowerCase().split('-') ?? []
  if (language === 'zh') {
    const extension = rest.findIndex(subtag => subtag.length === 1)
    return chineseLocale(extension < 0 ? rest : rest.slice(0, extension))
  }
  return isUiLocale(language) ? language : null
}

const MAX_HEADER_ENTRIES = 32
const WEIGHT_PARAMETER = /^\s*q\s*(?:=|$)/i
const WEIGHT = /^\s*q\s*=\s*(0(?:\.\d{0,3})?|1(?:\.0{0,3})?)\s*$/i

/**
 * Returns the weight of a language in the `Accept-Language` header. A malformed or repeated weight counts as
 * 0, which excludes the language.
 */
function weightOf(parameters: readonly string[]): number {
  const [weight, ...more] = parameters.filter(parameter => WEIGHT_PARAMETER.test(parameter))
  if (weight === undefined) return 1
  return more.length > 0 ? 0 : Number(WEIGHT.exec(weight)?.[1] ?? 0)
}

export function uiLocaleFromAcceptLanguage(
  header: string | null | undefined,
  offered: (locale: UiLocale) => boolean = () => true,
): UiLocale | null {
  const requestedLanguages = (header ?? '')
    .split(',', MAX_HEADER_ENTRIES)
    .map(entry => {
      const [tag = '', ...parameters] = entry.split(';')
      return { tag: tag.trim(), weight: weightOf(parameters) }
    })
    .filter(({ tag, weight }) => tag !== '' && tag !== '*' && weight > 0)
    .sort((a, b) => b.weight - a.weight)
  for (const { tag } of requestedLanguages) {
    const locale = uiLocaleForTag(tag)
    if (locale && offered(locale)) return locale
  }
  return null
}
