import { z } from 'zod'

z.config({
  /**
   * Keeps Zod from generating code for each schema. The phone's JavaScript engine can't run generated code,
   * and in browsers such code is faster only after thousands of values.
   */
  jitless: true,
  /**
   * Turns off Zod's support for circular values, which takes time. All values checked here come from JSON,
   * which can't be circular.
   */
  memoizer: { attach() {}, guard() {}, alloc: (_schema, _payload, empty) => empty },
})

interface DeferredSchema {
  build: () => z.ZodType
  built?: z.ZodType
}

const schemaOf = (later: DeferredSchema) => (later.built ??= later.build())

/** One handler for all lazy schemas, because hundreds of them are created when the app starts. */
const buildOnFirstUse: ProxyHandler<DeferredSchema> = {
  get: (later, key) => Reflect.get(schemaOf(later), key),
  set: (later, key, value) => Reflect.set(schemaOf(later), key, value),
  has: (later, key) => Reflect.has(schemaOf(later), key),
  getPrototypeOf: later => Reflect.getPrototypeOf(schemaOf(later)),
}

/**
 * Returns a proxy that builds the schema when it is first used. Building hundreds of schemas noticeably slows
 * down the app's start, and one screen needs only a few. The cast is needed because TypeScript can't infer
 * that the proxy behaves like the schema.
 */
export const lazySchema = <Schema extends z.ZodType>(build: () => Schema) =>
  new Proxy<DeferredSchema>({ build }, buildOnFirstUse) as unknown as Schema
