import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Choose } from '@/features/creator/Choose'
import { StudioText } from '@/features/creator/StudioText'
import { useCreatorAdultChoice } from './creatorVerification'
import { CreatorVerificationNotice } from './CreatorVerificationNotice'

/** Null means that the rating of the work applies. */
type Restriction = boolean | null

const RESTRICTIONS = { inherit: null, adult: true, general: false } as const

const isAdultsOnly = (restriction: Restriction) => restriction === true

function optionOf(value: Restriction): keyof typeof RESTRICTIONS {
  if (value === null) return 'inherit'
  return value ? 'adult' : 'general'
}

interface AdultContentFieldProps {
  value: Restriction
  onChange: (value: Restriction) => void
  disabled?: boolean
  testID: string
}

/** Sets whether an episode or video is for adults only. */
export function AdultContentField({ value, onChange, disabled, testID }: AdultContentFieldProps) {
  const { locale } = useVorda()
  const { selected, select, status, verified } = useCreatorAdultChoice(value, onChange, isAdultsOnly)
  return (
    <>
      <Choose
        testID={testID}
        label={message(locale, 'creatorVerification.restrictionLabel')}
        value={optionOf(selected)}
        options={[
          { value: 'inherit', label: message(locale, 'creatorVerification.inherit') },
          { value: 'adult', label: message(locale, 'creatorVerification.adultsOnly') },
          { value: 'general', label: message(locale, 'creatorVerification.general') },
        ]}
        onChange={option => select(RESTRICTIONS[option as keyof typeof RESTRICTIONS])}
        disabled={disabled}
      />
      {isAdultsOnly(selected) && <CreatorVerificationNotice status={status} verified={verified} />}
    </>
  )
}

/** Explains that a short has the age restriction of the episode or special video it links to. */
export function InheritedAdultContentNote({ testID }: { testID: string }) {
  const { locale } = useVorda()
  return (
    <StudioText muted testID={testID}>
      {message(locale, 'creatorVerification.shortsInherit')}
    </StudioText>
  )
}
