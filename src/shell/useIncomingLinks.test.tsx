import { Stack, useLocalSearchParams } from 'expo-router'
import { Tabs } from 'expo-router/js-tabs'
import { act, renderRouter, screen } from 'expo-router/testing-library'
import { useEffect } from 'react'
import { Text } from 'react-native'
import { receiveLink, setInitialUrl } from '@/platform/links/fake'
import { useIncomingLinks } from './useIncomingLinks'

let tellRouter: (url: string) => void
let openLink: ReturnType<typeof useIncomingLinks>
const opened = jest.fn()

function Root() {
  const open = useIncomingLinks()
  useEffect(() => void (openLink = open), [open])
  return <Stack />
}

function Watch() {
  const params = useLocalSearchParams()
  useEffect(() => opened(), [])
  return <Text>{JSON.stringify(params)}</Text>
}

/** Starts the router. `tellRouter` then passes a link to the router itself, as the system does. */
const openAt = (initialUrl: string) =>
  renderRouter(
    {
      _layout: Root,
      '(consumer)/_layout': () => <Tabs />,
      '(consumer)/index': () => <Text>Home</Text>,
      '(consumer)/library': () => <Text>Collection</Text>,
      search: () => <Text>Search</Text>,
      'watch/[id]': Watch,
      '+native-intent': {
        legacy_subscribe(listener: typeof tellRouter) {
          tellRouter = listener
          return () => {}
        },
      },
    },
    { initialUrl },
  )

const pages = ({ getRouterState }: ReturnType<typeof openAt>) =>
  getRouterState()?.routes[0]?.state?.routes.map(({ name }) => name)

beforeEach(() => {
  setInitialUrl(null)
  opened.mockClear()
})

test.each([
  ['the app receives it before the router', () => [receiveLink, tellRouter]],
  ['the router receives it before the app', () => [tellRouter, receiveLink]],
])('a link to the running app opens one page when %s', async (_, ears) => {
  const app = openAt('/')
  await act(async () => {
    for (const tell of ears()) tell('vorda-dev://watch/e1?airbridge_referrer=campaign')
  })
  expect(pages(app)).toEqual(['(consumer)', 'watch/[id]'])
  expect(opened).toHaveBeenCalledTimes(1)
  expect(screen.getByText('{"id":"e1"}')).toBeTruthy()
})

test('the link that launched the app opens one page', async () => {
  setInitialUrl('vorda-dev://watch/e1?airbridge_referrer=campaign')
  const app = openAt('/watch/e1?airbridge_referrer=campaign')
  await act(async () => {})
  expect(pages(app)).toEqual(['watch/[id]'])
  expect(opened).toHaveBeenCalledTimes(1)
})

test('a link that the app does not handle is opened by the router', async () => {
  const app = openAt('/')
  await act(async () => {
    receiveLink('vorda-dev://search')
    tellRouter('vorda-dev://search')
  })
  expect(pages(app)).toEqual(['(consumer)', 'search'])
})

test('a page that the measurement SDK reports after the start opens once', async () => {
  const app = openAt('/')
  await act(async () => {
    openLink('/watch/e1', 'push')
    openLink('/watch/e1', 'push')
  })
  expect(pages(app)).toEqual(['(consumer)', 'watch/[id]'])
})

test('a link to a tab closes the pages above the tabs', async () => {
  const app = openAt('/')
  for (const link of ['vorda-dev://watch/e1', 'vorda-dev://library']) await act(async () => tellRouter(link))
  expect(pages(app)).toEqual(['(consumer)'])
  screen.getByText('Collection')
})
