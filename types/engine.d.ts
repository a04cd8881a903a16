/**
 * Declares newer array methods one by one, because tsconfig.json allows only those of ES2022. Hermes, the
 * phone's JavaScript engine, supports the methods below, but not `toSorted`.
 */
interface NewerArray<T> {
  findLast<Found extends T>(fits: (value: T, index: number) => value is Found): Found | undefined
  findLast(fits: (value: T, index: number) => unknown): T | undefined
  findLastIndex(fits: (value: T, index: number) => unknown): number
  toReversed(): T[]
}
interface ReadonlyArray<T> extends NewerArray<T> {}
interface Array<T> extends NewerArray<T> {}
