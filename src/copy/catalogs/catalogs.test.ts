import { messageSegments } from '../messageSegments'
import { en } from './en'
import { ko } from './ko'

const PLACEHOLDER = /\{([A-Za-z][A-Za-z0-9_]*)\}/g

const keys = Object.keys(en) as (keyof typeof en)[]

const namesIn = (text: string) =>
  [...new Set(Array.from(text.matchAll(PLACEHOLDER), found => found[1]))].sort().join()

/** Returns the plain texts and the texts of the plural blocks, or null if a block is malformed. */
const wordingsOf = (text: string) =>
  messageSegments(text)?.flatMap(part => (typeof part === 'string' ? part : Object.values(part.branches)))

test('Korean and English texts have the same placeholders', () => {
  expect(keys.filter(key => namesIn(en[key]) !== namesIn(ko[key]))).toEqual([])
})

test('no text has a brace outside its placeholders', () => {
  const isSound = (text: string) =>
    wordingsOf(text)?.every(wording => !/[{}]/.test(wording.replace(PLACEHOLDER, '')))
  expect(keys.filter(key => !isSound(en[key]) || !isSound(ko[key]))).toEqual([])
})

test('every text exists in Korean, without plural forms', () => {
  expect(keys.filter(key => !ko[key].trim() || ko[key].includes('plural,'))).toEqual([])
})
