import { router } from 'expo-router'
import { useEffect, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { StudioWork } from '@/contract/studioWorks'
import type { WorkAsset } from '@/contract/workAssets'
import { useLeaveGuard } from '@/design/forms/useLeaveGuard'
import { goTo } from '@/design/navigation/goTo'
import { theme } from '@/design/theme'
import { Feedback } from '@/features/creator/Feedback'
import { IssueSummary } from '@/features/creator/IssueSummary'
import { MediaLibrary } from '@/features/creator/MediaLibrary'
import { Page } from '@/features/creator/Page'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioText } from '@/features/creator/StudioText'
import { focusStudioField } from '@/features/creator/studioFields'
import { useStudioText } from '@/features/creator/useStudioText'
import { href } from '@/platform/links'
import {
  editorStepsDone,
  editorTabIssueCounts,
  editorTabOfIssue,
  editorTabsFor,
  type EditorTab,
} from '@/rules/studio/editorTabs'
import { translationValidity } from '@/rules/studio/translationValidity'
import type { WorkDraft } from '@/rules/studio/workDraft'
import { useStudio } from '../useStudio'
import { AccessProducts } from './AccessProducts'
import { useCreatorVerificationPending } from './creatorVerification'
import { EditorEpisodes, EditorVideos } from './EditorItems'
import { EditorTabs } from './EditorTabs'
import { EDITOR_WORDS } from './editorWords'
import { FirstEpisodeGuide } from './FirstEpisodeGuide'
import type { ItemFormProps, TextsById } from './itemForm'
import { Metadata } from './Metadata'
import { PublishingCard } from './PublishingCard'
import { useWorkStatusText } from './useWorkStatusText'
import { useWorkActions } from './useWorkActions'

const textsById = (payload: WorkDraft | null | undefined): TextsById =>
  Object.fromEntries(
    [...(payload?.episodes ?? []), ...(payload?.videos ?? [])].flatMap(({ id, title, description }) =>
      id ? [[id, { title, description }]] : [],
    ),
  )

/**
 * The content of one tab. It stays mounted while another tab is open, so that typed text is kept, and so that
 * the media tab loads the files that the other tabs offer.
 */
const TabPanel = ({
  tab,
  current,
  children,
}: {
  tab: EditorTab
  current: EditorTab
  children: ReactNode
}) => (
  <View testID={`studio-step-${tab}`} style={tab !== current && styles.hidden}>
    {children}
  </View>
)

/**
 * Returns a function that focuses a field once its tab is visible. Each request is a new object, so that the
 * same field can be focused twice in a row.
 */
function useFieldFocus() {
  const [request, setRequest] = useState<{ key: string } | null>(null)
  useEffect(() => {
    if (!request) return undefined
    const frame = requestAnimationFrame(() => focusStudioField(request.key))
    return () => cancelAnimationFrame(frame)
  }, [request])
  return (key: string) => setRequest({ key })
}

interface EditorProps {
  initial: StudioWork
  /** The work as it was last loaded. */
  latest: StudioWork | null
}

/** Edits one work. Newer versions that load meanwhile never replace unsaved input. */
export function Editor({ initial, latest }: EditorProps) {
  const { channel } = useStudio()
  const say = useStudioText(EDITOR_WORDS)
  const statusTextOf = useWorkStatusText()
  const verificationPending = useCreatorVerificationPending()
  const focusField = useFieldFocus()
  const [assets, setAssets] = useState<readonly WorkAsset[]>([])
  const [tab, setTab] = useState<EditorTab>('details')
  // `generation` is the key of `AccessProducts`, so reloading the work also discards unsaved prices.
  const [products, setProducts] = useState({ dirty: false, generation: 0 })

  function showField(key: string | undefined) {
    if (key === undefined) return
    const issueTab = editorTabOfIssue(key)
    if (issueTab) setTab(issueTab)
    focusField(key)
  }

  const {
    work,
    canHavePrices,
    draft,
    change,
    draftDirty,
    dirty,
    busy,
    failure,
    doneMessage,
    issues,
    issuesKey,
    run,
  } = useWorkActions({
    initial,
    latest,
    verificationPending,
    productsDirty: products.dirty,
    onReloaded: () => setProducts(({ generation }) => ({ dirty: false, generation: generation + 1 })),
    onIssues: newIssues => showField(newIssues[0]?.key),
  })
  // Asks before unsaved prices are lost. `useWorkActions` already asks about the unsaved draft.
  useLeaveGuard(dirty && !draftDirty)

  const back = () =>
    router.canGoBack() ? router.back() : router.replace(href(`/creator-center/${channel.id}`))

  const { metadata } = work.payload
  const tabs = editorTabsFor({ editable: true, pricingReady: canHavePrices })
  const currentTab = tabs.includes(tab) ? tab : 'details'
  const stepsDone = editorStepsDone(draft, assets)
  const validity = translationValidity(work, draft)
  const { autoTranslateMetadata, reviewAutoMetadataTranslations } = channel
  const channelPolicy = { autoTranslateMetadata, reviewAutoMetadataTranslations }
  const itemPolicy = {
    ...channelPolicy,
    published: validity.itemsPublished,
    currentSource: validity.itemsCurrent,
  }
  const workPolicy = {
    ...channelPolicy,
    published: validity.workPublished,
    currentSource: validity.workCurrent,
  }
  // Contains only these two lists of the draft. Otherwise, each letter typed in the details would re-render
  // all episodes.
  const draftItems = { episodes: draft.episodes, videos: draft.videos }
  const issueMessages = Object.fromEntries(issues.map(({ key, message }) => [key, message]))
  const candidates = work.metadataTranslationCandidates ?? []
  const form: ItemFormProps = {
    onChange: change,
    assets,
    disabled: busy,
    issues: issueMessages,
    candidates,
    metadataPolicy: itemPolicy,
    publishedIds: [...(work.live?.episodeIds ?? []), ...(work.live?.videoIds ?? [])],
    sourceById: textsById(work.payload),
    publishedById: textsById(work.publishedPayload),
  }

  return (
    <Page title={metadata.title} testID="studio-work-editor">
      <View style={styles.head}>
        <StudioButton variant="quiet" onPress={back}>
          {say('back')}
        </StudioButton>
        <StudioText muted>{`${channel.name} · ${statusTextOf(work)}`}</StudioText>
        <StudioButton
          compact
          testID="preview-work"
          onPress={() => goTo(`/preview/${encodeURIComponent(work.id)}`)}
        >
          {say('preview')}
        </StudioButton>
        {dirty && <StudioText muted>{say('previewNote')}</StudioText>}
      </View>
      {work.publishedVersion === null && <FirstEpisodeGuide done={stepsDone} onOpen={setTab} />}
      <EditorTabs
        tabs={tabs}
        current={currentTab}
        onSelect={setTab}
        done={stepsDone}
        counts={{ episodes: draft.episodes.length, videos: draft.videos.length }}
        issues={editorTabIssueCounts(issues.map(({ key }) => key))}
      />
      <Feedback error={failure} busy={busy} message={doneMessage} />
      <IssueSummary views={issues} onShow={showField} />
      <StudioText muted>{say(dirty ? 'unsaved' : 'allSaved')}</StudioText>

      <TabPanel tab="details" current={currentTab}>
        <Metadata
          value={draft.metadata}
          onChange={edit => change(before => ({ ...before, metadata: edit(before.metadata) }))}
          assets={assets}
          disabled={busy}
          issues={issueMessages}
          candidates={candidates.filter(
            ({ subjectType, subjectId }) => subjectType === 'WORK' && subjectId === work.id,
          )}
          metadataPolicy={workPolicy}
          titleLocked={work.titleLocked === true}
        />
      </TabPanel>
      <TabPanel tab="media" current={currentTab}>
        <MediaLibrary workId={work.id} workTitle={metadata.title} onAssets={setAssets} disabled={busy} />
      </TabPanel>
      <TabPanel tab="episodes" current={currentTab}>
        <EditorEpisodes draft={draftItems} form={form} />
      </TabPanel>
      <TabPanel tab="videos" current={currentTab}>
        <EditorVideos draft={draftItems} form={form} />
      </TabPanel>
      {canHavePrices && (
        <TabPanel tab="products" current={currentTab}>
          <AccessProducts
            key={products.generation}
            workId={work.id}
            version={work.version}
            disabled={busy || draftDirty}
            onDirty={isDirty => setProducts(before => ({ ...before, dirty: isDirty }))}
          />
        </TabPanel>
      )}
      <PublishingCard
        work={work}
        draft={draft}
        busy={busy}
        draftDirty={draftDirty}
        dirty={dirty}
        verificationPending={verificationPending}
        run={run}
      >
        {/* Errors appear here too, because the top of the page is far away. */}
        <Feedback error={failure} scrollsToError />
        <IssueSummary key={issuesKey} views={issues} onShow={showField} scrollsIntoView />
      </PublishingCard>
    </Page>
  )
}

const styles = StyleSheet.create({
  head: { gap: theme.space[8] },
  hidden: { display: 'none' },
})
