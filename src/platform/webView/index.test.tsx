import { fireEvent, render, screen } from '@testing-library/react-native'
import { createRef, type Ref } from 'react'
import { SiteView, type SiteViewHandle } from '../siteView'
import { PrivateWebView } from '.'

jest.mock('../cookies', () => jest.requireActual('../cookies/fake'))
const mockControls = { goBack: jest.fn(), injectJavaScript: jest.fn() }
jest.mock('react-native-webview', () => {
  const { createElement, useImperativeHandle } = jest.requireActual<typeof import('react')>('react')
  return {
    WebView({ ref, ...props }: { ref?: Ref<object> }) {
      useImperativeHandle(ref, () => mockControls)
      return createElement('WebView', props)
    },
  }
})

const ORIGIN = 'https://a.example'
const HEADERS = { authorization: 'a' }
const onFail = jest.fn()
const onMessage = jest.fn()
const onNavigate = jest.fn()
const handle = createRef<SiteViewHandle>()
const page = { label: 'Page', mayLoad: (address: string) => address.endsWith('/ok'), onMessage, onFail }
const OtherService = () => <PrivateWebView {...page} html="<form>" origin={ORIGIN} onNavigate={onNavigate} />
const Website = () => <SiteView {...page} uri={ORIGIN} headers={HEADERS} script="start()" ref={handle} />

test.each([
  ['another service', OtherService],
  ['the website', Website],
])('the web view for %s reports a failure when the phone ends its page in the background', (_, View) => {
  onFail.mockClear()
  render(<View />)
  fireEvent(screen.getByLabelText('Page'), 'renderProcessGone', { nativeEvent: { didCrash: false } })
  expect(onFail).toHaveBeenCalledTimes(1)
})

test.each([
  ['another service', OtherService, { html: '<form>', baseUrl: ORIGIN }, ['done']],
  ['the website', Website, { uri: ORIGIN, headers: HEADERS }, ['done', `${ORIGIN}/ok`]],
])(
  'the web view for %s passes on messages, and loads only what the app allows',
  (_, View, source, message) => {
    onFail.mockClear()
    render(<View />)
    const view = screen.getByLabelText('Page')
    expect(view.props.source).toEqual(source)
    fireEvent(view, 'message', { nativeEvent: { data: 'done', url: `${ORIGIN}/ok` } })
    expect(onMessage).toHaveBeenLastCalledWith(...message)
    const request = (url: string) => view.props.onShouldStartLoadWithRequest({ url, isTopFrame: true })
    expect([request(`${ORIGIN}/ok`), request(`${ORIGIN}/other`)]).toEqual([true, false])
    fireEvent(view, 'load', { nativeEvent: { url: `${ORIGIN}/ok` } })
    expect(onFail).not.toHaveBeenCalled()
    fireEvent(view, 'httpError', { nativeEvent: { url: ORIGIN, statusCode: 503 } })
    fireEvent(view, 'error', { nativeEvent: { url: ORIGIN, code: -2 } })
    expect(onFail).toHaveBeenCalledTimes(2)
  },
)

test('reports each page that the viewer opens in another service', () => {
  render(<OtherService />)
  fireEvent(screen.getByLabelText('Page'), 'navigationStateChange', { url: `${ORIGIN}/done` })
  expect(onNavigate).toHaveBeenCalledWith(`${ORIGIN}/done`)
})

test('the website gets the script of the app, which can also go back and run more', () => {
  render(<Website />)
  expect(screen.getByLabelText('Page').props).toMatchObject({
    injectedJavaScriptBeforeContentLoaded: 'start()',
    injectedJavaScript: 'start()',
  })
  handle.current?.goBack()
  expect(mockControls.goBack).toHaveBeenCalled()
  handle.current?.run('save()')
  expect(mockControls.injectJavaScript).toHaveBeenCalledWith('save()')
})

test('refuses a page of another website that Android has loaded without asking', () => {
  onFail.mockClear()
  render(<Website />)
  fireEvent(screen.getByLabelText('Page'), 'load', { nativeEvent: { url: 'https://b.example/' } })
  expect(onFail).toHaveBeenCalledWith('https://b.example/', null)
})
