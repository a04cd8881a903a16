import { cleanupAsync, configure } from '@testing-library/react-native/pure'
import { setTopPage } from '../src/design/navigation/topPage'

// Long enough for a busy CI machine. Local runs report a missing element sooner.
configure({ asyncUtilTimeout: process.env.CI ? 60_000 : 10_000 })

// React calls `performance.now` hundreds of thousands of times. React Native's mock of it would record each
// call.
performance.now = Date.now

// Unmounts the page as soon as a test ends. The library's own cleanup waits first, and React would print a
// warning for each update in that time. `pure` is imported because it doesn't register that cleanup, which
// would then run before this one.
afterEach(cleanupAsync)

// Leaves the page that a test has opened. Otherwise the next test could not open the same page, because the
// app would take it for already open.
afterEach(() => ['/left', '/'].forEach(setTopPage))
