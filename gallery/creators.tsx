/*
 * Shows the form controls of the creator studio and the two components that work on files and
 * translations. `Forms` runs on local state and fixed texts and needs no session. `Media` depends
 * on the viewer: without one it offers a button that signs in and reloads the page, and with one
 * it passes the files reported by `MediaLibrary` on to `LocalizationFields`.
 */
import { useState } from 'react'
import { authClient } from '@/client/auth'
import { useVorda } from '@/client/useVorda'
import type { WorkAsset } from '@/contract/workAssets'
import { confirmDiscard } from '@/design/forms/confirmDiscard'
import { BlockedReason, StudioText } from '@/features/creator/StudioText'
import { StudioButton, SupportLink } from '@/features/creator/StudioButton'
import { StudioCard, StudioSection } from '@/features/creator/StudioCard'
import { Check, CheckGrid } from '@/features/creator/Check'
import { Choose } from '@/features/creator/Choose'
import { Feedback } from '@/features/creator/Feedback'
import { StudioField } from '@/features/creator/StudioField'
import { InfoHint } from '@/features/creator/InfoHint'
import { IssueSummary } from '@/features/creator/IssueSummary'
import { LocalizationFields } from '@/features/creator/LocalizationFields'
import { MediaLibrary } from '@/features/creator/MediaLibrary'
import { Toggle } from '@/features/creator/Toggle'
import { WorkProgress } from '@/features/creator/WorkProgress'
import { GallerySection, Row } from './_layout'

/**
 * `kind` holds one of these `value`s, so its initial 'series' has to stay among them for the first
 * `Choose` to start with a match.
 */
const OPTIONS = [
  { value: '', label: 'None' },
  { value: 'series', label: 'Series' },
  { value: 'film', label: 'Film' },
]

/**
 * The key equals the `issueKey` of the Title field, which ties the summary to that field. Both
 * messages are fixed, so typing a title removes neither of them.
 */
const ISSUES = [{ key: 'title', label: 'Title', message: 'Enter a title.' }]

function Forms() {
  // Typing in the Title field sets it, and "Reload draft" hands `confirmDiscard` the callback that
  // resets it.
  const [title, setTitle] = useState('')
  const [about, setAbout] = useState('Two sisters inherit a ferry that nobody has seen dock.')
  // Drives three controls at once. "Comments" and "Romance" follow it, and "Thriller" shows the
  // opposite: ticking "Thriller" calls `setOn(!true)`, which turns the other two off. That way
  // both looks of a checkbox are on screen at any moment.
  const [on, setOn] = useState(true)
  // Belongs to the first `Choose`. The second one has the fixed value 'gone' and an empty list,
  // the case of a choice whose option no longer exists.
  const [kind, setKind] = useState('series')
  return (
    <GallerySection name="Forms">
      <IssueSummary views={ISSUES} />
      <StudioSection title="Work details" description="Viewers see these on the page of the work.">
        <StudioField
          label="Title"
          value={title}
          onChange={setTitle}
          issueKey="title"
          error="Enter a title."
        />
        <StudioField label="Synopsis" multiline value={about} onChange={setAbout} />
        <StudioField label="Year" numeric disabled value="2026" onChange={setTitle} />
        <Choose label="Kind" value={kind} options={OPTIONS} onChange={setKind} />
        <Choose label="Series" value="gone" options={[]} onChange={setKind} error="Choose a series." />
        <Toggle label="Comments" value={on} onChange={setOn} />
        <CheckGrid>
          <Check label="Romance" value={on} onChange={setOn} />
          <Check label="Thriller" value={!on} onChange={next => setOn(!next)} />
          <Check label="Disabled" value disabled onChange={setOn} />
        </CheckGrid>
        <InfoHint about="ratings">The board sees every film before it is shown.</InfoHint>
        <Feedback error="The draft could not be saved. Try again." />
      </StudioSection>
      <StudioCard>
        <StudioText>Actions</StudioText>
        <Row>
          <StudioButton variant="primary" onPress={() => {}}>
            Publish
          </StudioButton>
          <StudioButton onPress={() => void confirmDiscard(true, () => setTitle(''), 'en')}>
            Reload draft
          </StudioButton>
          <StudioButton variant="quiet" onPress={() => {}}>
            Quiet
          </StudioButton>
          <StudioButton variant="danger" onPress={() => {}}>
            Delete
          </StudioButton>
        </Row>
        <StudioButton disabled onPress={() => {}}>
          Submit for review
        </StudioButton>
        <BlockedReason reason="Add at least one episode first." />
        <SupportLink>Ask for help</SupportLink>
      </StudioCard>
      <WorkProgress
        work={{ status: 'IN_REVIEW', version: 2, publishedVersion: null, requestedVersion: 2, review: null }}
      />
    </GallerySection>
  )
}

/**
 * The reload waits for the sign-in promise to resolve, and a rejected promise skips it. Loading
 * the page anew makes `Media` start over and ask `useVorda` for its viewer again. It relies on the
 * browser's global `location`.
 */
const signIn = () =>
  authClient.signIn
    .email({ email: 'creator@vorda.example', password: 'make-it-all' })
    .then(() => location.reload())

/**
 * Both branches use the same section name, so the heading stays the same whether or not somebody
 * is signed in.
 */
function Media() {
  const { viewer } = useVorda()
  // Links the two components: `MediaLibrary` sets the list through `onAssets`, and the render that
  // follows gives it to `LocalizationFields`. Before the first report that list is empty.
  const [assets, setAssets] = useState<WorkAsset[]>([])
  // Starts without any translation; `LocalizationFields` gets the object back after each change it
  // reports.
  const [value, setValue] = useState({})
  // This return has to come after the three hooks. React matches hooks by their order, so leaving
  // before a `useState` would change the number of hooks once a viewer appears.
  if (!viewer) {
    return (
      <GallerySection name="Files and translations">
        <StudioButton onPress={() => void signIn()}>Sign in as the sample creator</StudioButton>
      </GallerySection>
    )
  }
  return (
    <GallerySection name="Files and translations">
      <MediaLibrary workId="a-work-of-the-gallery" workTitle="The Last Ferry Waits" onAssets={setAssets} />
      <LocalizationFields
        value={value}
        onChange={setValue}
        source={{ title: 'The Last Ferry Waits', synopsis: 'Two sisters inherit a ferry.' }}
        sourceLanguage="en"
        fields={['title', 'synopsis']}
        placements={['posterAssetId']}
        assets={assets}
        prefix="metadata"
      />
    </GallerySection>
  )
}

/**
 * The two parts share no state, but signing in reloads the whole page, which also resets whatever
 * was typed into `Forms`.
 */
export default function Creators() {
  return (
    <>
      <Forms />
      <Media />
    </>
  )
}
