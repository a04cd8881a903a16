import { theme } from '@/design/theme'

/** Colours of the account card. The colours of the provider buttons are required by the providers. */
export const authPalette = {
  card: theme.surface,
  cardLine: 'rgba(255,255,255,0.10)',
  lead: 'rgba(255,255,255,0.70)',
  consent: 'rgba(255,255,255,0.60)',
  consentLink: 'rgba(255,255,255,0.80)',
  help: theme.muted,
  provider: '#FFFFFF',
  providerLine: '#DDDDDD',
  providerText: '#111111',
} as const
