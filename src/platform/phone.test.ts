import { NavigationBar } from 'expo-navigation-bar'
import { Share, StatusBar } from 'react-native'
import { share } from './share/index'
import { systemBars } from './systemBars/index'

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

test('a link is shared as `message`, because Android ignores `url`', async () => {
  const openSheet = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' })
  await share.text('https://vorda.example/work/ferry')
  expect(openSheet).toHaveBeenCalledWith({ message: 'https://vorda.example/work/ferry' })
})
