import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { askAs } from '@/client/ask'
import { publicConfig } from '@/client/config'
import { currentLocale } from '@/client/locale'
import { useVorda } from '@/client/useVorda'
import { VIDEO_UPLOAD_LIMITS } from '@/contract/uploads'
import { message } from '@/copy/message'
import { useLeaveGuard } from '@/design/forms/useLeaveGuard'
import { appActivity } from '@/platform/appActivity'
import { http } from '@/platform/http'
import { keepAwake } from '@/platform/keepAwake'
import { filePicker } from '@/platform/picker'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { BETA_MEDIA_LIMITS } from '@/rules/creator/betaMediaLimits'
import { mediaErrorLabel, mediaStatusLabel } from '@/rules/creator/mediaLabels'
import { uploadTransferPercent } from '@/rules/creator/missingParts'
import { Feedback } from './Feedback'
import { createDirectUpload } from './parts/createDirectUpload'
import { DIRECT_UPLOAD_WORDS } from './parts/directUploadWords'
import { StudioButton } from './StudioButton'
import { StudioSection } from './StudioCard'
import { StudioText } from './StudioText'
import { studioStyles } from './studioStyles'
import { useStudioText } from './useStudioText'

const LIMITS = { ...BETA_MEDIA_LIMITS, maxBytes: VIDEO_UPLOAD_LIMITS.maxBytes }

interface DirectUploadProps {
  workId: string
  workTitle: string
  /** Reloads the list of the work's files. */
  refresh: () => unknown
  disabled?: boolean
}

/**
 * Keeps the screen on, because an upload pauses when the phone sleeps. Returns a function that lets the
 * screen turn off again.
 */
function keepScreenOn(tag: string): () => void {
  // If the phone refuses, the screen turns off and the upload pauses. The viewer can resume it.
  void keepAwake.activate(tag).catch(() => {})
  return () => void keepAwake.deactivate(tag).catch(() => {})
}

/** Uploads a video of up to 10 GB in parts, and can resume it after a pause or a restart. */
export function DirectUpload(props: DirectUploadProps) {
  const viewerId = useVorda().viewer?.id ?? ''
  return <DirectUploadSection key={`${viewerId} ${props.workId}`} viewerId={viewerId} {...props} />
}

const openUpload = (viewerId: string, workId: string) =>
  createDirectUpload({
    viewerId,
    workId,
    ask: askAs(viewerId),
    send: http.send,
    picker: filePicker,
    store: secureStore,
    activity: appActivity,
    uuid: () => random.uuid(),
    locale: currentLocale,
    apiOrigin: publicConfig.apiOrigin,
  })

function DirectUploadSection({
  viewerId,
  workId,
  workTitle,
  refresh,
  disabled = false,
}: DirectUploadProps & { viewerId: string }) {
  const say = useStudioText(DIRECT_UPLOAD_WORDS)
  const { config, locale } = useVorda()
  const [upload] = useState(() => openUpload(viewerId, workId))
  const { record, session, busy, choosing, error, transferred } = useSyncExternalStore(
    upload.subscribe,
    upload.get,
  )
  const refreshList = useEffectEvent(() => void refresh())
  // Restores a stored upload. Calls `refreshList` when the work has a new file.
  useEffect(() => upload.start(() => refreshList()), [upload])
  useEffect(() => (busy ? keepScreenOn(`vorda-upload-${workId}`) : undefined), [busy, workId])
  useLeaveGuard(busy)

  const locked = busy || choosing || disabled || config?.uploadsEnabled === false
  const canUpload = !session || session.status === 'UPLOADING'
  const isReady = session?.status === 'READY'
  const title = workTitle.trim()

  function statusLine(displayName: string, size: number): string {
    const percent = uploadTransferPercent(size, transferred, session?.status)
    const status = session ? mediaStatusLabel(session.status, locale) : say('selected')
    return `${displayName} · ${say('sent', { percent })} · ${status}`
  }

  const chooseLabel = record ? say('reselect') : say('choose')

  const uploadLabel = record?.sessionId ? say('resume') : say('upload')

  const clearLabel = isReady ? say('another') : say('cancel')

  return (
    <StudioSection title={say('title')}>
      <StudioText muted>{say('help')}</StudioText>
      {!record && <StudioText muted>{message(locale, 'uploadDialog.titleInVideo')}</StudioText>}
      {!record && !!title && (
        <StudioText muted>{message(locale, 'uploadDialog.titleInVideoName', { title })}</StudioText>
      )}
      {record && (
        <StudioText testID="direct-upload-status">{statusLine(record.displayName, record.size)}</StudioText>
      )}
      <Feedback error={error} busy={busy || choosing} />
      {!!session?.errorCode && (
        <StudioText>{mediaErrorLabel('VIDEO', session.errorCode, LIMITS, locale)}</StudioText>
      )}
      <View style={studioStyles.row}>
        <StudioButton
          compact
          testID="direct-upload-select"
          disabled={locked}
          onPress={() => void upload.choose()}
        >
          {chooseLabel}
        </StudioButton>
        <StudioButton
          compact
          variant="primary"
          testID="direct-upload-resume"
          disabled={locked || !record || !canUpload}
          onPress={() => void upload.upload()}
        >
          {uploadLabel}
        </StudioButton>
        {busy && (
          <StudioButton variant="quiet" testID="direct-upload-pause" onPress={upload.pause}>
            {say('pause')}
          </StudioButton>
        )}
        {record && (
          <StudioButton
            compact
            testID="direct-upload-clear"
            disabled={busy || choosing}
            onPress={() => void upload.clear()}
          >
            {clearLabel}
          </StudioButton>
        )}
      </View>
      {isReady && <StudioText>{say('ready')}</StudioText>}
    </StudioSection>
  )
}
