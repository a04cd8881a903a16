/*
 * Shows the kit's inputs, text areas, checkboxes, radios, switches and selects. Its four sections
 * each keep their own state, and inside a section several controls often share one value, so that
 * operating one shows both states side by side. Controls with a value and a setter are driven from
 * here, those without a value keep their own text, and the disabled ones have fixed values.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KCard } from '@/design/kit/KCard'
import { KCheckbox } from '@/design/kit/KCheckbox'
import { KField } from '@/design/kit/KField'
import { KIconButton } from '@/design/kit/KIconButton'
import { KInput } from '@/design/kit/KInput'
import { KRadio } from '@/design/kit/KRadio'
import { KSearchField } from '@/design/kit/KSearchField'
import { KSelect } from '@/design/kit/KSelect'
import { KSwitch } from '@/design/kit/KSwitch'
import { KTextarea } from '@/design/kit/KTextarea'
import { kit, web } from '@/design/theme'
import { GallerySection, Row } from './_layout'

/**
 * Long enough to show a text area with more than a few words. It is both the initial text of a
 * controlled area and the `defaultValue` of one that then keeps its own text.
 */
const STORY = 'She signs the contract on a Monday. By Friday she owns the harbour, and he owns her name.'

/**
 * Makes `count` options with the values '0' to `count - 1`. Every third one, from the first, has a
 * detail, because `place % 3` is 0 there. Place 3 is also disabled: `options(4)` ends with "Order
 * 2044", "4 December · 30 coins", which cannot be chosen. Lists of three or fewer would have no
 * disabled option.
 */
const options = (count: number) =>
  Array.from({ length: count }, (_, place) => ({
    value: String(place),
    label: `Order ${2041 + place}`,
    detail: place % 3 ? undefined : `${place + 1} December · 30 coins`,
    disabled: place === 3,
  }))

/**
 * The name and the search text are controlled by the state below. Email and Code get no value, so
 * what is typed there stays inside the input and is lost when it unmounts.
 */
function Fields() {
  const [name, setName] = useState('Mina')
  // Starts with a text, so the search field has something to clear from the first render.
  const [query, setQuery] = useState('revenge')
  return (
    <GallerySection name="Fields">
      <KField label="Name" help="Shown beside your comments.">
        <KInput accessibilityLabel="Name" value={name} onChangeText={setName} />
      </KField>
      <KField
        label="Email"
        help="For receipts."
        error="This address is already in use. Sign in with it, or choose another one."
      >
        <KInput accessibilityLabel="Email" size="l" placeholder="you@example.com" />
      </KField>
      <KField label="Code" labelHidden help="The label of this field is only read aloud.">
        <KInput accessibilityLabel="Code" placeholder="Code" />
      </KField>
      <KInput accessibilityLabel="Disabled" disabled value="Disabled" />
      <KSearchField
        value={query}
        onChange={setQuery}
        label="Search"
        placeholder="Search"
        clearLabel="Clear search"
      />
    </GallerySection>
  )
}

/**
 * Compares the `line` form of the text area with the ordinary one, both with and without a button
 * inside.
 */
function Composers() {
  const [comment, setComment] = useState('')
  // Starts with `STORY`, while `comment` starts without text, so the same control is seen with
  // long content and with none.
  const [long, setLong] = useState(STORY)
  // One element used in three text areas. React elements are mere descriptions, so each place gets
  // its own button.
  const send = (
    <KIconButton size="s" label="Send" variant="tonal">
      <Icon name="send" size={kit.ibtnSIcon} color={web.text1} />
    </KIconButton>
  )
  // Common props of the three single-line areas. The third adds nothing to them, and is thus the
  // uncontrolled case without a button.
  const line = { line: true, accessibilityLabel: 'Comment', placeholder: 'Add a comment' }
  return (
    <GallerySection name="Text areas">
      <KTextarea {...line} value={comment} onChangeText={setComment} action={send} />
      <KTextarea {...line} value={long} onChangeText={setLong} action={send} />
      <KTextarea {...line} />
      <KTextarea accessibilityLabel="Message" placeholder="Tell us what happened" />
      <KTextarea accessibilityLabel="Message" defaultValue={STORY} action={send} />
      <KTextarea accessibilityLabel="Message" value="Disabled" disabled />
    </GallerySection>
  )
}

function Toggles() {
  // Shared by the checkboxes and switches that are not disabled. Some show `on` and others `!on`,
  // so one press flips them all and both states stay visible. A checkbox reports just the press,
  // so its handler works out `!on`; a switch reports the new value, which the inverted ones negate
  // before storing.
  const [on, setOn] = useState(true)
  const [quality, setQuality] = useState('auto')
  // Returns the two props that make a radio part of the group. As `quality` holds a single value,
  // at most one radio is checked: with 'auto', `radio('auto')` is checked and `radio('high')` is
  // not. Pressing the checked one stores the same value again and so never clears the choice.
  const radio = (value: string) => ({ checked: quality === value, onPress: () => setQuality(value) })
  return (
    <GallerySection name="Toggles">
      <View>
        <KCheckbox checked={on} label="Keep me signed in" onPress={() => setOn(!on)} />
        <KCheckbox
          checked={!on}
          label="News and offers"
          description="At most once a week, and never at night. You can change this at any time."
          onPress={() => setOn(!on)}
        />
        <KCheckbox checked disabled label="Receipts" description="Always sent." />
      </View>
      <View>
        <KRadio {...radio('auto')} label="Automatic" description="Follows your connection." />
        <KRadio {...radio('high')} label="High quality" description="Uses more data." />
        <KRadio checked={false} disabled label="Original" description="Not available here." />
      </View>
      <Row>
        <KSwitch checked={on} label="Autoplay" onChange={setOn} />
        <KSwitch checked={!on} label="Subtitles" onChange={next => setOn(!next)} />
        <KSwitch checked={on} label="Bare" showLabel={false} onChange={setOn} />
        <KSwitch
          checked={on}
          label="Sound"
          icon={<Icon name="volume" size={16} color={web.text2} />}
          onChange={setOn}
        />
        <KSwitch checked disabled label="Disabled" onChange={setOn} />
      </Row>
      <KCard pad="s" layout={styles.flush}>
        <KSwitch row checked={on} label="Autoplay" onChange={setOn} />
        <KSwitch
          row
          checked={!on}
          showLabel={false}
          label="Keep watching without interruptions, and pay for locked episodes with coins"
          onChange={next => setOn(!next)}
        />
        <KSwitch row checked={false} disabled label="Disabled" onChange={setOn} />
      </KCard>
    </GallerySection>
  )
}

function Selects() {
  // '10' is "Order 2051", which exists in the lists of 15 and 24 but not in the list of 4, whose
  // values end at '3'.
  const [value, setValue] = useState('10')
  // Ties all the selects to one value. Choosing '2' in any of them gives "Order 2043" to the
  // others too. "Nothing chosen" sets its own `value` after the spread and so stays unselected,
  // though a choice made there still changes the rest.
  const choice = { value, onChange: setValue }
  return (
    <GallerySection name="Selects">
      <KSelect {...choice} label="Few" options={options(4)} help="All of them stand open." />
      <KSelect {...choice} label="Some" options={options(15)} help={<KButton size="s">Help</KButton>} />
      <KSelect {...choice} label="Many" size="l" options={options(24)} error="Choose an order." />
      <KSelect {...choice} label="Nothing chosen" value="" placeholder="Choose" options={options(9)} />
      <KSelect {...choice} label="Disabled" disabled options={options(15)} />
    </GallerySection>
  )
}

/** All components with which users enter or choose a value. */
export default function Forms() {
  // The sections share nothing with one another, so they can be moved or removed one at a time.
  return (
    <>
      <Fields />
      <Composers />
      <Toggles />
      <Selects />
    </>
  )
}

/**
 * Takes the padding off the card that holds the `row` switches.
 */
const styles = StyleSheet.create({ flush: { padding: 0 } })
