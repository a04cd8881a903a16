import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Choose } from '@/features/creator/Choose'
import { StudioText } from '@/features/creator/StudioText'
import { useCreatorAdultChoice } from './creatorVerification'
import { CreatorVerificationNotice } from './CreatorVerificationNotice'

/** Null means that the rating of the work applies. */
type Restriction = boolean | null

const NAMES = { inherit: null, adult: true, general: false } as const

function nameKeyOf(value: Restriction): keyof typeof NAMES {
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
  const { selected, select, status, verified } = useCreatorAdultChoice(
    value,
    onChange,
    restriction => restriction === true,
  )
  return (
    <>
      <Choose
        testID={testID}
        label={message(locale, 'creatorVerification.restrictionLabel')}
        value={nameKeyOf(selected)}
        options={[
          { value: 'inherit', label: message(locale, 'creatorVerification.inherit') },
          { value: 'adult', label: message(locale, 'creatorVerification.adultsOnly') },
          { value: 'general', label: message(locale, 'creatorVerification.general') },
        ]}
        onChange={name => select(NAMES[name as keyof typeof NAMES])}
        disabled={disabled}
      />
      {selected === true && <CreatorVerificationNotice status={status} verified={verified} />}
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
