import { configure } from '@testing-library/react-native'
import { setTopPage } from '../src/design/navigation/topPage'

/** Long enough for a busy CI machine. Local runs report a missing element sooner. */
configure({ asyncUtilTimeout: process.env.CI ? 60_000 : 10_000 })

/**
 * React calls `performance.now` hundreds of thousands of times. React Native's mock of it would record each
 * call.
 */
performance.now = Date.now

/** Simulates two page changes, so that the pages opened by one test no longer count as open in the next. */
afterEach(() => ['/left', '/'].forEach(setTopPage))
