import { configure } from '@testing-library/react-native'
import { setTopPage } from '../src/design/navigation/topPage'

// Long enough for a busy CI machine. Local runs report a missing element sooner.
configure({ asyncUtilTimeout: process.env.CI ? 60_000 : 10_000 })

// React calls `performance.now` hundreds of thousands of times. React Native's mock of it would record each
// call.
performance.now = Date.now

// Leaves the page that a test has opened. Otherwise the next test could not open the same page, because the
// app would take it for already open.
afterEach(() => ['/left', '/'].forEach(setTopPage))
