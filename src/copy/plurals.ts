import type { UiLocale } from './locales'
import { messageSegments } from './messageSegments'
import { messageValueOf, type MessageValues } from './messageValues'

export type PluralCategory = 'one' | 'few' | 'many' | 'other'

type PluralRule = Readonly<{ categories: readonly PluralCategory[]; of: (whole: number) => PluralCategory }>

const TWO = Object.freeze(['one', 'other'] as const)
const FOUR = Object.freeze(['one', 'few', 'many', 'other'] as const)

const isFew = (n: number) => n % 10 >= 2 && n % 10 <= 4 && !(n % 100 >= 12 && n % 100 <= 14)

const single: PluralRule = { categories: TWO, of: n => (n === 1 ? 'one' : 'other') }
const upToOne: PluralRule = { categories: TWO, of: n => (n <= 1 ? 'one' : 'other') }
const eastSlavic: PluralRule = {
  categories: FOUR,
  of: n => (n % 10 === 1 && n % 100 !== 11 ? 'one' : isFew(n) ? 'few' : 'many'),
}
const polish: PluralRule = { categories: FOUR, of: n => (n === 1 ? 'one' : isFew(n) ? 'few' : 'many') }
const czech: PluralRule = {
  categories: FOUR,
  of: n => (n === 1 ? 'one' : n >= 2 && n <= 4 ? 'few' : 'other'),
}
const withoutPlural: PluralRule = { categories: Object.freeze(['other'] as const), of: () => 'other' }

/** The plural rules of each language. The phone's JavaScript engine has no `Intl.PluralRules`. */
const RULES = new Map<string, PluralRule>(
  Object.entries({
    en: single,
    de: single,
    nl: single,
    sv: single,
    it: single,
    es: single,
    pt: single,
    tr: single,
    fr: upToOne,
    hi: upToOne,
    ru: eastSlavic,
    uk: eastSlavic,
    pl: polish,
    cs: czech,
  } satisfies Partial<Record<UiLocale, PluralRule>>),
)

const ruleOf = (locale: string) => RULES.get(locale) ?? withoutPlural

export const pluralCategory = (locale: string, n: number): PluralCategory =>
  Number.isInteger(n) ? ruleOf(locale).of(Math.abs(n)) : 'other'

export const pluralCategories = (locale: string): readonly PluralCategory[] => ruleOf(locale).categories

/**
 * Returns a count as a number, even if it was formatted before, such as "1,234". NaN if it is not a number.
 */
export function messageNumber(value: number | string): number {
  if (typeof value === 'number') return value
  const digits = value.replace(/[\s']/g, '')
  if (!/^-?[0-9]+(?:[.,][0-9]+)*$/.test(digits)) return NaN
  const [whole = '', ...groups] = digits.split(/[.,]/)
  // Marks before groups of three digits separate thousands. Otherwise a single one is the decimal mark.
  if (groups.every(group => group.length === 3)) return Number(whole + groups.join(''))
  return groups.length === 1 ? Number(`${whole}.${groups[0]}`) : NaN
}

/** Replaces each plural block with its text for the given count. */
export function selectPlurals(text: string, locale: string, values: MessageValues, key: string): string {
  if (!text.includes('plural,')) return text
  const segments = messageSegments(text)
  if (!segments) throw new Error(`Malformed plural message: ${key}`)
  return segments
    .map(segment => {
      if (typeof segment === 'string') return segment
      const { name, branches } = segment
      const value = messageValueOf(values, name, key)
      const count = messageNumber(value)
      const wording = branches[`=${count}`] ?? branches[pluralCategory(locale, count)] ?? branches.other ?? ''
      return wording.replaceAll('#', () => String(value))
    })
    .join('')
}
