import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { z } from 'zod'

const JUNK: unknown[] = [
  undefined,
  null,
  true,
  NaN,
  -1,
  1n,
  '',
  'abc',
  Symbol('s'),
  [],
  [null],
  {},
  () => 1,
  new Date(NaN),
]

const TEXTS = [
  '',
  ' ',
  'abc',
  '-',
  '.',
  '-0.0000',
  '1.5',
  '30',
  '1e999',
  '٣',
  '\u0000',
  '\ud800',
  '%E0%A4%A',
  '__proto__',
  '9'.repeat(60),
  '12.0000',
  '2026-02-28',
  '2026-02-30',
  '2026-99-99T99:99:99Z',
  '2026-03-01T00:00:00.000Z',
  '9999-12-31T00:00:00.000Z',
  '://',
  'https://',
  'https://a.b/c?d#e',
  '/work/a',
  '1.2.3',
  'USD',
  'ko',
  'a@b.co',
  '1,,2',
  'a'.repeat(64),
  '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b',
]
const NUMBERS = [0, 1, 3, -1, 0.5, 60, 2026, 1e21, Number.MAX_SAFE_INTEGER]

type SchemaDefinition = z.core.$ZodTypes['_zod']['def']
type Pick = <Item>(items: readonly Item[]) => Item

/** Returns a function that picks items at random, but the same ones on every run. */
function pickFrom(seed: number): Pick {
  let state = seed
  return items => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) & 0x7fffffff
    return items[(state >>> 8) % items.length]!
  }
}

/**
 * Returns a value that has the fields of the schema, but mostly invalid texts and numbers in them. Zod calls
 * an object's own `refine` checks even for such a value, so these checks must not throw.
 */
function malformed(schema: z.core.$ZodType, pick: Pick): unknown {
  const def = (schema as z.ZodType).def as SchemaDefinition
  const several = <Item>(make: () => Item) => Array.from({ length: pick([0, 1, 2, 3]) }, make)
  switch (def.type) {
    case 'object':
      return Object.fromEntries(
        Object.entries(def.shape)
          .map(([key, field]) => [key, malformed(field, pick)] as const)
          .filter(([, value]) => value !== undefined),
      )
    case 'array':
      return several(() => malformed(def.element, pick))
    case 'tuple':
      return def.items.map(item => malformed(item, pick))
    case 'record':
      return Object.fromEntries(
        several(() => [String(malformed(def.keyType, pick)), malformed(def.valueType, pick)]),
      )
    case 'intersection':
      return Object.assign({}, malformed(def.left, pick), malformed(def.right, pick))
    case 'union':
      return malformed(pick(def.options), pick)
    case 'enum':
      return pick(Object.values(def.entries))
    case 'literal':
      return pick(def.values)
    case 'string':
      return pick(TEXTS)
    case 'number':
      return pick(NUMBERS)
    case 'boolean':
      return pick([true, false])
    case 'null':
      return null
    case 'optional':
    case 'default':
    case 'prefault':
      return pick([true, true, false]) ? malformed(def.innerType, pick) : undefined
    case 'nullable':
      return pick([true, true, false]) ? malformed(def.innerType, pick) : null
    case 'readonly':
    case 'nonoptional':
    case 'catch':
      return malformed(def.innerType, pick)
    case 'pipe':
      return malformed(def.in, pick)
    case 'lazy':
      return malformed(def.getter(), pick)
    case 'unknown':
    case 'any':
    case 'never':
    case 'transform':
    case 'custom':
      return pick(JUNK)
    default:
      throw new Error(`No malformed value is known for a schema of the type ${def.type}`)
  }
}

/**
 * Collects the schemas in `value` and all schemas nested in them. A schema that is used in several others is
 * collected only once, so that it is not tested repeatedly.
 */
function collectSchemas(value: unknown, name: string, found: Map<object, [z.ZodType, name: string]>): void {
  if (typeof value !== 'object' || value === null || found.has(value)) return
  if (value instanceof z.ZodType) {
    const { def } = value
    // A transform only receives values that its pipe has validated, so it is tested with the pipe and not
    // alone.
    if (found.has(def) || def.type === 'transform') return
    found.set(def, [value, name])
    for (const [key, part] of Object.entries(def)) {
      if (key !== 'checks') collectSchemas(part, name, found)
    }
    return
  }
  for (const [key, member] of Object.entries(value)) collectSchemas(member, `${name}.${key}`, found)
}

/**
 * True when a schema has checks of its own, which are tested with many values. Other schemas only validate
 * their parts, so one value is enough.
 */
const hasRules = ({ def }: z.ZodType) =>
  ['pipe', 'intersection', 'custom'].includes(def.type) || (def.checks ?? []).length > 0

test('no schema throws when it parses an invalid value', () => {
  const found = new Map<object, [z.ZodType, name: string]>()
  for (const file of readdirSync(__dirname, { recursive: true, encoding: 'utf8' })) {
    if (file.endsWith('.ts') && !file.endsWith('.test.ts'))
      collectSchemas(jest.requireActual<object>(join(__dirname, file)), file, found)
  }

  const thrown: object[] = []
  for (const [schema, name] of found.values()) {
    const pick = pickFrom(name.length)
    const shaped = Array.from({ length: hasRules(schema) ? 25 : 1 }, () => malformed(schema, pick))
    for (const value of [...JUNK, ...shaped]) {
      try {
        schema.safeParse(value)
      } catch (error) {
        thrown.push({ schema: name, value, error })
        break
      }
    }
  }
  expect(found.size).toBeGreaterThan(1000)
  expect(thrown).toEqual([])
})
