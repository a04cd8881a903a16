import { sendWithRetry } from './sendOrThrow'

test.each([
  ['at once is sent a second time', 0, 2],
  ['after 30 seconds is not sent again', 30_000, 1],
])('a request that fails %s', async (_, ms, times) => {
  jest.useFakeTimers()
  const send = jest.fn(async () => {
    await new Promise(resolve => setTimeout(resolve, ms))
    throw new TypeError('Network request failed')
  })
  const failure = sendWithRetry(send, en => en).catch((error: Error) => error.message)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(await failure).toBe("Couldn't reach VORDA. Check your connection and try again.")
  expect(send).toHaveBeenCalledTimes(times)
})
