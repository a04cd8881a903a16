import { random } from '@/platform/random'
import { createRewardDeviceReader, sendsRewardDevice, type RewardDeviceIdOptions } from './rewardDevice'

const reader = (options: Partial<RewardDeviceIdOptions>) =>
  createRewardDeviceReader({
    platform: 'android',
    androidId: () => '0123456789abcdef',
    readStored: async () => null,
    writeStored: async () => {},
    randomId: () => 'random',
    sha256: random.sha256,
    ...options,
  })

test('an Android device keeps the same reward id in every version of the app', async () => {
  expect(await reader({})()).toBe(await random.sha256('vorda-reward-device-v1:android:0123456789abcdef'))
})

test('reads the device id only once, unless reading it fails', async () => {
  const androidId = jest.fn<string, []>(() => {
    throw new Error('not ready')
  })
  const read = reader({ androidId })
  expect(await read()).toBeNull()
  androidId.mockReturnValue('')
  expect(await Promise.all([read(), read()])).toEqual([null, null])
  expect(await read()).toBeNull()
  expect(androidId).toHaveBeenCalledTimes(2)
})

test('without a permanent id from the system, a random one is stored and used from then on', async () => {
  const stored: string[] = []
  const options = {
    platform: 'ios',
    readStored: async () => stored[0] ?? null,
    writeStored: async (id: string) => void stored.push(id),
  }
  const id = await reader(options)()
  expect(stored).toEqual(['random'])
  expect(await reader({ ...options, randomId: () => 'another' })()).toBe(id)
})

test.each([
  ['https://api.vorda.example/api/me', 'https://api.vorda.example', true],
  ['https://api.vorda.example.evil.example/api/me', 'https://api.vorda.example', false],
  ['http://api.vorda.example/api/me', 'https://api.vorda.example', false],
  ['/api/me', 'https://api.vorda.example', false],
  ['https://api.vorda.example/api/me', null, false],
])('a request to %s with the service at %s sends the device id: %s', (url, origin, sends) => {
  expect(sendsRewardDevice(url, origin)).toBe(sends)
})
