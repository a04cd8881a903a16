import { useRef, useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { appRadius } from '@/design/appStyles'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { KSelect } from '@/design/kit/KSelect'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { Field } from '@/design/pieces/Field'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'
import { useFieldReveal } from '@/design/screen/useFieldReveal'
import { web } from '@/design/theme'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { useToast, type ToastRequest } from '@/design/toast/useToast'
import { undoNoticeCopy } from '@/rules/design/undoNoticeCopy'
import { GallerySection } from './kit'

const later = () => new Promise(resolve => setTimeout(resolve, 1500))
const refused = async () => {
  await later()
  throw new Error('Refused')
}

const TOASTS: Record<string, string | ToastRequest> = {
  Text: 'Saved to your collection.',
  'Long text':
    'Your comment was sent. It shows up below the episode as soon as somebody from the channel has read it.',
  Undo: { ...undoNoticeCopy('follow', 'en'), undo: later },
  'Failing undo': { ...undoNoticeCopy('block', 'en', 'Mina'), undo: refused },
  Action: { message: 'Saved.', action: { label: 'Open collection', run: () => {} } },
}

function Toasts() {
  const show = useToast()
  return (
    <KChips scroll>
      {Object.entries(TOASTS).map(([name, request]) => (
        <KChip key={name} action onPress={() => show(request)}>
          {name}
        </KChip>
      ))}
    </KChips>
  )
}

const TOPICS = ['Coins', 'Playback', 'My account'].map(label => ({
  value: label,
  label,
}))

function Form() {
  const topicField = useRef<View>(null)
  const reveal = useFieldReveal()
  const [topic, setTopic] = useState('')
  const [checked, setChecked] = useState(false)
  function send() {
    setChecked(true)
    if (topic) return
    Keyboard.dismiss()
    reveal(topicField.current)
  }
  return (
    <>
      <Title>How can we help?</Title>
      <Copy muted>We answer within a day, by e-mail.</Copy>
      <View ref={topicField}>
        <KSelect
          label="Topic"
          value={topic}
          options={TOPICS}
          onChange={setTopic}
          error={checked && !topic ? 'Choose a topic.' : undefined}
        />
      </View>
      <Field label="Name" />
      <Field label="E-mail" help="For our answer." />
      <Field label="What happened?" multiline />
      <Button onPress={send}>Send</Button>
    </>
  )
}

/** Shows toasts and a form on an example page. */
export default function Screens() {
  return (
    <GallerySection name="Toasts and a form">
      <View style={styles.phone}>
        <ToastProvider>
          <Screen top>
            <Toasts />
            <Form />
          </Screen>
        </ToastProvider>
      </View>
    </GallerySection>
  )
}

const styles = StyleSheet.create({
  phone: {
    height: 640,
    borderWidth: 1,
    borderColor: web.line,
    borderRadius: appRadius.card,
    overflow: 'hidden',
  },
})
