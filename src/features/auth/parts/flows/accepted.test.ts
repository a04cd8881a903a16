import { answered } from './accepted'

test.each([
  ['at once is asked for once more', 0, 2],
  ['after all the time of a call is told at last', 30_000, 1],
])('an answer that is lost %s', async (_, ms, times) => {
  jest.useFakeTimers()
  const send = jest.fn(async () => {
    await new Promise(resolve => setTimeout(resolve, ms))
    throw new TypeError('Network request failed')
  })
  const failure = answered(send, en => en).catch((error: Error) => error.message)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(await failure).toBe("Couldn't reach VORDA. Check your connection and try again.")
  expect(send).toHaveBeenCalledTimes(times)
})
