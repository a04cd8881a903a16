import { z } from 'zod'

z.config({
  /** Code made for each schema pays only after thousands of records, and the phone's engine cannot run any. */
  jitless: true,
  /** Watches for values that hold themselves; what is checked here was JSON, and the watching takes time. */
  memoizer: { attach() {}, guard() {}, alloc: (_schema, _payload, empty) => empty },
})

interface Later {
  build: () => z.ZodType
  built?: z.ZodType
}

const schemaOf = (later: Later) => (later.built ??= later.build())

/** One for all: hundreds of schemas are named at the start of a page, and few of them are used. */
const whenUsed: ProxyHandler<Later> = {
  get: (later, key) => Reflect.get(schemaOf(later), key),
  set: (later, key, value) => Reflect.set(schemaOf(later), key, value),
  has: (later, key) => Reflect.has(schemaOf(later), key),
  getPrototypeOf: later => Reflect.getPrototypeOf(schemaOf(later)),
}

/**
 * A schema that is built when it is first used. Building hundreds of schemas costs a phone a
 * noticeable part of its start-up, and one screen needs only a few of them. The types can't tell that what stands in
 * for a schema answers as it does.
 */
export const lazySchema = <Schema extends z.ZodType>(build: () => Schema) =>
  new Proxy<Later>({ build }, whenUsed) as unknown as Schema
