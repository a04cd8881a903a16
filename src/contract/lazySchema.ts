import { z } from 'zod'

z.config({
  /**
   * Zod's generated code is only faster after thousands of records, and the phone's engine can't run
   * generated code.
   */
  jitless: true,
  /**
   * Turns off Zod's support for circular values, which takes time. All values checked here come from JSON,
   * which has none.
   */
  memoizer: { attach() {}, guard() {}, alloc: (_schema, _payload, empty) => empty },
})

interface DeferredSchema {
  build: () => z.ZodType
  built?: z.ZodType
}

const schemaOf = (later: DeferredSchema) => (later.built ??= later.build())

/** Shared by all lazy schemas, as hundreds are declared when a page starts. */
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
