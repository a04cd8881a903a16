import { StyleSheet, Text, View } from 'react-native'
import { appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { itemKey } from '@/features/creator/itemKeys'
import { BlockedReason } from '@/features/creator/StudioText'
import { StudioButton } from '@/features/creator/StudioButton'
import { IssueText } from '@/features/creator/IssueText'
import { studioStyles } from '@/features/creator/studioStyles'
import { useStudioText } from '@/features/creator/useStudioText'
import { tapGuard } from '@/platform/tapGuard'
import type { WorkDraft } from '@/rules/studio/workDraft'
import { EpisodeCard } from './EpisodeCard'
import type { DraftItems, EpisodeInDraft, ItemFormProps, VideoInDraft } from './itemForm'
import { EDITOR_ITEM_WORDS } from './editorItemWords'
import { VideoEditorCard } from './VideoEditorCard'

interface EditorItemsProps {
  draft: DraftItems
  form: ItemFormProps
}

const isEmpty = ({ id, title, videoAssetId }: EpisodeInDraft) => !id && !title.trim() && !videoAssetId

const NO_CONTENT = { title: '', description: '', videoAssetId: null, thumbnailAssetId: null }

/** Adds an empty episode, unless the draft already has one, for example after a double tap. */
function withNewEpisode(draft: WorkDraft): WorkDraft {
  const { episodes } = draft
  if (episodes.some(isEmpty)) return draft
  const number = 1 + Math.max(0, ...episodes.map(episode => episode.number))
  return { ...draft, episodes: [...episodes, { ...NO_CONTENT, number, free: true, releaseAt: null }] }
}

const hasTrailer = ({ videos }: DraftItems) => videos.some(({ kind }) => kind === 'TRAILER')

/** Adds an empty video, unless it would be a second trailer. */
function withNewVideo(draft: WorkDraft, kind: VideoInDraft['kind']): WorkDraft {
  if (kind === 'TRAILER' && hasTrailer(draft)) return draft
  const video: VideoInDraft = {
    ...NO_CONTENT,
    kind,
    episodeId: null,
    ...(kind === 'SPECIAL' && { specialKind: 'BEHIND' as const }),
  }
  return { ...draft, videos: [...draft.videos, video] }
}

export function EditorEpisodes({ draft, form }: EditorItemsProps) {
  const say = useStudioText(EDITOR_ITEM_WORDS)
  const hasEmptyEpisode = draft.episodes.some(isEmpty)
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {say('episodes')}
      </Text>
      <StudioButton
        compact
        testID="add-episode"
        disabled={form.disabled || hasEmptyEpisode}
        onPress={() => form.onChange(withNewEpisode)}
      >
        {say('addEpisode')}
      </StudioButton>
      <BlockedReason reason={hasEmptyEpisode ? say('finishFirst') : null} />
      {draft.episodes.map((episode, index) => (
        <EpisodeCard key={itemKey(episode)} form={form} episode={episode} index={index} />
      ))}
    </View>
  )
}

export function EditorVideos({ draft, form }: EditorItemsProps) {
  const say = useStudioText(EDITOR_ITEM_WORDS)
  function add(kind: VideoInDraft['kind']) {
    // Makes the app ignore a quick second tap, which would add another video.
    tapGuard.contentChanged()
    form.onChange(before => withNewVideo(before, kind))
  }
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {say('videos')}
      </Text>
      <IssueText issueKey="videos" message={form.issues.videos} />
      <View style={studioStyles.row}>
        <StudioButton compact disabled={form.disabled || hasTrailer(draft)} onPress={() => add('TRAILER')}>
          {say('addTrailer')}
        </StudioButton>
        <StudioButton compact testID="add-special" disabled={form.disabled} onPress={() => add('SPECIAL')}>
          {say('addSpecial')}
        </StudioButton>
        <StudioButton compact disabled={form.disabled} onPress={() => add('CLIP')}>
          {say('addShort')}
        </StudioButton>
      </View>
      {draft.videos.map((video, index) => (
        <VideoEditorCard key={itemKey(video)} form={form} draft={draft} index={index} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: theme.space[16] },
  title: { ...appText.title, color: web.text1 },
})
