const withDefault = (value: string | undefined, otherwise: string) => value?.trim() || otherwise

/** The English texts are also used for languages that have no text of their own. */
const identity = withDefault(process.env.EXPO_PUBLIC_OPERATOR_IDENTITY, 'VORDA (development build)')
const contact = withDefault(process.env.EXPO_PUBLIC_OPERATOR_CONTACT, 'support@vorda.example')

/**
 * The settings of a build, from environment variables. Each `process.env` name must be written out in full,
 * because the bundler replaces only such names with their values. `app.config.ts` checks the values before a
 * build.
 */
export const settings = {
  /** Origin of the service's API; the local service by default. */
  apiOrigin: withDefault(process.env.EXPO_PUBLIC_API_ORIGIN, 'http://localhost:4400'),
  /** Origin of the service's public website, for share links, help and downloaded translations. */
  webOrigin: withDefault(process.env.EXPO_PUBLIC_WEB_ORIGIN, 'http://localhost:4400'),
  /** Hosts whose https links the app opens itself, separated by commas. */
  webHosts: withDefault(process.env.EXPO_PUBLIC_WEB_HOSTS, 'localhost'),
  supportEmail: withDefault(process.env.EXPO_PUBLIC_SUPPORT_EMAIL, 'support@vorda.example'),
  /** Support's telephone number; empty where there is none. */
  supportPhone: withDefault(process.env.EXPO_PUBLIC_SUPPORT_PHONE, ''),
  /** The company that runs the service, by its short name. */
  operatorName: withDefault(process.env.EXPO_PUBLIC_OPERATOR_NAME, 'Zanto'),
  partnershipEmail: withDefault(process.env.EXPO_PUBLIC_PARTNERSHIP_EMAIL, 'partners@vorda.example'),
  /** The company's legal identity and its contact details, as the footer shows them. */
  operatorIdentity: {
    en: identity,
    ko: withDefault(process.env.EXPO_PUBLIC_OPERATOR_IDENTITY_KO, identity),
    ja: withDefault(process.env.EXPO_PUBLIC_OPERATOR_IDENTITY_JA, identity),
    'zh-Hant': withDefault(process.env.EXPO_PUBLIC_OPERATOR_IDENTITY_ZH_HANT, identity),
    'zh-Hans': withDefault(process.env.EXPO_PUBLIC_OPERATOR_IDENTITY_ZH_HANS, identity),
    pt: withDefault(process.env.EXPO_PUBLIC_OPERATOR_IDENTITY_PT, identity),
    es: withDefault(process.env.EXPO_PUBLIC_OPERATOR_IDENTITY_ES, identity),
  },
  operatorContact: {
    en: contact,
    ko: withDefault(process.env.EXPO_PUBLIC_OPERATOR_CONTACT_KO, contact),
    ja: withDefault(process.env.EXPO_PUBLIC_OPERATOR_CONTACT_JA, contact),
    'zh-Hant': withDefault(process.env.EXPO_PUBLIC_OPERATOR_CONTACT_ZH_HANT, contact),
    'zh-Hans': withDefault(process.env.EXPO_PUBLIC_OPERATOR_CONTACT_ZH_HANS, contact),
    pt: withDefault(process.env.EXPO_PUBLIC_OPERATOR_CONTACT_PT, contact),
    es: withDefault(process.env.EXPO_PUBLIC_OPERATOR_CONTACT_ES, contact),
  },
  copyrightNotice: withDefault(process.env.EXPO_PUBLIC_COPYRIGHT_NOTICE, '© VORDA'),
  pushProjectId: withDefault(process.env.EXPO_PUBLIC_PUSH_PROJECT_ID, ''),
  /** Hosts of the measurement service's tracking links, separated by commas. */
  measurementHosts: withDefault(process.env.EXPO_PUBLIC_MEASUREMENT_HOSTS, ''),
  /**
   * Hosts that send visitors back to the website, such as payment pages, separated by commas. They are
   * ignored as referrers. If empty, a built-in list is used.
   */
  passingHosts: withDefault(process.env.EXPO_PUBLIC_PASSING_HOSTS, ''),
  /**
   * Pairs of a website's origin and the origin of its film production studio, joined by "=". Several pairs
   * are separated by commas.
   */
  studioOrigins: withDefault(
    process.env.EXPO_PUBLIC_STUDIO_ORIGINS,
    'https://vorda.example=https://ombrix.vorda.example',
  ),
  /** The code and the Korean name of a partner's platform that sends visitors, joined by "=". */
  partnerPlatform: withDefault(process.env.EXPO_PUBLIC_PARTNER_PLATFORM, 'partner=파트너 플랫폼'),
  /** URL of the identity-verification service's script; the local service has a fake one on its website. */
  identityScript: withDefault(process.env.EXPO_PUBLIC_IDENTITY_SCRIPT, '/identity/sdk.js'),
  /** Origin of the identity-verification service; empty when it is the script's own origin. */
  identityOrigin: withDefault(process.env.EXPO_PUBLIC_IDENTITY_ORIGIN, ''),
}
