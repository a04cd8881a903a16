import { ResolvingView, WaitingView } from './BusyViews'
import { DeclarationView } from './DeclarationView'
import { PhoneIntroduction } from './PhoneIntroduction'
import { RentalView } from './RentalView'
import { SignInView } from './SignInView'
import type { AgeVerification } from './useAgeVerification'

const VIEWS = {
  resolving: ResolvingView,
  'sign-in': SignInView,
  waiting: WaitingView,
  rental: RentalView,
  declaration: DeclarationView,
  phone: PhoneIntroduction,
}

interface VerificationSheetViewProps {
  verification: AgeVerification
  view: keyof typeof VIEWS
}

export function VerificationSheetView({ verification, view }: VerificationSheetViewProps) {
  const View = VIEWS[view]
  return <View verification={verification} />
}
