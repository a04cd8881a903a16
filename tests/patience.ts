import { configure } from '@testing-library/react-native'
import { setTopPage } from '../src/design/navigation/topPage'

/** Long enough for a busy CI machine. Local runs report a missing element sooner. */
configure({ asyncUtilTimeout: process.env.CI ? 60_000 : 10_000 })

/** React Native's mock records each call, and React makes hundreds of thousands. */
performance.now = Date.now

/** Leaves the page of the last test. */
afterEach(() => ['/left', '/'].forEach(setTopPage))
