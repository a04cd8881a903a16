import { appText } from '@/design/appStyles'

/** The text styles of the verification screens. */
export const verificationType = {
  heading: appText.display,
  declarationHeading: appText.display,
  body: { ...appText.title, fontWeight: '400' },
  footer: appText.label,
} as const
