/*
 * Checks five translated catalogs against the English one. The English keys are the reference, and
 * each locale is read from its JSON file when its own test runs, so a missing or unparsable file
 * fails only that locale.
 */
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { en } from '@/copy/catalogs/en'
import { messageSegments } from '@/copy/messageSegments'

const keys = Object.keys(en) as (keyof typeof en)[]

const read = (locale: string): Record<string, string> =>
  JSON.parse(readFileSync(path.join(__dirname, `messages/${locale}.json`), 'utf8'))

/** Returns the names of the placeholders in a text, or null if a plural form is malformed. */
const valuesIn = (text: string) =>
  messageSegments(text) && [...new Set(text.match(/(?<=\{)[A-Za-z]\w*(?=\}|,\s*plural,)/g))].sort().join()

test.each(['ja', 'zh-Hant', 'zh-Hans', 'pt', 'es'])(
  '%s: every English text has a translation with the same placeholders',
  locale => {
    const catalog = read(locale)
    expect(Object.keys(catalog).sort()).toEqual([...keys].sort())
    // Filtering down to the failing keys makes the failure message name them. Blank texts count as
    // untranslated. Placeholders are compared as sorted, unique names, so a translation may
    // reorder or repeat them.
    expect(keys.filter(key => !catalog[key]?.trim() || valuesIn(catalog[key]) !== valuesIn(en[key]))).toEqual(
      [],
    )
  },
)
