import { useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appText } from '@/design/appStyles'
import { KBadge } from '@/design/kit/KBadge'
import { KButton } from '@/design/kit/KButton'
import { KField } from '@/design/kit/KField'
import { KInput } from '@/design/kit/KInput'
import { PageInFrontContext } from '@/design/screen/PageInFrontContext'
import { BottomSheet, type BottomSheetProps } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { GallerySection, Row } from './_layout'

const EPISODES = Array.from({ length: 24 }, (_, index) => `Episode ${index + 1}`)

interface SampleProps extends Omit<BottomSheetProps, 'visible' | 'onClose' | 'closeLabel' | 'children'> {
  name: string
  children: (close: () => void) => ReactNode
}

/** A button and the sheet that it opens. */
function Sample({ name, style, children, ...sheet }: SampleProps) {
  const insets = useSafeAreaInsets()
  const [open, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <KButton variant="tonal" onPress={() => setOpen(true)}>
        {name}
      </KButton>
      <BottomSheet
        {...sheet}
        visible={open}
        onClose={close}
        closeLabel="Close"
        style={[
          styles.sheet,
          { paddingBottom: insets.bottom + theme.space[16] },
          sheet.presentation === 'full' && { paddingTop: insets.top + theme.space[12] },
          style,
        ]}
      >
        {children(close)}
      </BottomSheet>
    </>
  )
}

const Words = ({ children }: { children: string }) => <Text style={styles.words}>{children}</Text>

const List = ({ onPick }: { onPick?: (episode: string) => void }) => (
  <SheetScrollView>
    {EPISODES.map(episode => (
      <Pressable key={episode} accessibilityRole="button" onPress={() => onPick?.(episode)}>
        <Text style={styles.row}>{episode}</Text>
      </Pressable>
    ))}
  </SheetScrollView>
)

function Pages({ onClose }: { onClose: () => void }) {
  const [episode, setEpisode] = useState('')
  if (!episode) {
    return (
      <>
        <SheetHeader title="Episodes" count={EPISODES.length} closeLabel="Close" onClose={onClose} />
        <List onPick={setEpisode} />
      </>
    )
  }
  return (
    <>
      <SheetHeader title={episode} back={{ label: 'Back', onBack: () => setEpisode('') }} />
      <Words>A page without a list can be dragged anywhere.</Words>
    </>
  )
}

function Message() {
  const [text, setText] = useState('')
  return (
    <KField label="Your message">
      <KInput value={text} onChangeText={setText} />
    </KField>
  )
}

const AWAY_MS = 2000

/** Shows what happens to an open sheet when another page covers it. */
function Covered() {
  const [inFront, setInFront] = useState(true)
  const cover = () => {
    setInFront(false)
    setTimeout(() => setInFront(true), AWAY_MS)
  }
  return (
    <PageInFrontContext value={inFront}>
      <Sample name="Under another page" avoidKeyboard>
        {close => (
          <>
            <SheetHeader
              title="Comments"
              count="1.2K"
              sub="What is written stays."
              closeLabel="Close"
              onClose={close}
            />
            <Message />
            <KButton onPress={cover}>Cover it for two seconds</KButton>
          </>
        )}
      </Sample>
    </PageInFrontContext>
  )
}

function LongForm() {
  const toast = useToast()
  return (
    <Sample name="With many fields" avoidKeyboard style={styles.tall}>
      {close => (
        <>
          <SheetHeader title="Profile" closeLabel="Close" onClose={close} />
          <SheetScrollView contentContainerStyle={styles.fields}>
            {['Name', 'Handle', 'Country', 'City', 'Website', 'About you', 'Birthday'].map(label => (
              <KField key={label} label={label}>
                <KInput accessibilityLabel={label} />
              </KField>
            ))}
            <KButton onPress={() => toast('Saved.')}>Save</KButton>
          </SheetScrollView>
        </>
      )}
    </Sample>
  )
}

function Heads() {
  return (
    <GallerySection name="Heads">
      <Row>
        <Sample name="With an action">
          {close => (
            <>
              <SheetHeader
                eyebrow="Lantern Row"
                title="A title that is long enough to need a second line"
                sub="24 episodes"
                action={<KButton size="s">Share</KButton>}
                closeLabel="Close"
                onClose={close}
              />
              <Words>The first line stands level with the buttons.</Words>
            </>
          )}
        </Sample>
        <Sample name="With a badge">
          {close => (
            <SheetHeader
              mark={<KBadge tone="brand">New</KBadge>}
              title="Season two is here"
              sub="A new episode every Friday"
              closeLabel="Close"
              onClose={close}
            />
          )}
        </Sample>
        <Sample name="With a picture">
          {close => (
            <>
              <SheetHeader
                mark={<View style={styles.picture} />}
                markIn="body"
                eyebrow="Lantern Row"
                title="Send your thanks to the people who made this"
                sub="The creator sees your name."
                closeLabel="Close"
                onClose={close}
              />
              <KButton variant="brand" size="l" onPress={close}>
                Send
              </KButton>
            </>
          )}
        </Sample>
      </Row>
    </GallerySection>
  )
}

function Kinds() {
  const [gone, setGone] = useState(0)
  return (
    <GallerySection name="Kinds">
      <Row>
        <Sample name="With pages" style={styles.tall} onHidden={() => setGone(gone + 1)}>
          {close => <Pages onClose={close} />}
        </Sample>
        <Sample name="With a field" avoidKeyboard>
          {close => (
            <>
              <SheetHeader
                title="Write to us"
                sub="It moves up with the keyboard."
                closeLabel="Close"
                onClose={close}
              />
              <Message />
            </>
          )}
        </Sample>
        <LongForm />
        <Covered />
        <Sample name="Locked" locked>
          {close => (
            <>
              <SheetHeader title="Paying …" closeLabel="Close" onClose={close} closeDisabled />
              <Words>Only the button below closes it.</Words>
              <KButton onPress={close}>Done</KButton>
            </>
          )}
        </Sample>
        <Sample name="Over the whole screen" presentation="full">
          {close => (
            <>
              <SheetHeader title="Subtitles" back={{ label: 'Back', onBack: close }} />
              <List />
            </>
          )}
        </Sample>
      </Row>
      <Words>{`Sheets with pages that have gone: ${gone}`}</Words>
      <View style={styles.stage}>
        <Sample name="In its place" presentation="inline" dragGrabberAtAnyScroll style={styles.inPlace}>
          {close => (
            <>
              <SheetHeader title="Comments" count={0} closeLabel="Close" onClose={close} />
              <List />
            </>
          )}
        </Sample>
      </View>
    </GallerySection>
  )
}

/** Buttons that open sheets, to try dragging, flicking and the back button. */
export default function Sheets() {
  return (
    <>
      <Heads />
      <Kinds />
    </>
  )
}

const styles = StyleSheet.create({
  sheet: { paddingHorizontal: theme.space[16], gap: theme.space[16] },
  fields: { gap: theme.space[16] },
  tall: { maxHeight: '75%' },
  stage: {
    height: 480,
    alignItems: 'flex-start',
    padding: theme.space[16],
    borderWidth: 1,
    borderColor: web.line,
    overflow: 'hidden',
  },
  inPlace: { bottom: 0, height: 360 },
  row: { ...appText.body, color: web.text1, paddingVertical: theme.space[12] },
  words: { ...appText.body, color: web.text2 },
  picture: { width: 64, height: 64, borderRadius: theme.radius.pill, backgroundColor: web.brand },
})
