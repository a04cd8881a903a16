import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { isUnanswered } from '@/client/http/ClientError'
import { useRefreshMarkedOnFocus } from '@/client/load/useRefreshMarkedOnFocus'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { StudioWorkListItem } from '@/contract/studioWorks'
import { appText } from '@/design/appStyles'
import { goTo } from '@/design/navigation/goTo'
import { useAction } from '@/design/pieces/useAction'
import { usePastDoubleTap } from '@/design/sheet/usePastDoubleTap'
import { web } from '@/design/theme'
import { Feedback } from '@/features/creator/Feedback'
import { Page } from '@/features/creator/Page'
import { RefreshButton } from '@/features/creator/RefreshButton'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioCard } from '@/features/creator/StudioCard'
import { StudioCopy } from '@/features/creator/StudioCopy'
import { StudioField } from '@/features/creator/StudioField'
import { useLeaveGuard } from '@/features/creator/useLeaveGuard'
import { validateDraft } from '@/rules/studio/validateDraft'
import { initialMetadata } from '@/rules/studio/workDraft'
import { createWork } from '../parts/createWork'
import { LIST_WORDS } from '../parts/listWords'
import { Metadata } from '../parts/Metadata'
import { useVersionsLine } from '../parts/useVersionsLine'
import { StudioLinks } from '../StudioLinks'
import { useStudio } from '../useStudio'

const titleOf = (work: StudioWorkListItem) =>
  'unreadable' in work ? work.title : work.payload.metadata.title

function WorkCard({ work }: { work: StudioWorkListItem }) {
  const say = useWords(LIST_WORDS)
  const versionsLine = useVersionsLine()
  const unreadable = 'unreadable' in work
  return (
    <StudioCard testID={unreadable ? `unreadable-work-${work.id}` : undefined}>
      <Text style={styles.title}>{titleOf(work) || say('untitled')}</Text>
      {unreadable ? (
        <>
          <StudioCopy>{say('unreadable')}</StudioCopy>
          <StudioCopy muted>{say('unreadableNote')}</StudioCopy>
        </>
      ) : (
        <>
          <StudioCopy muted>{versionsLine(work)}</StudioCopy>
          <StudioButton
            compact
            testID={`edit-work-${work.id}`}
            onPress={() => goTo(`/creator-center/${work.channelId}/works/${work.id}`)}
          >
            {say('edit')}
          </StudioButton>
        </>
      )}
    </StudioCard>
  )
}

/** The works of a channel, and the way to a new one. */
export function WorkListScreen() {
  const { channel } = useStudio()
  const { viewer, locale } = useVorda()
  const say = useWords(LIST_WORDS)
  const path = `/api/beta/channels/${channel.id}/works` as const
  const works = useRead<'studioWorks'>(path, viewer?.id)
  useRefreshMarkedOnFocus()
  const [search, setSearch] = useState('')
  const [open, setOpen] = useState(false)
  const [metadata, setMetadata] = useState(() => initialMetadata())
  const [unanswered, setUnanswered] = useState<string | null>(null)
  const [problem, setProblem] = useState<string | null>(null)
  const { busy, error, run } = useAction()
  const refused = problem ?? error
  useLeaveGuard(busy || (open && metadata.title !== ''))

  /** The second of two quick taps must not close what the first has opened. */
  const pastDoubleTap = usePastDoubleTap(open)
  const toggleForm = () => setOpen(open ? !pastDoubleTap() : true)

  const sought = search.toLowerCase()
  const found = works.data?.filter(
    work => work.channelId === channel.id && titleOf(work).toLowerCase().includes(sought),
  )

  /** The answer may be lost and the work be there all the same: the list then shows it. */
  const sent = (made: Promise<string>, body: typeof metadata) =>
    made.catch((failure: unknown) => {
      setUnanswered(isUnanswered(failure) ? JSON.stringify(body) : null)
      void works.reload()
      throw failure
    })

  const create = () =>
    run(async () => {
      const refusal = validateDraft({ metadata, episodes: [], videos: [] }, locale)
      setProblem(refusal)
      if (refusal) return
      const genres = metadata.genres.flatMap(genre => genre.trim() || [])
      const body = { ...metadata, genres }
      const again = unanswered === JSON.stringify(body)
      const creation = { channelId: channel.id, body, expectedViewer: viewer?.id, unanswered: again }
      const made = await sent(createWork(creation), body)
      setOpen(false)
      setMetadata(initialMetadata())
      goTo(`/creator-center/${channel.id}/works/${made}`)
      await works.reload()
    })

  return (
    <Page head={<StudioLinks />} title={say('title')} testID="studio-works-screen">
      <StudioField label={say('search')} value={search} onChange={setSearch} />
      <Feedback error={refused ?? works.error} inSight={refused !== null && !busy} />
      <RefreshButton
        busy={busy || works.loading}
        disabled={works.loading}
        onPress={() => void works.reload()}
      >
        {say('refresh')}
      </RefreshButton>
      {found?.map(work => (
        <WorkCard key={work.id} work={work} />
      ))}
      {works.data?.length === 0 && <StudioCopy>{say('first')}</StudioCopy>}
      <StudioButton variant="primary" testID="create-work" onPress={toggleForm}>
        {say('create')}
      </StudioButton>
      {open && (
        <>
          <Metadata value={metadata} onChange={setMetadata} disabled={busy} localized={false} />
          <StudioButton variant="primary" disabled={busy} onPress={() => void create()}>
            {say('createDraft')}
          </StudioButton>
        </>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ title: { ...appText.titleSm, color: web.text1 } })
