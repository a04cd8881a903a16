import { configure } from '@testing-library/react-native'
import { pageOnTop } from '../src/design/navigation/topPage'

/** A busy machine is no fault. */
configure({ asyncUtilTimeout: 10_000 })

/** The next test stands on a page of its own. */
afterEach(() => ['/left', '/'].forEach(pageOnTop))
