import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { ChoiceAccordion } from '@/design/rows/ChoiceAccordion'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { theme, web } from '@/design/theme'
import { ModalToasts } from '@/design/toast/ToastRegion'
import { useReducedMotion } from '@/design/useReducedMotion'
import { Modal } from '@/platform/appWindow'
import { phrase } from '@/rules/phrase'
import { PLAYBACK_WORDS } from './playbackWords'
import { PlaybackSettingsList } from './PlaybackSettingsList'
import { SubtitleSettings } from './SubtitleSettings'
import type { SubtitleState } from '@/features/playback/SubtitleState'

const SPEEDS = [0.75, 1, 1.25, 1.5, 2]
const AUTO = 'auto'

interface PlaybackRowsProps {
  /** Null for a player without subtitle settings. */
  subtitles: SubtitleState | null
  /** Undefined when no episode follows. */
  autoplay?: Readonly<{ value: boolean; change: (on: boolean) => void }>
  speed: Readonly<{ value: number; change: (rate: number) => void }>
  audio: Readonly<{
    value: string | null
    tracks: readonly Readonly<{ value: string; label: string }>[]
    change: (value: string) => void
  }>
}

export interface PlaybackSettingsSheetProps extends PlaybackRowsProps {
  open: boolean
  onClose: () => void
}

export function PlaybackSettingsSheet({ open, onClose, ...rows }: PlaybackSettingsSheetProps) {
  const { locale } = useVorda()
  const reducedMotion = useReducedMotion()
  const closeLabel = phrase(PLAYBACK_WORDS.close, locale)
  return (
    <Modal
      visible={open}
      transparent
      animationType={reducedMotion ? 'none' : 'slide'}
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onClose}
    >
      <View style={styles.window}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={closeLabel}
          onPress={onClose}
          style={styles.backdrop}
        />
        <View testID="playback-settings-sheet" accessibilityViewIsModal style={styles.panel}>
          <SheetHeader
            title={phrase(PLAYBACK_WORDS.title, locale)}
            closeLabel={closeLabel}
            closeTestID="close-playback-settings"
            onClose={onClose}
            layout={styles.head}
          />
          <PlaybackSettingsList>
            <PlaybackRows {...rows} />
          </PlaybackSettingsList>
        </View>
        <ModalToasts shown={open} />
      </View>
    </Modal>
  )
}

/** Mounted only while the sheet is open, so its lists are collapsed each time the sheet opens. */
function PlaybackRows({ subtitles, autoplay, speed, audio }: PlaybackRowsProps) {
  const { locale } = useVorda()
  const [openList, setOpenList] = useState<string | null>(null)
  const accordionProps = (name: string) => ({
    testID: name,
    open: openList === name,
    onOpen: (open: boolean) => setOpenList(open ? name : null),
  })

  const speedLabel = (rate: number) => (rate === 1 ? phrase(PLAYBACK_WORDS.normalSpeed, locale) : `${rate}×`)
  const autoChoice = { value: AUTO, label: phrase(PLAYBACK_WORDS.auto, locale) }
  const currentTrack = audio.tracks.find(({ value }) => value === audio.value)

  return (
    <>
      {autoplay && (
        <SettingSwitch
          testID="autoplay-next"
          label={phrase(PLAYBACK_WORDS.autoplay, locale)}
          checked={autoplay.value}
          onChange={autoplay.change}
        />
      )}
      <ChoiceAccordion
        {...accordionProps('playback-speed')}
        label={phrase(PLAYBACK_WORDS.speed, locale)}
        value={String(speed.value)}
        valueLabel={speedLabel(speed.value)}
        choices={SPEEDS.map(rate => ({ value: String(rate), label: speedLabel(rate) }))}
        onChange={rate => speed.change(Number(rate))}
      />
      <ChoiceAccordion
        {...accordionProps('playback-audio')}
        label={phrase(PLAYBACK_WORDS.audio, locale)}
        value={audio.value ?? AUTO}
        valueLabel={(currentTrack ?? autoChoice).label}
        choices={audio.tracks.length ? audio.tracks : [autoChoice]}
        onChange={value => {
          if (value !== AUTO) audio.change(value)
        }}
      />
      {subtitles && <SubtitleSettings subtitles={subtitles} accordionProps={accordionProps} />}
    </>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'flex-end' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.65)' },
  panel: {
    width: '100%',
    maxWidth: 560,
    maxHeight: '85%',
    alignSelf: 'center',
    paddingTop: theme.space[16],
    borderTopLeftRadius: theme.radius.lg,
    borderTopRightRadius: theme.radius.lg,
    backgroundColor: web.surface1,
    pointerEvents: 'auto',
  },
  head: { paddingHorizontal: theme.space[20] },
})
