import { useState } from 'react'
import { View } from 'react-native'
import { useRead } from '@/client/useRead'
import { Icon } from '@/design/icons/Icon'
import { KBadge } from '@/design/kit/KBadge'
import { KButton } from '@/design/kit/KButton'
import { ActionMenu } from '@/design/pieces/ActionMenu'
import { Button } from '@/design/pieces/Button'
import { Card } from '@/design/pieces/Card'
import { Copy } from '@/design/pieces/Copy'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { Field } from '@/design/pieces/Field'
import { LoadState } from '@/design/pieces/LoadState'
import { LinkButton } from '@/design/pieces/LinkButton'
import { Session } from '@/design/pieces/Session'
import { Title } from '@/design/pieces/Title'
import { useAction } from '@/design/pieces/useAction'
import { ChoiceAccordion } from '@/design/rows/ChoiceAccordion'
import { MediaRow } from '@/design/rows/MediaRow'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { SummaryCard } from '@/design/rows/SummaryCard'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { web } from '@/design/theme'
import { GallerySection, Row } from './kit'

const later = () => new Promise<void>(resolve => setTimeout(resolve, 1500))
const LOAD = { error: null, loading: false, reload: later }
const FAILED = { ...LOAD, error: 'Check your connection and try again.' }

function Basics() {
  const { busy, error, run } = useAction()
  const fail = async () => {
    await later()
    throw new Error('Refused')
  }
  return (
    <GallerySection name="Pieces">
      <Title>Make room for one more story</Title>
      <Copy>Every episode is two minutes long, and every one ends on a question.</Copy>
      <Copy muted>New episodes arrive on Fridays.</Copy>
      <Row>
        <Button busy={busy} onPress={() => void run(later)}>
          Save
        </Button>
        <Button busy={busy} variant="secondary" onPress={() => void run(fail)}>
          Fail
        </Button>
        <Button disabled>Disabled</Button>
        <Button inert>Inert</Button>
        <LinkButton href="/kit">Link</LinkButton>
      </Row>
      {!!error && <Copy accessibilityRole="alert">{error}</Copy>}
      <Card>
        <Field label="Name" help="Shown beside your comments." />
        <Field label="Message" multiline error="Write a few words." />
      </Card>
    </GallerySection>
  )
}

const Loads = () => (
  <GallerySection name="Loads and session">
    <LoadState state={{ ...LOAD, loading: true }} />
    <LoadState state={{ ...LOAD, loading: true }} skeleton={<RowsSkeleton count={2} padded={false} />} />
    <LoadState state={[LOAD, FAILED]} />
    <Session>
      <Copy>You are signed in.</Copy>
    </Session>
  </GallerySection>
)

const LANGUAGES = [
  { value: 'en', label: 'English' },
  { value: 'ko', label: 'Korean', note: 'Made by people' },
  { value: 'ja', label: 'Japanese', disabled: true },
] as const

function Settings() {
  const [on, setOn] = useState(true)
  const [open, setOpen] = useState(true)
  const [language, setLanguage] = useState('en')
  const chosen = LANGUAGES.find(({ value }) => value === language)
  return (
    <GallerySection name="Settings">
      <View>
        <SettingSwitch testID="autoplay" label="Autoplay" checked={on} onChange={setOn} />
        <SettingSwitch
          label="Keep watching without interruptions"
          description={['Rents the next episode by itself.', 'You can stop at any time.']}
          checked={!on}
          onChange={next => setOn(!next)}
        />
        <SettingSwitch label="Disabled" disabled checked onChange={setOn} />
        <ChoiceAccordion
          testID="subtitles"
          label="Subtitles"
          value={language}
          valueLabel={chosen?.label ?? ''}
          choices={LANGUAGES}
          open={open}
          onOpen={setOpen}
          onChange={setLanguage}
        />
        <ChoiceAccordion
          testID="speed"
          label="Playback speed"
          value="1"
          valueLabel="Normal"
          choices={[]}
          open={false}
          onOpen={() => {}}
          onChange={() => {}}
        />
      </View>
    </GallerySection>
  )
}

const ACTIONS = [
  { key: 'edit', label: 'Edit', onPress: () => {} },
  { key: 'delete', label: 'Delete', onPress: () => {}, destructive: true },
]

const Summaries = () => (
  <GallerySection name="Summaries">
    <SummaryCard>
      <SummaryRow label="Coins" value={120} badge={<KBadge tone="ok">+20</KBadge>} />
      <SummaryRow label="Bonus" value={0} />
      <SummaryRow label="Order" value="A number so long that it needs a line of its own: 2041-7733-9154" />
      <SummaryDivider />
      <SummaryRow label="Total" value="$4.99" tone="strong" />
      <SummaryRow label="You save" value="20%" tone="brand" />
    </SummaryCard>
  </GallerySection>
)

function MediaRows() {
  const { data } = useRead<'catalog'>('/api/catalog?locale=en&limit=4')
  const [first, second, third] = data?.works ?? []
  return (
    <GallerySection name="Media rows">
      <View>
        <MediaRow
          thumb={{ ratio: 'wide', image: first?.heroUrl, time: '2:04', progress: 0.6 }}
          title="The lighthouse keeper’s answer, and what it cost him in the end"
          meta={['Cold Harbour', null, '3 days ago']}
          href="/pieces"
          trailing={<ActionMenu label="More" items={ACTIONS} />}
        />
        <MediaRow
          current
          thumb={{ ratio: 'poster', image: second?.posterUrl }}
          title="Selected"
          meta="24 episodes"
          trailing={<KBadge>New</KBadge>}
        />
        <MediaRow
          lead={<Icon name="heart" size={24} color={web.brandText} />}
          thumb={{ ratio: 'poster', image: third?.posterUrl }}
          title="Mina liked your comment on an episode that you watched last week."
          meta="Yesterday"
          onPress={() => {}}
        />
        <MediaRow
          disabled
          thumb={{ ratio: 'wide', fallback: 'Episode 4' }}
          title="Disabled"
          meta="Takes no press"
          onPress={() => {}}
        />
      </View>
    </GallerySection>
  )
}

const EMPTY = {
  shorts: 'No shorts yet',
  series: 'Nothing saved yet',
  'new-series': 'Start your first series',
  episodes: 'No episodes yet',
  channels: 'No channels yet',
  comments: 'No comments yet',
  search: 'No results',
}

const Empty = () => (
  <GallerySection name="Empty lists">
    {Object.entries(EMPTY).map(([art, title]) => (
      <EmptyShowcase key={art} art={art} title={title} action={<KButton size="s">Look around</KButton>}>
        Whatever you add shows up here.
      </EmptyShowcase>
    ))}
    <EmptyShowcase compact art="comments" title="Small, with a picture" />
    <EmptyShowcase compact art="search" title="A small search" />
    <EmptyShowcase title="Words alone" />
  </GallerySection>
)

export default function PiecesAndRows() {
  return (
    <>
      <Basics />
      <Loads />
      <Settings />
      <Summaries />
      <MediaRows />
      <Empty />
    </>
  )
}
