/**
 * Exports limits, languages and permissions for programs other than this app. The app itself imports each one
 * from its own file.
 */

/* Limits and offers of the service */

export {
  STARTER_OFFER_CODE,
  STARTER_PACK_CODES,
  STARTER_RECOMMENDED_PACK_CODE,
  STARTER_WINDOW_HOURS,
  STARTER_GRACE_MINUTES,
  starterBonus,
} from '@/contract/starterOffer'
export { APP_LOGIN_REWARD_COINS } from '@/contract/pushAndRewards'
export {
  CHANNEL_POST_MAX_LENGTH,
  CHANNEL_POST_TITLE_MAX_LENGTH,
  CHANNEL_POST_BODY_HTML_MAX_LENGTH,
  CHANNEL_POST_COIN_PRICE_MAX,
} from '@/contract/channelPosts'
export { communityAnchorInput, createCommentInput } from '@/contract/communityInputs'
export { thanksInput } from '@/contract/thanks'
export { VIDEO_UPLOAD_LIMITS, videoPartBytes } from '@/contract/uploads'
export {
  SUBTITLE_LANGUAGES,
  SUBTITLE_LANGUAGE_NAMES,
  ContentLanguageSchema,
  TEXT_LANGUAGES,
  TextLanguageSchema,
  isTextLanguage,
  subtitleRightsLanguage,
  workOffersSubtitleLanguage,
  itemOffersSubtitleLanguage,
  subtitleLanguagesOffFor,
  withSubtitleLanguageOff,
  subtitleDraftInput,
  subtitlePublicationInput,
} from '@/contract/languages'

/* Age */

export { adultVerificationMethodForLocale, ADULT_AGE } from './auth/ageRules'

/* Attendance */

export {
  ATTENDANCE_LADDER,
  ATTENDANCE_LADDER_90,
  ATTENDANCE_CYCLE_DAYS,
  REWARD_EXPIRY_DAYS,
  attendanceCoins,
  attendanceLadderFor,
} from '@/contract/attendance'

/* Publishing */

export { publishChanges, publishNeedsReview } from './studio/publishChanges'

/* Channels and uploads */

export { canManageChannel } from './channels/canManageChannel'
export { BETA_MEDIA_LIMITS } from './creator/betaMediaLimits'
