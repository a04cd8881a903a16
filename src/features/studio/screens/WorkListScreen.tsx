import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { useRefreshMarkedOnFocus } from '@/client/load/useRefreshMarkedOnFocus'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { StudioWork, StudioWorkListItem } from '@/contract/studioWorks'
import type { WorkMetadata } from '@/contract/workDrafts'
import { appText } from '@/design/appStyles'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { goTo } from '@/design/navigation/goTo'
import { web } from '@/design/theme'
import { Feedback } from '@/features/creator/Feedback'
import { Page } from '@/features/creator/Page'
import { RefreshButton } from '@/features/creator/RefreshButton'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioCard } from '@/features/creator/StudioCard'
import { StudioText } from '@/features/creator/StudioText'
import { StudioField } from '@/features/creator/StudioField'
import { useStudioText } from '@/features/creator/useStudioText'
import { useTapGuard } from '@/platform/tapGuard'
import { validateDraft } from '@/rules/studio/validateDraft'
import { initialMetadata } from '@/rules/studio/workDraft'
import { WORK_LIST_WORDS } from '../parts/workListWords'
import { Metadata } from '../parts/Metadata'
import { useWorkStatusText } from '../parts/useWorkStatusText'
import { createWork } from '../parts/workRequests'
import { StudioLinks } from '../StudioLinks'
import { useStudio } from '../useStudio'

const titleOf = (work: StudioWorkListItem) =>
  'unreadable' in work ? work.title : work.payload.metadata.title

function WorkCard({ work }: { work: StudioWorkListItem }) {
  const say = useStudioText(WORK_LIST_WORDS)
  const statusTextOf = useWorkStatusText()
  const unreadable = 'unreadable' in work
  return (
    <StudioCard testID={unreadable ? `unreadable-work-${work.id}` : undefined}>
      <Text style={styles.title}>{titleOf(work) || say('untitled')}</Text>
      {unreadable ? (
        <>
          <StudioText>{say('unreadable')}</StudioText>
          <StudioText muted>{say('unreadableNote')}</StudioText>
        </>
      ) : (
        <>
          <StudioText muted>{statusTextOf(work)}</StudioText>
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

const newWorks = createFormStore<null, WorkMetadata, StudioWork>(() => initialMetadata())

/** Lists the works of a channel, and creates new ones. */
export function WorkListScreen() {
  const { channel } = useStudio()
  const { locale } = useVorda()
  const ask = useAsk()
  const say = useStudioText(WORK_LIST_WORDS)
  const path = `/api/beta/channels/${channel.id}/works` as const
  const works = useRead<'studioWorks'>(path)
  useRefreshMarkedOnFocus()
  const [search, setSearch] = useState('')
  // Whether the viewer has opened or closed the form. Null if neither: the form is then open when it has
  // unsaved input.
  const [toggled, setToggled] = useState<boolean | null>(null)
  const form = useSavedForm(newWorks, { name: channel.id, source: null, open: toggled !== false })
  const { value: metadata, busy, failure } = form
  const open = toggled ?? form.unsaved

  // A quick second tap must not close the form that the first one has opened.
  useTapGuard(open)

  const searchText = search.toLowerCase()
  // Works of other channels are never listed, even if the response contains some.
  const matchingWorks = works.data?.filter(
    work => work.channelId === channel.id && titleOf(work).toLowerCase().includes(searchText),
  )

  async function send() {
    const request = createWork({ ask, channelId: channel.id, metadata, sendOnce: form.sendOnce })
    // A failed request may have created the work anyway, so the list always reloads.
    const { id } = await request.finally(() => void works.reload())
    setToggled(false)
    form.show(null) // empties the form
    return id
  }

  function create() {
    const refusal = validateDraft({ metadata, episodes: [], videos: [] }, locale)
    if (refusal) form.refuse(refusal)
    else void form.run(send, id => goTo(`/creator-center/${channel.id}/works/${id}`))
  }

  return (
    <Page head={<StudioLinks />} title={say('title')} testID="studio-works-screen">
      <StudioField label={say('search')} value={search} onChange={setSearch} />
      <Feedback error={failure ?? works.error} scrollsToError={failure !== null} />
      <RefreshButton
        busy={busy || works.loading}
        disabled={works.loading}
        onPress={() => void works.reload()}
      >
        {say('refresh')}
      </RefreshButton>
      {matchingWorks?.map(work => (
        <WorkCard key={work.id} work={work} />
      ))}
      {works.data?.length === 0 && <StudioText>{say('first')}</StudioText>}
      <StudioButton variant="primary" testID="create-work" onPress={() => setToggled(!open)}>
        {say('create')}
      </StudioButton>
      {open && (
        <>
          <Metadata value={metadata} onChange={form.change} disabled={busy} localized={false} />
          <StudioButton variant="primary" disabled={busy} onPress={create}>
            {say('createDraft')}
          </StudioButton>
        </>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ title: { ...appText.titleSm, color: web.text1 } })
