import { fireEvent, render, screen } from '@testing-library/react-native'
import { SiteView } from '../siteView'
import { PrivateWebView } from '.'

jest.mock('../cookies', () => jest.requireActual('../cookies/fake'))
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))

const onFail = jest.fn()
const page = { label: 'Page', mayLoad: () => true, onMessage: () => {}, onFail }
const OtherService = () => (
  <PrivateWebView {...page} html="" origin="https://a.example" onNavigate={() => {}} />
)
const Website = () => <SiteView {...page} uri="https://a.example" headers={{}} script="" />

test.each([
  ['another service', OtherService],
  ['the website', Website],
])('the web view for %s reports a failure when the phone ends its page in the background', (_, View) => {
  onFail.mockClear()
  render(<View />)
  fireEvent(screen.getByLabelText('Page'), 'renderProcessGone', { nativeEvent: { didCrash: false } })
  expect(onFail).toHaveBeenCalledTimes(1)
})
