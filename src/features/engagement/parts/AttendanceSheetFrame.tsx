import { useState, type ReactNode } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'
import { usePushSetup } from '../usePushSetup'

interface AttendanceSheetFrameProps {
  testID: string
  visible: boolean
  onClose: () => void
  onShown?: () => void
  /** Receives a function that closes the sheet and then opens the push setup. */
  children: (openSetup: () => void) => ReactNode
}

/**
 * The frame of `AttendancePromptSheet` and `AttendanceArrivalSheet`. The push setup opens after this sheet
 * has closed, not above it.
 */
export function AttendanceSheetFrame({
  testID,
  visible,
  onClose,
  onShown,
  children,
}: AttendanceSheetFrameProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const setup = usePushSetup()
  const [wantsSetup, setWantsSetup] = useState(false)

  function openSetup() {
    setWantsSetup(true)
    onClose()
  }
  function handleHidden() {
    if (!wantsSetup) return
    setWantsSetup(false)
    setup?.show()
  }
  return (
    <BottomSheet
      testID={testID}
      visible={visible}
      unprompted
      onClose={onClose}
      onShown={onShown}
      onHidden={handleHidden}
      closeLabel={message(locale, 'appNudge.close')}
      style={{ maxHeight: '92%', paddingHorizontal: web.gutter }}
    >
      <SheetScrollView
        contentContainerStyle={{
          gap: theme.space[16],
          paddingTop: theme.space[4],
          paddingBottom: bottom + 20,
        }}
      >
        {children(openSetup)}
      </SheetScrollView>
    </BottomSheet>
  )
}
