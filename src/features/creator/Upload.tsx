import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isUnanswered } from '@/client/http/ClientError'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { WorkAsset } from '@/contract/workAssets'
import { formatNumber } from '@/copy/format'
import { theme } from '@/design/theme'
import { picker, type PickedFile } from '@/platform/picker'
import { uploadRefusal } from '@/rules/creator/uploadRefusals'
import { Feedback } from './Feedback'
import { chooseFile, sendFile, type UploadPath } from './parts/sendFile'
import { UPLOAD_WORDS } from './parts/uploadWords'
import { StudioButton } from './StudioButton'
import { StudioSection } from './StudioCard'
import { StudioCopy } from './StudioCopy'
import { useLeaveGuard } from './useLeaveGuard'

const MEGABYTE = 1_048_576

interface UploadProps {
  url: UploadPath
  /** Pictures and videos where it is missing. */
  kind?: WorkAsset['kind']
  /** Reads the caller's list again once a file has arrived. */
  refresh: () => Promise<void>
  /** Told when a file begins its way, and when it has ended. */
  onBusy?: (busy: boolean) => void
  /** Form fields that go ahead of the file. */
  extra?: Readonly<Record<string, string>>
  disabled?: boolean
  /** Without a card and a title, for a place inside another card. */
  bare?: boolean
}

/** Sends one file of up to 25 MB. */
export function Upload(props: UploadProps) {
  const { url, kind, refresh, onBusy, extra, disabled = false, bare = false } = props
  const say = useWords(UPLOAD_WORDS)
  const { viewer, config, locale } = useVorda()
  const [file, setFile] = useState<PickedFile | null>(null)
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState<unknown>(null)
  const [message, setMessage] = useState<string | null>(null)
  const request = useRef<AbortController | null>(null)
  /** A second tap may come before the picker covers the page. */
  const choosing = useRef(false)
  useLeaveGuard(busy)
  useEffect(() => () => request.current?.abort(), [])
  const tellBusy = useEffectEvent((now: boolean) => onBusy?.(now))
  useEffect(() => {
    if (!busy) return undefined
    tellBusy(true)
    return () => tellBusy(false)
  }, [busy])

  const off = config?.uploadsEnabled === false
  const resting = busy || disabled || off

  async function pick() {
    const picked = await chooseFile(kind, locale)
    if (!picked) return
    if (file) picker.discard(file.uri)
    setFile(picked)
    setError(null)
    setMessage(null)
  }

  async function choose() {
    if (choosing.current) return
    choosing.current = true
    await pick().catch(setError)
    choosing.current = false
  }

  async function upload() {
    if (!file || request.current) return
    const current = new AbortController()
    request.current = current
    setBusy(true)
    setError(null)
    setMessage(null)
    const { signal } = current
    const failure = await sendFile({
      path: url,
      file,
      kind,
      extra,
      locale,
      signal,
      viewerId: viewer?.id ?? null,
    }).then(
      () => null,
      (reason: unknown) => ({ reason }),
    )
    if (failure) setError(signal.aborted ? uploadRefusal('canceled', locale) : failure.reason)
    else {
      picker.discard(file.uri)
      setFile(null)
      setMessage(say('received'))
    }
    /** A file whose answer got lost may have arrived, and is then not worth sending again. */
    if (!failure || isUnanswered(failure.reason)) await refresh()
    request.current = null
    setBusy(false)
  }

  function sizeText(size: number | null): string {
    const digits = { minimumFractionDigits: 1, maximumFractionDigits: 1 }
    if (size !== null) return `${formatNumber(size / MEGABYTE, locale, digits)} MB`
    return say('sizeUnavailable')
  }

  const chooseLabel = file ? say('chooseAnother') : say('chooseFile')

  const uploadLabel = error ? say('retryUpload') : say('uploadFile')

  const content = (
    <>
      <StudioCopy muted>{say('help')}</StudioCopy>
      {off && <StudioCopy>{say('unavailable')}</StudioCopy>}
      {file && <StudioCopy>{`${file.name} · ${sizeText(file.size)}`}</StudioCopy>}
      <View style={styles.buttons}>
        <StudioButton compact testID="media-select-file" disabled={resting} onPress={() => void choose()}>
          {chooseLabel}
        </StudioButton>
        <StudioButton
          compact
          variant="primary"
          testID="media-upload"
          disabled={!file || resting}
          onPress={() => void upload()}
        >
          {uploadLabel}
        </StudioButton>
        {busy && (
          <StudioButton variant="quiet" onPress={() => request.current?.abort()}>
            {say('cancelUpload')}
          </StudioButton>
        )}
      </View>
      <Feedback error={error} busy={busy} message={message} />
    </>
  )
  if (bare) return <View style={styles.bare}>{content}</View>
  return <StudioSection title={say('uploadMedia')}>{content}</StudioSection>
}

const styles = StyleSheet.create({
  bare: { gap: theme.space[14] },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
})
