/**
 * Entry point for code outside the app that builds or reads tracking links. Inside the app, import from the
 * individual files.
 */
export {
  MARKETING_CODE_KINDS,
  MARKETING_CODE_KIND_IDS,
  MARKETING_CODE_PATTERN,
  formatMarketingCode,
  parseMarketingCode,
  episodeSuffix,
  workCodeFromParams,
} from './marketingCode'
export {
  TRACKING_DIMENSIONS,
  TRACKING_DIMENSION_IDS,
  BANNED_DICTIONARY_VALUES,
  isTrackingDimension,
  dictionaryValueIssue,
  SOURCE_CHANNEL_CODE,
  sourceChannelCode,
} from './trackingDimensions'
export { TRACKING_DICTIONARY_SEED } from './trackingDictionarySeed'
export { kstYymmdd, kstYymm, kstDay } from './koreaDay'
export {
  TRACKING_OS,
  CHANNEL_PROMO_WORK,
  CREATIVE_VERSION_PATTERN,
  CREATIVE_NOTE_PATTERN,
  buildCampaignName,
  buildCreativeName,
} from './campaignName'
export {
  UTM_KEYS,
  FIRST_PARTY_KEYS,
  CLICK_ID_KEYS,
  TRACKING_VALUE_MAX,
  parseTrackingParams,
  clickIdNames,
  isMacroValue,
  encodeTrackingValue,
  trackingQuery,
  buildTrackingUrl,
} from './trackingParams'
export { SHORT_CODE_ALPHABET, SHORT_CODE_PATTERN, shortLinkUrl, shortCodeFromBytes } from './shortLinks'
export {
  NON_ATTRIBUTING_REFERRER_HOSTS,
  isInternalHost,
  externalReferrerHost,
  nonAttributingHost,
  attributingReferrerHost,
} from './referrers'
export { landingPathOf, workSlugFromPath, AD_EVIDENCE_CLICK_IDS, landingHasAdEvidence } from './landing'
export {
  TRACKING_SITE_IDS,
  AUTO_LINK_LOCALE,
  PLATFORM_NAME_SLOT,
  STUDIO_NAME_SLOT,
  TRACKING_SITES,
  isTrackingSite,
  studioOriginFor,
  isBasicDestinationPath,
} from './trackingSites'
export {
  ORGANIC_SOURCES,
  CREATOR_PROMO_SOURCES,
  TRACKING_TEMPLATES,
  TRACKING_TEMPLATE_IDS,
  isTrackingTemplateId,
  trackingTemplate,
} from './trackingTemplates'
export {
  PLATFORM_CAMPAIGN_ID_PATTERN,
  BASIC_UTM_CODE_PATTERN,
  BASIC_PROMOTER_CODE_PATTERN,
  BASIC_PROMOTER_NAME_PATTERN,
  TEMPLATE_ISSUE_MESSAGES,
} from './trackingTemplateIssues'
export { buildTemplateParams } from './buildTemplateParams'
export { channelShareTrackingParams, shareTrackingParams, sharePathWithCode } from './sharePathWithCode'
