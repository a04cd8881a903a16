import { configure } from '@testing-library/react-native'
import { setTopPage } from '../src/design/navigation/topPage'

/** Long enough for a busy CI machine. Local runs wait less, so that a failing test ends sooner. */
configure({ asyncUtilTimeout: process.env.CI ? 60_000 : 10_000 })

/** React Native's mock of `performance.now` records each call, and React makes hundreds of thousands. */
performance.now = Date.now

/** Navigates away and back home, so that no test starts on the page that the previous one left open. */
afterEach(() => ['/left', '/'].forEach(setTopPage))
