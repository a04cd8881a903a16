/** Throttled saves are skipped until this much time has passed since the last request. */
export const PROGRESS_SAVE_INTERVAL_MS = 15_000

/** An episode that was left this close to its end starts over. */
const END_MARGIN_SECONDS = 0.25

export const episodeStart = (position: number, duration: number): number =>
  Number.isFinite(position) && position >= 0 && position < duration - END_MARGIN_SECONDS ? position : 0

/**
 * Returns `save`, which sends the viewer's position to the service in whole seconds. Only one request runs at
 * a time. Of the positions passed meanwhile, only the latest is sent. After a failed request, the next `save`
 * sends its position even if that is unchanged.
 */
export function episodeProgress(
  initial: number,
  duration: number,
  send: (second: number) => Promise<unknown>,
  now: () => number = Date.now,
) {
  let savedSecond = Math.floor(initial)
  let wantedSecond = savedSecond
  let lastSend = Promise.resolve()
  let lastSendAt = -Infinity

  async function sendLatest() {
    while (wantedSecond !== savedSecond) {
      const second = wantedSecond
      lastSendAt = now()
      await send(second)
      savedSecond = second
    }
  }

  return function save(seconds: number, throttled = false): Promise<void> {
    const isPosition = Number.isFinite(seconds) && seconds >= 0
    if (!isPosition || !Number.isFinite(duration) || duration <= 0) return Promise.resolve()
    // Negative if the phone's clock was set back. The interval then doesn't apply.
    const sinceLastSend = now() - lastSendAt
    if (throttled && sinceLastSend >= 0 && sinceLastSend < PROGRESS_SAVE_INTERVAL_MS) return lastSend
    wantedSecond = Math.min(Math.floor(seconds), Math.ceil(duration))
    lastSend = lastSend.then(sendLatest, sendLatest)
    return lastSend
  }
}
