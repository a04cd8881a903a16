import { VerificationStatusLoadingView, DeclarationSendingView } from './BusyViews'
import { DeclarationView } from './DeclarationView'
import { PhoneVerificationIntroduction } from './PhoneVerificationIntroduction'
import { RentalVerificationView } from './RentalVerificationView'
import { SignInBeforeVerificationView } from './SignInBeforeVerificationView'
import type { AgeVerification } from './useAgeVerification'

const VIEWS = {
  resolving: VerificationStatusLoadingView,
  'sign-in': SignInBeforeVerificationView,
  waiting: DeclarationSendingView,
  rental: RentalVerificationView,
  declaration: DeclarationView,
  phone: PhoneVerificationIntroduction,
}

interface VerificationSheetViewProps {
  verification: AgeVerification
  view: keyof typeof VIEWS
}

export function VerificationSheetView({ verification, view }: VerificationSheetViewProps) {
  const View = VIEWS[view]
  return <View verification={verification} />
}
