/**
 * Array methods that Hermes, the phone's JavaScript engine, supports although tsconfig.json allows only
 * ES2022. Hermes does not support `toSorted`.
 */
interface NewerArray<T> {
  findLast<Found extends T>(fits: (value: T, index: number) => value is Found): Found | undefined
  findLast(fits: (value: T, index: number) => unknown): T | undefined
  findLastIndex(fits: (value: T, index: number) => unknown): number
  toReversed(): T[]
}
interface ReadonlyArray<T> extends NewerArray<T> {}
interface Array<T> extends NewerArray<T> {}
