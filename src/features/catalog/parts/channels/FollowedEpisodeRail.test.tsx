import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { CatalogWorkCard } from '@/contract/catalog'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { publishChannelFollowChange } from '@/features/channels/followChanges'
import { FollowedEpisodeRail } from './FollowedEpisodeRail'

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))
jest.mock('@/client/api')
afterEach(() => loadClient.clear())

const work = (id: string, channel: string) => {
  const latestEpisode = { id: `${id}-1`, at: '2026-12-01T00:00:00Z' }
  return { id, title: id, channel: { id: channel, name: channel }, latestEpisode } as CatalogWorkCard
}

test('removes the episodes of an unfollowed channel at once, and keeps the others when the reload fails', async () => {
  jest.mocked(api).mockResolvedValue({ works: [work('Ferry', 'harbour'), work('Snow', 'north')] })
  render(
    <VordaTestProvider viewer={{ id: 'mina' } as Viewer}>
      <FollowedEpisodeRail refresh={0} />
    </VordaTestProvider>,
  )
  await screen.findByRole('button', { name: 'Ferry · harbour' })

  jest.mocked(api).mockRejectedValue(new ClientError('NETWORK_ERROR', 'Nobody answers.', 0))
  const change = { viewerId: 'mina', locale: 'en', channelId: 'harbour', followed: false } as const
  await act(async () => publishChannelFollowChange(change))
  expect(screen.queryByRole('button', { name: 'Ferry · harbour' })).toBeNull()
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Retry channels' })))
  fireEvent.press(screen.getByRole('button', { name: 'Snow · north' }))
  expect(router.push).toHaveBeenCalledWith('/watch/Snow-1')
})

test('shows the episodes of a newly followed channel at once, and further ones when the page is refreshed', async () => {
  const works = [work('Ferry', 'harbour')]
  jest.mocked(api).mockImplementation(async () => ({ works: [...works] }))
  const rail = (refresh: number) => (
    <VordaTestProvider viewer={{ id: 'mina' } as Viewer}>
      <FollowedEpisodeRail refresh={refresh} />
    </VordaTestProvider>
  )
  render(rail(0))
  await screen.findByText('Ferry')
  works.push(work('Snow', 'north'))
  const change = { viewerId: 'mina', locale: 'en', channelId: 'north', followed: true } as const
  act(() => publishChannelFollowChange(change))
  expect(await screen.findByText('Snow')).toBeOnTheScreen()
  works.push(work('Tide', 'north'))
  screen.rerender(rail(1))
  expect(await screen.findByText('Tide')).toBeOnTheScreen()
})
