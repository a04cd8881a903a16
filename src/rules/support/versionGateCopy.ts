import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

export const versionGateCopy = (locale: UiLocale) => ({
  recommendTitle: message(locale, 'versionGateCopy.aNewVersionOfVorda'),
  recommendBody: message(locale, 'versionGateCopy.updateFromTheStoreFor'),
  blockTitle: message(locale, 'versionGateCopy.pleaseUpdateVorda'),
  blockBody: message(locale, 'versionGateCopy.thisVersionIsNoLonger'),
  update: message(locale, 'versionGateCopy.update'),
  later: message(locale, 'versionGateCopy.later'),
  support: message(locale, 'versionGateCopy.contactSupport'),
})
