import { device } from '@/platform/device'
import { http } from '@/platform/http'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { publicConfig } from './config'
import { createAppFetch } from './http/createAppFetch'
import { currentLocale } from './locale'
import { createDevelopmentAccess } from './session/developmentAccess'
import { createRewardDeviceIdSetter, createRewardDeviceReader } from './session/rewardDevice'

const REWARD_DEVICE_KEY = 'vorda_reward_device'

const developmentAccess = createDevelopmentAccess(secureStore)

/**
 * Adds the cookie that grants access to a test server. Only for requests that do not go through
 * `nativeFetch`, which adds the cookie itself.
 */
export const { cookieHeaders } = developmentAccess

/** Returns the id by which the service recognises this device for rewards, or null. */
export const rewardDevice = createRewardDeviceReader({
  platform: 'android',
  androidId: device.androidId,
  readStored: () => secureStore.getItemAsync(REWARD_DEVICE_KEY),
  writeStored: id => secureStore.setItemAsync(REWARD_DEVICE_KEY, id),
  randomId: () => random.uuid(),
  sha256: text => random.sha256(text),
})

export const withRewardDevice = createRewardDeviceIdSetter(publicConfig.apiOrigin, rewardDevice)

/** The `fetch` for all requests to the service, except those of images, videos and web views. */
export const nativeFetch = createAppFetch({
  send: http.send,
  appVersion: device.appVersion,
  withRewardDevice,
  developmentAccess,
  currentLocale,
})
