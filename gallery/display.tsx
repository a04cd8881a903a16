/*
 * Shows the kit's components that present content: section heads, tabs, rows, menus, avatars,
 * thumbnails, cards, pages and notices. `Display` stacks six sections, of which only `Navigation`
 * holds state. The others render fixed props, with empty handlers where a component needs one to
 * show a button. The constants at the top feed the sections by position as well as by value, so
 * their order matters.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Icon } from '@/design/icons/Icon'
import { KAvatar, type AvatarSize } from '@/design/kit/KAvatar'
import { KBadge } from '@/design/kit/KBadge'
import { KButton } from '@/design/kit/KButton'
import { KCard } from '@/design/kit/KCard'
import { KListRow } from '@/design/kit/KListRow'
import { KMenu } from '@/design/kit/KMenu'
import { KMetaLine } from '@/design/kit/KMetaLine'
import { KPage } from '@/design/kit/KPage'
import { KProgress } from '@/design/kit/KProgress'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { KSegmented } from '@/design/kit/KSegmented'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'
import { KThumb } from '@/design/kit/KThumb'
import { Notice, noticeText } from '@/design/kit/Notice'
import { kit, web } from '@/design/theme'
import { GallerySection, Row } from './_layout'

/**
 * Paired with `NAMES` by position: 24 goes with 'Mina' and 120, the ninth size, with the ninth
 * name. The size is also the React key, so a size may occur once.
 */
const AVATARS: readonly AvatarSize[] = [24, 28, 32, 36, 40, 48, 64, 80, 120]
/**
 * Used twice: by position for the row of sizes, and as React keys in the tinted row, where a
 * duplicate would clash. A lower-case and a Korean name are included beside the capitalised Latin
 * ones.
 */
const NAMES = ['Mina', 'jun', 'Sora', 'Theo', 'Ada', 'Kai', 'Rin', 'Noa', '하늘']
/**
 * `Navigation` goes by position: the first two tabs get a count and the fourth is disabled. Moving
 * a name therefore moves those states to another tab.
 */
const TABS = ['Episodes', 'Posts', 'About', 'Old']
/**
 * The initial `sort` is 'new', so that value must remain in the list for an option to be selected
 * at the start.
 */
const SORTS = [
  { value: 'new', label: 'Newest' },
  { value: 'top', label: 'Most liked' },
]
/**
 * Covers the states of a menu entry: ticked, not ticked, disabled and dangerous. The handlers do
 * nothing and `checked` is constant, so choosing an entry changes no tick.
 */
const ITEMS = [
  { key: 'save', label: 'Save to collection', onSelect: () => {}, checked: true },
  { key: 'mute', label: 'Mute', onSelect: () => {}, checked: false },
  { key: 'tv', label: 'Watch on TV', onSelect: () => {}, disabled: true },
  { key: 'report', label: 'Report', onSelect: () => {}, danger: true },
]

/**
 * Varies the optional parts of a head. `more` appears once as a callback and otherwise as a link,
 * and the count of 0 is there to be compared with the heads that pass no count at all.
 */
function Heads() {
  return (
    <GallerySection name="Section heads">
      <KSectionHead title="New this week" more={{ href: '/kit' }} />
      <KSectionHead
        eyebrow="For you"
        title="Because you watched “Second Spring”"
        sub="Chosen every Monday"
        more={{ onPress: () => {} }}
      />
      <KSectionHead title="Comments" count={0} action={<KButton size="s">Write</KButton>} />
      <KSectionHead
        title="Episodes"
        count={128}
        action={<KButton size="s">Sort</KButton>}
        more={{ href: '/kit' }}
      />
    </GallerySection>
  )
}

function Navigation() {
  // Holds the name of the selected tab, not its place, so it must equal an entry of `TABS`.
  const [tab, setTab] = useState('Episodes')
  const [sort, setSort] = useState('new')
  // Builds the tabs once and places the same elements in three `KTabs`, so a press in one row
  // moves the selection in all three. `[24, 0][place]` gives 24, then 0, then undefined for the
  // remaining two, which shows a count, a zero and no count. The first row cuts the list with
  // `slice(0, 3)` and so leaves out the disabled tab.
  const tabs = TABS.map((name, place) => (
    <KTab
      key={name}
      selected={name === tab}
      count={[24, 0][place]}
      disabled={place === 3}
      onPress={() => setTab(name)}
    >
      {name}
    </KTab>
  ))
  // Spread into both `KSegmented`, which therefore share one value and switch together; the second
  // adds nothing but its variant.
  const order = { label: 'Order', options: SORTS, value: sort, onChange: setSort }
  return (
    <GallerySection name="Tabs, rows and menus">
      <KTabs>{tabs.slice(0, 3)}</KTabs>
      <KTabs>{tabs}</KTabs>
      <KTabs size="s">{tabs}</KTabs>
      <Row>
        <KSegmented {...order} />
        <KSegmented {...order} variant="text" />
      </Row>
      <View>
        <KListRow label="Notifications" href="/kit" />
        <KListRow label="Language" href="/kit" detail={<Text style={noticeText.quiet}>English</Text>} />
      </View>
      <Row>
        <KMenu label="More" items={ITEMS} testID="menu" />
        <KMenu label="More" items={ITEMS} variant="glass" layout={styles.end} />
      </Row>
    </GallerySection>
  )
}

/**
 * The fallback after `NAMES[place]` matters only if `AVATARS` grows longer than `NAMES`; now both
 * have nine entries. The second row ends with a name that is a single space, an avatar with no
 * letter to take.
 */
function Avatars() {
  return (
    <GallerySection name="Avatars">
      <Row>
        {AVATARS.map((size, place) => (
          <KAvatar key={size} name={NAMES[place] ?? ''} size={size} />
        ))}
      </Row>
      <Row>
        {NAMES.map(name => (
          <KAvatar key={name} name={name} size={36} tone="tint" />
        ))}
        <KAvatar name="Guest" size={36} tone="neutral" />
        <KAvatar name=" " size={36} tone="neutral" />
      </Row>
    </GallerySection>
  )
}

/**
 * Progress is passed as a fraction: 0 is "Not begun", 1 is "Done", and 0.456 is a value that is
 * not a whole percentage. The first `KMetaLine` mixes a number, texts and `false`, the result a
 * condition such as `isNew && 'New'` leaves behind. The second contains an element, which needs a
 * key because it sits in an array.
 */
function Thumbnails() {
  return (
    <GallerySection name="Thumbnails and progress">
      <View style={styles.shelf}>
        <KThumb ratio="poster" fallback="The Seventh Contract" ageLabel="Adults only" layout={styles.cell} />
        <KThumb ratio="poster" size="s" fallback="Rooftop Promise" progress={0.4} layout={styles.cell} />
        <KThumb ratio="short" size="s" fallback="One minute" time="0:58" layout={styles.cell} />
      </View>
      <KThumb ratio="wide" fallback="Episode 3" time="12:40" progress={0.7} ageLabel="Adults only">
        <View style={styles.lock}>
          <Icon name="lock" color={web.text1} />
        </View>
      </KThumb>
      <KProgress value={0} label="Not begun" />
      <KProgress value={0.456} label="Uploaded" />
      <KProgress value={1} label="Done" />
      <KMetaLine items={[2026, '', 'Romance', false, '24 episodes']} />
      <KMetaLine
        items={[
          'Romance',
          <Text key="price" style={styles.strong}>
            Free today
          </Text>,
        ]}
      />
    </GallerySection>
  )
}

/**
 * The outlined frame around the two pages makes their edges visible, so that the page with a
 * gutter can be told from the one with `bleed`.
 */
function Surfaces() {
  // A plain function that returns an element, called as `words('…')`. Used as a component, it
  // would be a new type on each render, and React would mount its text again every time.
  const words = (text: string) => <Text style={noticeText.body}>{text}</Text>
  return (
    <GallerySection name="Cards and pages">
      <KCard pad="s">{words('Small padding')}</KCard>
      <KCard>{words('Medium padding')}</KCard>
      <KCard pad="l" tone="surface2">
        {words('Large padding on the second surface')}
      </KCard>
      <KCard outline>{words('With an outline')}</KCard>
      <View style={styles.frame}>
        <KPage width="narrow">{words('A page with its gutter')}</KPage>
        <KPage bleed>{words('A page that reaches the edges')}</KPage>
      </View>
    </GallerySection>
  )
}

/**
 * Goes from a notice with text alone to one with title, mark, action, retry and close together.
 * The third and fourth differ in `retrying`, which shows a retry under way.
 */
function Notices() {
  return (
    <GallerySection name="Notices">
      <Notice>
        Rentals stay open for 48 hours. <Text style={noticeText.link}>Learn more</Text>
      </Notice>
      <Notice onClose={() => {}}>Only you can see this case.</Notice>
      <Notice kind="error" onRetry={() => {}}>
        Couldn’t load the comments.
      </Notice>
      <Notice kind="error" title="Payment pending" onRetry={() => {}} retrying onClose={() => {}}>
        Your coins arrive as soon as the store confirms. This can take a few minutes.
      </Notice>
      <Notice
        title="This post is hidden"
        mark={<Icon name="lock" size={kit.ibtnSIcon} color={web.text1} />}
        action={<KButton size="s">Show</KButton>}
        onRetry={() => {}}
        onClose={() => {}}
      >
        It may give away the ending.
        <KBadge>Hidden by the channel</KBadge>
      </Notice>
    </GallerySection>
  )
}

export default function Display() {
  return (
    <>
      <Heads />
      <Navigation />
      <Avatars />
      <Thumbnails />
      <Surfaces />
      <Notices />
    </>
  )
}

/**
 * `cell` gives the three thumbnails equal shares of the row: at a width of 320, the two gaps take
 * 16 and each gets about 101. `end` pushes the second menu to the far side of its row, and `lock`
 * covers the whole thumbnail to centre its icon.
 */
const styles = StyleSheet.create({
  shelf: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  cell: { flex: 1 },
  strong: { color: web.text1 },
  end: { marginLeft: 'auto' },
  frame: { gap: 8, borderWidth: 1, borderColor: web.line },
  lock: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
