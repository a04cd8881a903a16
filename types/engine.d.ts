/**
 * Array methods that Hermes, the phone's script engine, has beyond the ES2022 of tsconfig.json. `toSorted` is
 * missing in Hermes.
 */
interface NewerArray<T> {
  findLast<Found extends T>(fits: (value: T, index: number) => value is Found): Found | undefined
  findLast(fits: (value: T, index: number) => unknown): T | undefined
  findLastIndex(fits: (value: T, index: number) => unknown): number
  toReversed(): T[]
}
interface ReadonlyArray<T> extends NewerArray<T> {}
interface Array<T> extends NewerArray<T> {}
