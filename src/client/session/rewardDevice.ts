export const REWARD_DEVICE_HEADER = 'x-vorda-reward-device'

/** Sets this digest apart from any other made of the same device id. It never changes, or devices would count twice. */
const TAG = 'vorda-reward-device-v1'

export const rewardDeviceSource = (platform: string, id: string) => `${TAG}:${platform}:${id}`

export const parseRewardDevice = (value: unknown): string | null =>
  typeof value === 'string' && /^[0-9a-f]{64}$/.test(value) ? value : null

const originOf = (url: string) => (URL.canParse(url) ? new URL(url).origin : null)

/** The id is for the service alone. */
export function sendsRewardDevice(url: string, apiOrigin: string | null): boolean {
  const origin = originOf(url)
  return apiOrigin !== null && origin !== null && origin === originOf(apiOrigin)
}

export interface RewardDeviceOptions {
  platform: string
  androidId: () => string | null | Promise<string | null>
  /** A random id stands in where the system gives no lasting one. */
  readStored: () => Promise<string | null>
  writeStored: (id: string) => Promise<void>
  randomId: () => string
  sha256: (text: string) => Promise<string>
}

/** Reads the id by which the service knows a device that has had its reward. */
export function createRewardDeviceReader({
  platform,
  androidId,
  readStored,
  writeStored,
  randomId,
  sha256,
}: RewardDeviceOptions): () => Promise<string | null> {
  let reading: Promise<string | null> | null = null

  async function storedId() {
    const stored = await readStored()
    if (stored) return stored
    const made = randomId()
    await writeStored(made)
    return made
  }

  async function read() {
    const id = platform === 'android' ? await androidId() : platform === 'ios' ? await storedId() : null
    return id ? parseRewardDevice((await sha256(rewardDeviceSource(platform, id))).toLowerCase()) : null
  }

  return () => {
    reading ??= read().catch(() => {
      reading = null
      return null
    })
    return reading
  }
}

/** Marks requests to the service with the device's id and takes the mark off all others. */
export const createRewardDeviceMark =
  (apiOrigin: string | null, rewardDevice: () => Promise<string | null>) =>
  async (url: string, headers: Headers): Promise<void> => {
    headers.delete(REWARD_DEVICE_HEADER)
    if (!sendsRewardDevice(url, apiOrigin)) return
    const id = await rewardDevice()
    if (id) headers.set(REWARD_DEVICE_HEADER, id)
  }
