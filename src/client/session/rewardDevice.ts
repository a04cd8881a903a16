export const REWARD_DEVICE_HEADER = 'x-vorda-reward-device'

/**
 * Hashed together with the device id, so that the hash differs from other hashes of the same id. It must
 * never change, or the service would take every device for a new one.
 */
const TAG = 'vorda-reward-device-v1'

export const rewardDeviceSource = (platform: string, id: string) => `${TAG}:${platform}:${id}`

export const parseRewardDevice = (value: unknown): string | null =>
  typeof value === 'string' && /^[0-9a-f]{64}$/.test(value) ? value : null

const originOf = (url: string) => (URL.canParse(url) ? new URL(url).origin : null)

/**
 * Returns whether a request to `url` may contain the device id. Only the service itself may receive the id.
 */
export function sendsRewardDevice(url: string, apiOrigin: string | null): boolean {
  const origin = originOf(url)
  return apiOrigin !== null && origin !== null && origin === originOf(apiOrigin)
}

export interface RewardDeviceIdOptions {
  platform: string
  androidId: () => string | null | Promise<string | null>
  /** Reads the stored random id, which is used on devices without a permanent one. */
  readStored: () => Promise<string | null>
  writeStored: (id: string) => Promise<void>
  randomId: () => string
  sha256: (text: string) => Promise<string>
}

/**
 * Creates a function that returns the id by which the service recognizes this device when it grants rewards.
 */
export function createRewardDeviceReader({
  platform,
  androidId,
  readStored,
  writeStored,
  randomId,
  sha256,
}: RewardDeviceIdOptions): () => Promise<string | null> {
  let pendingId: Promise<string | null> | null = null

  async function storedId() {
    const storedDevice = await readStored()
    if (storedDevice) return storedDevice
    const newId = randomId()
    await writeStored(newId)
    return newId
  }

  async function read() {
    let id: string | null = null
    if (platform === 'android') id = await androidId()
    else if (platform === 'ios') id = await storedId()
    return id ? parseRewardDevice((await sha256(rewardDeviceSource(platform, id))).toLowerCase()) : null
  }

  return () => {
    pendingId ??= read().catch(() => {
      pendingId = null
      return null
    })
    return pendingId
  }
}

/** Returns a function that adds the device id to requests to the service and removes it from all others. */
export const createRewardDeviceIdSetter =
  (apiOrigin: string | null, rewardDevice: () => Promise<string | null>) =>
  async (url: string, headers: Headers): Promise<void> => {
    headers.delete(REWARD_DEVICE_HEADER)
    if (!sendsRewardDevice(url, apiOrigin)) return
    const id = await rewardDevice()
    if (id) headers.set(REWARD_DEVICE_HEADER, id)
  }
