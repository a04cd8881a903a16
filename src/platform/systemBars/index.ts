import { NavigationBar } from 'expo-navigation-bar'
import { StatusBar } from 'react-native'
import type { SystemBars } from './types'

export const systemBars: SystemBars = {
  hide() {
    const entry = StatusBar.pushStackEntry({ hidden: true })
    NavigationBar.setHidden(true)
    return () => {
      StatusBar.popStackEntry(entry)
      NavigationBar.setHidden(false)
    }
  },
  setLightButtons: () => NavigationBar.setStyle('light'),
}
