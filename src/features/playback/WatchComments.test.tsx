import { act, fireEvent, screen } from '@testing-library/react-native'
import { router, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { Text } from 'react-native'
import { openPage } from '@/design/fixtures/openPage'
import { createCommentLayoutStore } from '@/rules/comments/createCommentLayoutStore'
import { useWatchDetails } from './parts/WatchWorkspace'
import { WatchComments } from './WatchComments'

jest.mock('@/client/api')

function Details({ of }: { of: string }) {
  const openDetails = useWatchDetails()
  return <Text onPress={() => openDetails?.({ label: 'About', body: null })}>{`More of ${of}`}</Text>
}

/** The "Come back" button remounts the player, as the app does when the viewer returns to the page. */
function Watch() {
  const id = String(useLocalSearchParams().id)
  const [turn, setTurn] = useState(0)
  const [layoutStore] = useState(createCommentLayoutStore)
  return (
    <>
      <Text onPress={() => setTurn(turn + 1)}>{`Come back to ${id}`}</Text>
      <WatchComments
        key={turn}
        episodeId={id}
        workSlug="ferry"
        episodeTitle="Engine Room"
        channel={null}
        layoutStore={layoutStore}
      >
        <Details of={id} />
      </WatchComments>
    </>
  )
}

/** Finds text that an open sheet hides from screen readers. */
const hidden = (text: string) => screen.getByText(text, { includeHiddenElements: true })
const sheets = () => screen.queryAllByTestId('comments-sheet', { includeHiddenElements: true })

test('remounting the player reopens the comments, unless the viewer has opened the details since', async () => {
  openPage('/watch/e1', { pages: { 'watch/[id]': Watch }, answers: {} })
  await act(async () => router.push('/watch/e2?comment=c1'))
  expect(sheets()).toHaveLength(1)
  await act(async () => router.setParams({ comment: undefined }))
  await act(async () => fireEvent.press(hidden('Come back to e2')))
  expect(sheets()).toHaveLength(1)
  await act(async () => fireEvent.press(hidden('More of e2')))
  await act(async () => fireEvent.press(hidden('Come back to e2')))
  expect(sheets()).toHaveLength(0)
})
