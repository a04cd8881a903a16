import { message } from '../src/copy/message'

type Figure = { name: string; value: number; unit: string; limit?: number }

const ROUNDS = 15
const CALLS = 20_000

/** Returns the median duration of a call in microseconds. */
function microseconds(call: (n: number) => string): number {
  const rounds = Array.from({ length: ROUNDS }, () => {
    let length = 0
    const start = performance.now()
    for (let n = 0; n < CALLS; n++) length += call(n).length
    const spent = performance.now() - start
    if (length === 0) throw new Error('The texts are empty')
    return (spent * 1000) / CALLS
  })
  return rounds.sort((a, b) => a - b)[Math.floor(ROUNDS / 2)] ?? NaN
}

/** Measures how long it takes to look up a text and fill in its values. */
export async function messages(): Promise<Figure[]> {
  return [
    {
      name: 'plain text',
      value: microseconds(n => message('en', 'coins.balanceLine', { balance: n })),
      unit: 'µs',
      limit: 2,
    },
    {
      name: 'text with a plural',
      value: microseconds(n => message('en', 'coins.amount', { count: n })),
      unit: 'µs',
      limit: 10,
    },
  ]
}
