import { configure } from '@testing-library/react-native'
import { setTopPage } from '../src/design/navigation/topPage'

/** Long enough for a busy CI machine. Local runs report a missing element sooner. */
configure({ asyncUtilTimeout: process.env.CI ? 60_000 : 10_000 })

/**
 * Replaces React Native's mock, which would record each of the hundreds of thousands of calls that React
 * makes.
 */
performance.now = Date.now

/** Changes the address twice, so that a page opened by the last test no longer counts as open. */
afterEach(() => ['/left', '/'].forEach(setTopPage))
