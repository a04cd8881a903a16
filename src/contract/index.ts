/**
 * Exports for other programs that use the service. Code of the app imports each name from the file that
 * defines it, not from here.
 */
export {
  CORE_UI_LOCALES,
  EXTRA_UI_LOCALES,
  SUBTITLE_ONLY_LOCALES,
  UI_LOCALES,
  UI_LOCALE_LABELS,
  UI_LOCALE_OG,
  UI_LOCALE_TAGS,
  contentLocale,
  coreUiLocale,
  isCoreUiLocale,
  isExtraLocale,
  isUiLocale,
  uiLocaleForTag,
  uiLocaleFromAcceptLanguage,
} from './languages'
export type { CoreUiLocale, ExtraLocale, UiLocale } from './languages'

export { ContentLanguageSchema, TextLanguageSchema, UiLocaleSchema } from './languages'
export type { ContentLanguage, TextLanguage } from './languages'

export {
  attributionAppIntentInput,
  attributionAppLinkQuery,
  attributionAppNudgeInput,
  attributionClaimInput,
  attributionConsentInput,
  attributionHandoffInput,
  attributionHandoffRedeemInput,
  attributionTouchInput,
  promoLinkCreateInput,
  promoLinkQuery,
  promoPerformanceQuery,
} from './attributionInputs'

export { AppVersionPlatformPolicySchema, AppVersionPolicySchema, ReleaseBoardSchema } from './releaseBoard'
export type { AppVersionPlatformPolicy, AppVersionPolicy, ReleaseBoard } from './releaseBoard'

export { CLIENT_FEATURES, CLIENT_FEATURES_HEADER, clientFeaturesHeaderValue } from './clientHeaders'

export { APP_PUSH_OPT_OUT_ACTION, APP_PUSH_PROMO_CATEGORY } from './pushAndRewards'
