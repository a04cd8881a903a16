import { act, renderHook } from '@testing-library/react-native'
import { File, Paths } from 'expo-file-system'
import { NavigationBar } from 'expo-navigation-bar'
import { DeviceEventEmitter, Share, StatusBar } from 'react-native'
import { nativePhone } from './fixtures/nativePhone'
import { appActivity } from './appActivity/index'
import { backButton } from './backButton/index'
import { device } from './device/index'
import { dialogs } from './dialogs/index'
import { files } from './files/index'
import { http } from './http/index'
import { keepAwake } from './keepAwake/index'
import { links } from './links/index'
import { network } from './network/index'
import { orientation } from './orientation/index'
import { secureStore } from './secureStore/index'
import { share } from './share/index'
import { splash } from './splash/index'
import { systemBars } from './systemBars/index'
import { updates } from './updates/index'

jest.mock('react-native/Libraries/AppState/AppState', () =>
  jest.requireActual<object>('react-native/Libraries/AppState/AppState'),
)
jest.mock('react-native/Libraries/Linking/Linking', () =>
  jest.requireActual<object>('react-native/Libraries/Linking/Linking'),
)

afterEach(() => jest.restoreAllMocks())

test('a phone shows its status bar and its navigation bar again after fullscreen', () => {
  const entry = {}
  jest.spyOn(StatusBar, 'pushStackEntry').mockReturnValue(entry)
  const showStatusBar = jest.spyOn(StatusBar, 'popStackEntry').mockReturnValue()
  const hideNavigationBar = jest.spyOn(NavigationBar, 'setHidden').mockReturnValue()
  const showAgain = systemBars.hide(() => {})
  expect(hideNavigationBar).toHaveBeenLastCalledWith(true)
  showAgain()
  expect(hideNavigationBar).toHaveBeenLastCalledWith(false)
  expect(showStatusBar).toHaveBeenCalledWith(entry)
})

test('fullscreen turns the screen to landscape, and then returns it to the earlier lock or unlocks it', async () => {
  nativePhone.orientation = 7
  const lock = await orientation.readLock()
  await orientation.lockToLandscape()
  expect(nativePhone.orientation).toBe(6)
  await orientation.restoreLock(lock)
  expect(nativePhone.orientation).toBe(7)
  await orientation.unlock()
  expect(nativePhone.orientation).toBe(-1)
})

test('the screen stays on until the last of two videos has ended', async () => {
  await keepAwake.activate('episode')
  await keepAwake.activate('short')
  await keepAwake.deactivate('episode')
  expect([...nativePhone.awake]).toEqual(['short'])
  await keepAwake.deactivate('short')
  expect([...nativePhone.awake]).toEqual([])
})

test('a link is shared as `message`, because Android ignores `url`', async () => {
  const openSheet = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' })
  await share.text('https://vorda.example/work/ferry')
  expect(openSheet).toHaveBeenCalledWith({ message: 'https://vorda.example/work/ferry' })
})

test('opens links in other apps, and reports those that launch this app or arrive while it runs', async () => {
  await links.open('mailto:help@vorda.example')
  expect(nativePhone.openedUrls).toEqual(['mailto:help@vorda.example'])

  nativePhone.launchUrl = 'vorda://work/ferry'
  expect(await links.initial()).toBe('vorda://work/ferry')
  const onOpen = jest.fn()
  const unsubscribe = links.onOpen(onOpen)
  DeviceEventEmitter.emit('url', { url: links.appUrl('vorda', 'coins') })
  unsubscribe()
  DeviceEventEmitter.emit('url', { url: 'vorda://library' })
  expect(onOpen.mock.calls).toEqual([['vorda://coins']])
})

test('the back button calls the newest listener first, and none that has unsubscribed', () => {
  const pressed: string[] = []
  const listen = (name: string) => backButton.onPress(() => pressed.push(name) > 0)
  const leavePage = listen('page')
  const closeSheet = listen('sheet')
  DeviceEventEmitter.emit('hardwareBackPress')
  closeSheet()
  DeviceEventEmitter.emit('hardwareBackPress')
  leavePage()
  expect(pressed).toEqual(['sheet', 'page'])
})

test.each([
  ['the first button', ['buttonClicked', -2], 0],
  ['the last button', ['buttonClicked', -1], 1],
  ['nothing, as the viewer closes the dialog', ['dismissed'], null],
] as const)('a dialog returns %s', async (_, [action, button], answer) => {
  const onAnswer = jest.fn()
  const buttons = [{ label: 'Keep' }, { label: 'Delete' }]
  void dialogs.ask('Delete?', 'This is final.', buttons).then(onAnswer)
  expect(nativePhone.dialog?.config).toMatchObject({
    title: 'Delete?',
    message: 'This is final.',
    buttonNegative: 'Keep',
    buttonPositive: 'Delete',
    cancelable: true,
  })
  nativePhone.dialog?.onAction(action, button)
  await Promise.resolve()
  expect(onAnswer).toHaveBeenCalledWith(answer)
})

test('secure storage keeps a text until it is deleted', async () => {
  await secureStore.setItemAsync('session', 'a')
  expect(await secureStore.getItemAsync('session')).toBe('a')
  secureStore.setItem('session', 'b')
  expect(secureStore.getItem('session')).toBe('b')
  await secureStore.deleteItemAsync('session')
  expect(secureStore.getItem('session')).toBeNull()
})

test.each([
  ['Wi-Fi', { type: 'WIFI', isConnected: true, isInternetReachable: true }, true],
  ['Wi-Fi without internet', { type: 'WIFI', isConnected: true, isInternetReachable: false }, false],
  ['no network', { type: 'NONE', isConnected: false, isInternetReachable: false }, false],
])('with %s, knows whether the phone is online, and reports only that it is', async (_, state, isOnline) => {
  nativePhone.network = state
  expect(await network.isOnline()).toBe(isOnline)
  const onReconnect = jest.fn()
  const unsubscribe = network.onReconnect(onReconnect)
  nativePhone.events.emit('onNetworkStateChanged', state)
  unsubscribe()
  nativePhone.events.emit('onNetworkStateChanged', state)
  expect(onReconnect).toHaveBeenCalledTimes(isOnline ? 1 : 0)
})

test('reports when the app moves to the background, and each time it returns', () => {
  const reports: unknown[] = []
  const subscriptions = [
    appActivity.onChange(isActive => reports.push(isActive, appActivity.isActive())),
    appActivity.onForeground(() => reports.push('returned')),
  ]
  const become = (state: string) => DeviceEventEmitter.emit('appStateDidChange', { app_state: state })
  ;['background', 'active', 'background', 'active'].forEach(become)
  subscriptions.forEach(unsubscribe => unsubscribe())
  become('background')
  become('active')
  expect(reports).toEqual([false, false, true, true, 'returned', false, false, true, true, 'returned'])
})

test('keeps files in folders until they are removed, and lists them', async () => {
  await files.documents.write('places/a.json', 'first')
  await files.documents.write('places/a.json', 'second')
  await files.documents.write('places/old/b.json', 'third')
  expect(await files.documents.list('places')).toEqual(['a.json'])
  expect(await files.documents.read('places/a.json')).toBe('second')
  expect(new File(Paths.document, 'places/a.json').exists).toBe(true)
  await files.documents.remove('places/a.json')
  await files.documents.remove('places/a.json')
  expect(await files.documents.read('places/a.json')).toBeNull()
  expect(await files.documents.list('missing')).toEqual([])
})

test("requests send only the session's own cookies, and fail when subtitles arrive incomplete", async () => {
  const headers = { cookie: 'session=a' }
  const send = jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValue(new Response('WEBVTT', { headers: { 'content-length': '9' } }))
  const response = await http.send('https://vorda.example/ko.vtt', { headers })
  expect(send).toHaveBeenCalledWith('https://vorda.example/ko.vtt', { headers, credentials: 'omit' })
  await expect(response.text()).rejects.toThrow('Network request failed')
})

test('a lost connection fails with "Network request failed", but a cancelled request with its own error', async () => {
  const failure = new Error('Software caused connection abort')
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(failure)
  await expect(http.send('https://vorda.example', {})).rejects.toThrow('Network request failed')
  await expect(http.send('https://vorda.example', { signal: AbortSignal.abort() })).rejects.toBe(failure)
})

test("reads the phone's language and time zone, and the app's versions", () => {
  expect(device.locales()).toMatchObject([{ languageTag: 'en-US' }])
  expect(device.timeZone()).toBe('America/New_York')
  expect([device.appVersion, device.buildVersion]).toEqual(['1.4.0', '57'])
})

test('the splash screen stays until the app hides it', () => {
  splash.keep()
  expect(nativePhone.splash).toBe('shown')
  splash.hide()
  expect(nativePhone.splash).toBe('hidden')
})

test('reports when a downloaded update waits for a restart', () => {
  const { result } = renderHook(() => updates.useActivity())
  expect(result.current).toEqual({ busy: false, pendingUpdate: null, checkedAt: 0 })
  const context = {
    sequenceNumber: 1,
    isUpdatePending: true,
    downloadedManifestString: '{"id":"u2"}',
    lastCheckForUpdateTimeString: '2026-01-02T00:00:00.000Z',
  }
  act(() => nativePhone.events.emit('Expo.nativeUpdatesStateChangeEvent', { context }))
  expect(result.current).toMatchObject({
    pendingUpdate: { kind: 'new', id: 'u2' },
    checkedAt: Date.parse(context.lastCheckForUpdateTimeString),
  })
})

test.each([
  ['an update', { isAvailable: true, isNew: true, manifestString: '{"id":"u2"}' }, { kind: 'new', id: 'u2' }],
  ['a rollback', { isAvailable: false, isNew: false, isRollBackToEmbedded: true }, { kind: 'rollback' }],
  ['nothing new', { isAvailable: false, isNew: false, isRollBackToEmbedded: false }, null],
])('finds and downloads %s', async (_, found, downloaded) => {
  nativePhone.update = found
  expect(await updates.check()).toBe(downloaded !== null)
  expect(await updates.download()).toEqual(downloaded)
})
