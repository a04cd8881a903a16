import { configure } from '@testing-library/react-native'
import { setTopPage } from '../src/design/navigation/topPage'

/** A busy machine is no fault, but whoever writes a test and waits for it learns sooner that something is missing. */
configure({ asyncUtilTimeout: process.env.CI ? 60_000 : 10_000 })

/** React reads the clock hundreds of thousands of times, and React Native's own stand-in writes each of them down. */
performance.now = Date.now

/** The next test stands on a page of its own. */
afterEach(() => ['/left', '/'].forEach(setTopPage))
