const UINT32 = 2 ** 32

/** Returns a random seed for `shuffledRow`, which shuffles the works on a shelf. */
export const newShuffleSeed = (random: () => number = Math.random): number => Math.floor(random() * UINT32)

/** Hashes the key with FNV-1a, starting from the seed. */
function hash(seed: number, key: string): number {
  let state = seed
  for (const character of key) state = Math.imul(state ^ (character.codePointAt(0) ?? 0), 16777619)
  return state
}

/** Returns a random number generator (mulberry32). Its numbers are at least 0 and below 1. */
function createRandom(start: number): () => number {
  let state = start
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mix = Math.imul(state ^ (state >>> 15), state | 1)
    mix ^= mix + Math.imul(mix ^ (mix >>> 7), mix | 61)
    return ((mix ^ (mix >>> 14)) >>> 0) / UINT32
  }
}

/** Shuffles the items. The same seed and key give the same order on every device. */
export function shuffledRow<Item>(items: readonly Item[], seed: number, key: string): Item[] {
  const row = [...items]
  const random = createRandom(hash(seed, key))
  for (let lastIndex = row.length - 1; lastIndex > 0; lastIndex--) {
    const chosenIndex = Math.floor(random() * (lastIndex + 1))
    const item = row[chosenIndex] as Item
    row[chosenIndex] = row[lastIndex] as Item
    row[lastIndex] = item
  }
  return row
}
