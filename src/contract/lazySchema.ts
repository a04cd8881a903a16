import { z } from 'zod'

z.config({
  /** Code made for each schema pays only after thousands of records, and the phone's engine cannot run any. */
  jitless: true,
  /** Watches for values that hold themselves; what is checked here was JSON, and the watching takes time. */
  memoizer: { attach() {}, guard() {}, alloc: (_schema, _payload, empty) => empty },
})

/**
 * A schema that is built when it is first used. Building hundreds of schemas costs a phone a
 * noticeable part of its start-up, and one screen needs only a few of them.
 */
export function lazySchema<Schema extends z.ZodType>(build: () => Schema): Schema {
  let built: Schema | undefined
  const schema = () => (built ??= build())
  return new Proxy({} as Schema, {
    get: (_, key) => Reflect.get(schema(), key),
    set: (_, key, value) => Reflect.set(schema(), key, value),
    has: (_, key) => Reflect.has(schema(), key),
    getPrototypeOf: () => Reflect.getPrototypeOf(schema()),
  })
}
