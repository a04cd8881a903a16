import { useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { theme, web } from '@/design/theme'
import { ProfileForm } from './parts/ProfileForm'

interface ProfileSheetProps {
  visible: boolean
  /**
   * The channel to edit. By default the viewer's current channel if they own it, otherwise their own profile.
   */
  channelId?: string
  onSaved?: () => void
  onClose: () => void
}

/** Edits the name and picture that others see. */
export function ProfileSheet({ visible, channelId, onSaved, onClose }: ProfileSheetProps) {
  const { viewer, locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const [locked, setLocked] = useState(false)
  const open = visible && viewer !== null
  return (
    <BottomSheet
      testID="profile-sheet"
      visible={open}
      onClose={onClose}
      closeLabel={message(locale, 'common.close')}
      locked={locked}
      avoidKeyboard
      style={{ paddingHorizontal: web.gutter, paddingBottom: bottom + theme.space[16] }}
    >
      {open && <ProfileForm channelId={channelId} onSaved={onSaved} onClose={onClose} onBusy={setLocked} />}
    </BottomSheet>
  )
}
