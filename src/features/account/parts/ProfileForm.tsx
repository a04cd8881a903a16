import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { Channel } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
import type { WorkAsset } from '@/contract/workAssets'
import { errorMessage } from '@/copy/errorMessage'
import { message, type PlainMessageKey } from '@/copy/message'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { KButton } from '@/design/kit/KButton'
import { KField } from '@/design/kit/KField'
import { KInput } from '@/design/kit/KInput'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useAction } from '@/design/pieces/useAction'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { theme } from '@/design/theme'
import { useIsMounted } from '@/design/useIsMounted'
import { useToast } from '@/design/toast/useToast'
import { filePicker } from '@/platform/picker'
import { editableChannel } from '@/rules/account/editableChannel'
import { UploadError } from '@/rules/creator/UploadError'
import { useMyChannel } from '../MyChannelProvider'
import { ProfilePictureField } from './ProfilePictureField'
import { saveProfile } from './saveProfile'
import { uploadAndWait } from './uploadAndWait'

interface ProfileFormProps {
  channelId?: string
  onSaved?: () => void
  onClose: () => void
  /** Called with true when saving starts and with false when it ends. */
  onBusy: (saving: boolean) => void
}

/**
 * Edits the profile of the viewer or of a channel. Unsaved input is dropped when the form changes to another
 * profile.
 */
export function ProfileForm({ channelId, ...rest }: ProfileFormProps) {
  const { viewer } = useVorda()
  const myChannel = useMyChannel()
  const channel = editableChannel(myChannel, publicConfig.features.creatorTools, channelId)
  if (!viewer) return null
  return (
    <ProfileFields
      key={channel?.id ?? 'person'}
      viewer={viewer}
      channel={channel}
      channelUnknown={myChannel.loading}
      {...rest}
    />
  )
}

interface ProfileFieldsProps extends Omit<ProfileFormProps, 'channelId'> {
  viewer: Viewer
  channel: Channel | null
  /** True until it is known whether the form edits a channel. */
  channelUnknown: boolean
}

interface Profile {
  name: string
  /**
   * The new picture, or null if the viewer hasn't changed it. An `id` of null removes the profile's picture.
   */
  picked: { id: string | null; url: string | null } | null
}

const profileForms = createFormStore<{ name: string; picture: string | null }, Profile, Viewer>(
  ({ name }) => ({
    name,
    picked: null,
  }),
)

/** Lets the viewer choose a picture on the phone and uploads it, for `channel` or else for the viewer. */
function usePictureUpload(channel: Channel | null, onUploaded: (picture: WorkAsset) => void) {
  const { locale } = useVorda()
  const ask = useAsk()
  const isMounted = useIsMounted()
  const { busy, failure, run, clearFailure } = useAction()
  // False while the system's file picker is open, when nothing is uploaded yet.
  const [hasPickedFile, setHasPickedFile] = useState(false)
  const choose = () =>
    run(async () => {
      setHasPickedFile(false)
      const file = await filePicker.pick(['image/jpeg', 'image/png'])
      if (!file || !isMounted()) return
      setHasPickedFile(true)
      const path = channel
        ? (`/api/beta/channels/${encodeURIComponent(channel.id)}/assets` as const)
        : '/api/beta/profile/assets'
      const text = (key: PlainMessageKey) => message(locale, key)
      const picture = await uploadAndWait({ ask, path, file, isWanted: isMounted, text })
      if (picture && isMounted()) onUploaded(picture)
    })
  return { choose, busy, uploading: busy && hasPickedFile, failure, clearFailure }
}

function ProfileFields({ viewer, channel, channelUnknown, onSaved, onClose, onBusy }: ProfileFieldsProps) {
  const { locale, refresh, storeViewer } = useVorda()
  const ask = useAsk()
  const toast = useToast()
  const isMounted = useIsMounted()
  const text = (key: PlainMessageKey) => message(locale, key)

  const savedName = channel?.name ?? viewer.name
  const savedPicture = (channel ? channel.imageUrl : viewer.profileImageUrl) ?? null
  const form = useSavedForm(profileForms, {
    name: `profile ${channel?.id ?? 'person'}`,
    source: { name: savedName, picture: savedPicture },
    discardsOnClose: true,
  })
  const { follow } = form
  // Passes a reloaded name or picture to the form. Unsaved input stays as it is.
  useEffect(() => follow({ name: savedName, picture: savedPicture }), [follow, savedName, savedPicture])
  const { name, picked } = form.value
  const { source: initial, busy: saving } = form
  const [nameError, setNameError] = useState<string | undefined>()
  const change = (changes: Partial<Profile>) => form.change(profile => ({ ...profile, ...changes }))
  const pictureUpload = usePictureUpload(channel, ({ id, previewUrl }) =>
    change({ picked: { id, url: previewUrl } }),
  )
  const { uploading } = pictureUpload
  const busy = saving || pictureUpload.busy
  const failure = form.failure ?? pictureUpload.failure
  const shownPictureUrl = picked ? picked.url : initial.picture
  const newName = name.trim() === initial.name ? null : name.trim()
  const newPicture = picked && picked.url !== initial.picture ? picked : null
  const hasChanges = newName !== null || newPicture !== null

  function choosePicture() {
    if (saving) return
    form.refuse(null) // clears the error of the last save
    void pictureUpload.choose()
  }

  async function saveAndClose() {
    const changes = { name: newName, picture: newPicture }
    // A failed save may still have saved the name or the picture, so the session always reloads.
    await saveProfile(channel, changes, { ask, viewer, locale, storeViewer }).finally(() => void refresh())
    if (!isMounted()) return
    onClose()
    onSaved?.()
    toast(text('profile.saved'))
  }

  function save() {
    if (channelUnknown || busy) return
    if (!name.trim()) return setNameError(text('profile.nameRequired'))
    setNameError(undefined)
    pictureUpload.clearFailure()
    void form.run(() => {
      onBusy(true)
      return saveAndClose().finally(() => onBusy(false))
    })
  }

  return (
    <View style={styles.form}>
      <SheetHeader
        title={text('profile.title')}
        sub={text(channel ? 'profile.channelHelp' : 'profile.publicNote')}
        closeLabel={text('common.close')}
        closeTestID="profile-sheet-close"
        closeDisabled={saving}
        onClose={onClose}
      />
      <ProfilePictureField
        name={name || initial.name}
        imageUrl={shownPictureUrl}
        tone={channel ? 'channel' : 'neutral'}
        uploading={uploading}
        disabled={busy}
        onChoose={choosePicture}
        onRemove={() => change({ picked: { id: null, url: null } })}
      />
      <KField label={text('profile.name')} labelHidden error={nameError}>
        <KInput
          testID="profile-name-input"
          accessibilityLabel={text('profile.name')}
          placeholder={text('profile.name')}
          maxLength={100}
          disabled={saving}
          returnKeyType="done"
          value={name}
          onChangeText={typed => {
            change({ name: typed })
            setNameError(undefined)
          }}
          onSubmitEditing={save}
        />
      </KField>
      {!!failure && (
        <ErrorText>
          {failure instanceof UploadError ? failure.message : errorMessage(failure, locale)}
        </ErrorText>
      )}
      <View style={styles.buttons}>
        <KButton size="l" variant="tonal" disabled={saving} onPress={onClose} layout={styles.button}>
          {text('common.cancel')}
        </KButton>
        <KButton
          size="l"
          variant="primary"
          testID="profile-save"
          loading={saving}
          // During a save, `hasChanges` may already turn false, but the button keeps its look.
          disabled={channelUnknown || uploading || (!saving && !hasChanges)}
          onPress={save}
          layout={styles.button}
        >
          {text('profile.save')}
        </KButton>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  form: { gap: theme.space[16] },
  buttons: { flexDirection: 'row', gap: theme.space[8] },
  button: { flex: 1 },
})
