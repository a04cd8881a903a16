import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { WorkAsset } from '@/contract/workAssets'
import { formatNumber } from '@/copy/format'
import { useLeaveGuard } from '@/design/forms/useLeaveGuard'
import { useAction } from '@/design/pieces/useAction'
import { theme } from '@/design/theme'
import { filePicker, type PickedFile } from '@/platform/picker'
import { createUploadError } from '@/rules/creator/uploadErrors'
import { Feedback } from './Feedback'
import { chooseFile, sendFile, type UploadPath } from './parts/sendFile'
import { UPLOAD_WORDS } from './parts/uploadWords'
import { StudioButton } from './StudioButton'
import { StudioSection } from './StudioCard'
import { StudioText } from './StudioText'
import { studioStyles } from './studioStyles'
import { useStudioText } from './useStudioText'

const MEGABYTE = 1_048_576

interface UploadProps {
  url: UploadPath
  /** The kind of file to upload. Without it, pictures and videos are accepted. */
  kind?: WorkAsset['kind']
  /** Called after an upload, to reload the caller's list. */
  refresh: () => Promise<void>
  /** Called with true when an upload starts and with false when it ends. */
  onBusy?: (busy: boolean) => void
  /** Called with true when a chosen file waits for its upload, and with false when it no longer does. */
  onWaiting?: (waiting: boolean) => void
  /** Further form fields to send. */
  extra?: Readonly<Record<string, string>>
  disabled?: boolean
  /** Leaves out the card and its title, for use inside another card. */
  bare?: boolean
}

/**
 * Calls `report` with true when `active` becomes true, and with false when it becomes false again or the
 * component unmounts.
 */
function useReport(active: boolean, report: ((active: boolean) => void) | undefined) {
  const reportEvent = useEffectEvent((isActive: boolean) => report?.(isActive))
  useEffect(() => {
    if (!active) return undefined
    reportEvent(true)
    return () => reportEvent(false)
  }, [active])
}

/** Sends one file of up to 25 MB. */
export function Upload(props: UploadProps) {
  const { url, kind, refresh, onBusy, onWaiting, extra, disabled = false, bare = false } = props
  const say = useStudioText(UPLOAD_WORDS)
  const { config, locale } = useVorda()
  const ask = useAsk()
  const [file, setFile] = useState<PickedFile | null>(null)
  const [message, setMessage] = useState<string | null>(null)
  const { busy, failure, run } = useAction()
  // Aborts the upload. Null while the viewer is choosing a file, so that this doesn't count as `sending`,
  // although `busy` is true.
  const [controller, setController] = useState<AbortController | null>(null)
  const sending = busy && controller !== null
  useLeaveGuard(sending)
  useEffect(() => () => controller?.abort(), [controller])
  useReport(sending, onBusy)
  useReport(file !== null, onWaiting)

  const uploadsOff = config?.uploadsEnabled === false
  const locked = sending || disabled || uploadsOff

  const choose = () =>
    run(async () => {
      setController(null)
      const pickedFile = await chooseFile(kind, locale)
      if (!pickedFile) return
      if (file) filePicker.deleteCopy(file.uri)
      setFile(pickedFile)
      setMessage(null)
    })

  const upload = () =>
    run(async () => {
      if (!file) return
      const newController = new AbortController()
      setController(newController)
      setMessage(null)
      const { signal } = newController
      await sendFile({ ask, path: url, file, kind, extra, locale, signal }).catch((reason: unknown) => {
        throw signal.aborted ? createUploadError('canceled', locale) : reason
      })
      filePicker.deleteCopy(file.uri)
      setFile(null)
      setMessage(say('received'))
      await refresh()
    })

  function sizeText(size: number | null): string {
    const digits = { minimumFractionDigits: 1, maximumFractionDigits: 1 }
    if (size !== null) return `${formatNumber(size / MEGABYTE, locale, digits)} MB`
    return say('sizeUnavailable')
  }

  const chooseLabel = file ? say('chooseAnother') : say('chooseFile')

  // Any error changes this to "retry", even one from choosing a file.
  const uploadLabel = failure ? say('retryUpload') : say('uploadFile')

  const content = (
    <>
      <StudioText muted>{say('help')}</StudioText>
      {uploadsOff && <StudioText>{say('unavailable')}</StudioText>}
      {file && <StudioText>{`${file.name} · ${sizeText(file.size)}`}</StudioText>}
      <View style={studioStyles.row}>
        <StudioButton compact testID="media-select-file" disabled={locked} onPress={() => void choose()}>
          {chooseLabel}
        </StudioButton>
        <StudioButton
          compact
          variant="primary"
          testID="media-upload"
          disabled={!file || locked}
          onPress={() => void upload()}
        >
          {uploadLabel}
        </StudioButton>
        {sending && (
          <StudioButton variant="quiet" onPress={() => controller.abort()}>
            {say('cancelUpload')}
          </StudioButton>
        )}
      </View>
      <Feedback error={failure} busy={sending} message={message} />
    </>
  )
  if (bare) return <View style={styles.bare}>{content}</View>
  return <StudioSection title={say('uploadMedia')}>{content}</StudioSection>
}

const styles = StyleSheet.create({ bare: { gap: theme.space[14] } })
