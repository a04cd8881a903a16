import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useMediaSource } from '@/client/useMediaSource'
import type { WorkAsset } from '@/contract/workAssets'
import { appRadius } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { useManagedVideoPlayer } from '@/features/watch/useManagedVideoPlayer'
import { VideoView } from '@/platform/video'
import { clipPlayback } from '@/rules/watch/clipPlayback'
import { STUDIO_VIDEO_PREVIEW_WORDS } from './parts/studioVideoPreviewWords'
import { useForegroundViewerId } from './parts/useForegroundViewerId'
import { StudioButton } from './StudioButton'
import { StudioText } from './StudioText'
import { useStudioText } from './useStudioText'

/**
 * A button that opens a small player. Shown once the video has been processed, and hidden while the page or
 * the app is in the background.
 */
export function StudioVideoPreview({ asset }: { asset: WorkAsset }) {
  const viewerId = useForegroundViewerId()
  const { id, status, previewUrl, previewSourceKind, displayName } = asset
  if (!viewerId || status !== 'READY' || !previewUrl) return null
  return (
    <VideoPreview
      key={[viewerId, id, previewUrl, previewSourceKind].join(' ')}
      url={previewUrl}
      kind={previewSourceKind}
      name={displayName}
    />
  )
}

interface VideoProps {
  url: string
  kind: WorkAsset['previewSourceKind']
  name: string
}

function VideoPreview(video: VideoProps) {
  const say = useStudioText(STUDIO_VIDEO_PREVIEW_WORDS)
  const [open, setOpen] = useState(false)
  const [failed, setFailed] = useState(false)

  if (open) {
    return (
      <View style={styles.preview}>
        <PreviewPlayer
          {...video}
          onFail={() => {
            setFailed(true)
            setOpen(false)
          }}
        />
        <StudioButton variant="quiet" onPress={() => setOpen(false)}>
          {say('closePreview')}
        </StudioButton>
      </View>
    )
  }

  function load() {
    setFailed(false)
    setOpen(true)
  }
  return (
    <View style={styles.preview}>
      {failed && <StudioText>{say('unable')}</StudioText>}
      <StudioButton compact onPress={load}>
        {failed ? say('retryPreview') : say('loadPreview')}
      </StudioButton>
    </View>
  )
}

/** Shows the video with the platform's own controls. The viewer has to start it. */
function PreviewPlayer({ url, kind, name, onFail }: VideoProps & { onFail: () => void }) {
  const say = useStudioText(STUDIO_VIDEO_PREVIEW_WORDS)
  // `kind` only matters for MUX videos, which are HLS streams.
  const source = useMediaSource(url, kind === 'MUX' ? kind : null)
  const { player, ready, error } = useManagedVideoPlayer(source)
  // Starts at the beginning, paused (`initial: false`), and stores no position.
  const [playback] = useState(() => clipPlayback(player, 0, () => {}, { initial: false }))

  useEffect(() => {
    if (ready) playback.ready()
  }, [ready, playback])

  useEffect(() => {
    const fail = () => {
      playback.enabled(false)
      onFail()
    }
    if (error) return fail()
    const subscription = player.addListener('statusChange', ({ status }) => status === 'error' && fail())
    return () => subscription.remove()
  }, [error, player, playback, onFail])

  // The player is only mounted while its page has the focus.
  useEffect(() => {
    playback.focus(true)
    return () => playback.focus(false)
  }, [playback])

  return (
    <VideoView
      player={player}
      controls
      testID="studio-video-preview"
      accessibilityLabel={say('preview', { name })}
      style={styles.player}
    />
  )
}

const styles = StyleSheet.create({
  preview: { gap: theme.space[8] },
  player: {
    width: '100%',
    height: 220,
    borderRadius: appRadius.media,
    backgroundColor: web.surface2,
    overflow: 'hidden',
  },
})
