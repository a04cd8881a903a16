/**
 * Exports the shared rules for programs other than this app. The app itself imports each rule from its own
 * file.
 */

/* Numbers, dates, prices and errors */

export {
  formatMoney,
  formatUnitPrice,
  currencyDigits,
  postedAt,
  shortDay,
  commentCountLabel,
  communityTabCount,
  followerCountLabel,
  seriesCountLabel,
  shownCount,
  workCommentCount,
  spokenDuration,
} from '@/copy/labels'
export { localeTag, intlTag, say, pick } from '@/copy/inline'
export {
  formatNumber,
  formatCount,
  formatCompactCount,
  formatDate,
  relativeTimeAgo,
  viewCountLabel,
  metaLine,
} from '@/copy/format'
export { ERROR_COPY } from '@/copy/errorTable'
export { errorCopy } from '@/copy/errorCopy'
export { errorKind, errorCodeOf, errorStatusOf } from '@/copy/errorKind'

/* URLs of works */

export { slugifyTitle } from '@/contract/workDrafts'

/* Sessions and access */

export { ACCESS_EXPIRED_CODE, accessRecovery, quietOnGatePage } from './session/accessRecovery'
export { RequestScope, sessionRecoveryNeeded } from './session/RequestScope'
export { LatestRequest } from './session/LatestRequest'
export { safeReturnPath } from './session/safeReturnPath'
export { validatePassword } from './session/validatePassword'
export { createBrowserSessionKeepAlive } from './session/createBrowserSessionKeepAlive'
export {
  createSessionKeepAlive,
  nextSessionCheck,
  SESSION_KEEPALIVE_INTERVAL_MS,
  SESSION_KEEPALIVE_STORAGE_KEY,
  SESSION_KEEPALIVE_TIMEOUT_MS,
  SESSION_KEEPALIVE_VISIBLE_POLL_MS,
  SESSION_REFRESH_AGE_MS,
} from './session/createSessionKeepAlive'
export { getSessionAnswer, getSessionData } from './session/sessionCheck'
export {
  readSessionWithRetry,
  sessionReadRetryable,
  sessionReadSignedOut,
  SESSION_READ_RETRY_DELAYS_MS,
} from './session/readSessionWithRetry'

/* Keywords */

export {
  FEATURED_KEYWORD_COUNT,
  KEYWORD_ALIASES,
  KEYWORD_GROUPS,
  KEYWORD_GROUP_ORDER,
  KEYWORD_LIMITS,
  arrangeKeywords,
  canonicalKeyword,
  keywordLabel,
  featuredKeywords,
  keywordGroupOf,
  KEYWORD_ARROW_IDLE_MS,
  keywordTotal,
  otherKeywords,
  sameKeyword,
} from './keywords/keywords'
export {
  keywordCountLabel,
  keywordRuleLabel,
  keywordUpTo,
  keywordBrowseLabel,
  keywordSlotLabel,
} from './keywords/keywordSlots'

/* Choosing keywords */

export {
  chooseGenre,
  keywordGaps,
  keywordRefusalText,
  toggleKeyword,
  toggleStar,
} from './keywords/keywordEditing'
export { searchKeyword, resolveSearchKeyword } from './keywords/keywordSearch'

/* Genres */

export { genreLabel, STUDIO_GENRES } from './catalog/genres'

/* Names of episodes and access to them */

export { accessReasonText, nextEpisodeHoldText, REASON_COPY } from './episodes/accessReasons'
export { isUpcomingAccess, accessTag, accessTagLabel } from './episodes/accessLabels'
export {
  continueItemLabel,
  EPISODE_COUNT,
  episodeTotalLabel,
  episodeNumbersLabel,
  offerDisplayTitle,
  purchaseDisplayTitle,
} from './episodes/episodeTitles'
export { episodeLabel } from './episodes/episodeNames'
export { soonestUpcomingReleaseAt, RELEASE_DATE_PENDING_AT, releaseDatePending } from '@/contract/releaseDate'
export { workAccessSummary, workAccessBadge } from './episodes/workAccessBadge'

/* Sections, specials and the watch order */

export { CONTENT_TERMS, SPECIAL_KINDS, contentTerm, specialKindLabel } from './episodes/episodeNames'
export {
  isWorkSpecial,
  unplacedSpecials,
  numberedEpisodeTitle,
  watchItemLabel,
  watchItemTitle,
  watchOrder,
} from './episodes/watchOrder'

/* Adult content */

export { contentAdult, contentAgeLocked, contentThumbnail, draftContentAdult } from './episodes/ageLock'

/* Toasts and colours */

export { TOAST_SETTLED_MS, TOAST_UNDO_OPEN_MS, toastOpenMs } from './design/toastTiming'
export { undoNoticeCopy } from './design/undoNoticeCopy'
export { avatarTone, channelColor } from './design/nameColors'

/* Navigation */

export { HOME_GENRE_PATH, backParam, upTarget, withBack } from './shell/upTarget'
export { safeInternalPath } from './shell/safeInternalPath'

/* Watching */

export { scheduledEpisodeCopy } from './watch/scheduledEpisodeCopy'

/* Search */

export {
  catalogSearchIntent,
  searchKeywordList,
  catalogSearchTag,
  catalogSearchFilters,
  catalogSearchParams,
  catalogSearchNavigation,
} from './catalog/catalogSearchIntent'

/* Signing in and age */

export { MINIMUM_SIGNUP_AGE, ageOn, parseBirthDate, signUpAgeAllowed } from './auth/ageRules'
export { authErrorCode, authErrorMessage, isSocialCancel } from '@/copy/authError'
export {
  LAST_LOGIN_METHOD_KEY,
  PENDING_LOGIN_METHOD_KEY,
  PENDING_LOGIN_METHOD_TTL_MS,
  confirmPendingLoginMethod,
  isLastLoginMethod,
  markPendingLoginMethod,
  pendingLoginMethodValue,
  readLastLoginMethod,
  readPendingLoginMethod,
  recallLoginMethod,
  rememberLoginMethod,
} from './auth/loginMethod'
export { adultVerificationCopy } from './auth/adultVerificationCopy'

/* Coins */

export { coinsLabel } from './wallet/coinsLabel'
export {
  coinsAddedLabel,
  TOP_UP_STATUS_LABELS,
  RECEIPT_STATUS_LABELS,
  COIN_ENTRY_KIND_LABELS,
  topUpStatusLabel,
  receiptStatusLabel,
  coinEntryKindLabel,
  coinsPausedNotice,
  COIN_OFFER_UNAVAILABLE_LABELS,
  coinOfferUnavailableLabel,
} from './wallet/coinLabels'

/* Rentals and Thanks */

export { SKIP_CONFIRM_CONSENT_VERSION, skipConfirmConditions } from './rentals/skipConfirm'
export {
  AUTO_RENT_REASONS,
  autoRentReason,
  autoRentNotCharged,
  autoRentReasonCopy,
  autoRentReasonForCode,
  instantRentFallback,
} from './rentals/autoRentReason'
export { koHasFinalConsonant, koNumberTakesEuro, purchaseAsk, purchaseCta } from './rentals/purchaseWords'
export {
  thanksTone,
  thanksRange,
  thanksAmountValid,
  thanksClampAmount,
  thanksSliderPosition,
  thanksSliderStops,
  thanksQuickAmounts,
  thanksSliderMarks,
  thanksInitialAmount,
  THANKS_QUICK_AMOUNTS,
  THANKS_SLIDER_MARKS,
  THANKS_DEFAULT_COINS,
  THANKS_SLIDER_MIN,
  THANKS_SLIDER_MAX,
  THANKS_CONFIRM_COINS,
} from './thanks/thanksAmounts'
export {
  thanksPaidBalance,
  canRetryThanksMessage,
  thanksRejectionIsDefinitive,
  THANKS_RECEIPT_POLL,
} from './thanks/thanksReceipt'
export { THANKS_MESSAGE_LIMIT } from './thanks/thanksDraft'
export { THANKS_EMOJI_GROUPS, thanksEmojiMatches } from './thanks/thanksEmoji'

/* Playback */

export { PROGRESS_SAVE_INTERVAL_MS } from './playback/episodeProgress'

/* Shorts */

export { createClipPositions } from './shorts/createClipPositions'
export {
  appendClipPage,
  clipFeedPageCount,
  clipFeedQuery,
  clipStartId,
  clipStartMissed,
  EMPTY_CLIP_FEED,
  needsMoreClips,
} from './shorts/clipFeed'
export {
  CLIP_PLAYER_SLOTS,
  clipFit,
  clipPlayerAssignments,
  clipPlayerSlot,
  clipRole,
  settledClipPage,
  visibleClipPage,
} from './shorts/clipPager'
export { clipConversation } from './shorts/clipConversation'
export { commentThreadOf, commentThreadPath } from './comments/commentThreadPath'
export { CLIP_DOUBLE_TAP_MS, clipTapGesture } from './shorts/clipTapGesture'
export { clipWatch } from './shorts/clipWatch'

/* Comments */

export { commentAuthorImage, commentAuthorName, communityAuthorName } from './comments/commentAuthor'
export {
  COMMENT_AUTO_TRANSLATE_KEY,
  COMMENT_TRANSLATION_POLL_LIMIT_MS,
  COMMENT_TRANSLATION_POLL_MS,
  createCommentTranslations,
  TRANSLATION_READER_KEY,
} from './comments/createCommentTranslations'
export { commentTranslationLine } from './comments/commentTranslationLine'
export { initialCommentView } from './comments/commentTranslationView'
export { REPORT_REASONS, reportReasonLabel } from './comments/reportReasons'

/* Posts */

export { postTextHtml, postTextPlain, postTextRuns } from './channels/postTextRuns'

/* Attendance and notices */

export {
  ATTENDANCE_LADDER,
  ATTENDANCE_LADDER_90,
  attendanceLadderFor,
  ATTENDANCE_CYCLE_DAYS,
  REWARD_EXPIRY_DAYS,
  attendanceCoins,
} from '@/contract/attendance'
export { attendanceGoal, attendanceCycleCompleted, attendanceBoard } from './engagement/attendanceBoard'
export { resumePrice, attendanceArrival, attendanceCoversShortfall } from './engagement/attendanceArrival'
export { attendancePromptKey } from './engagement/attendancePromptKey'
export { rewardLastDay, rewardLastDayLabel, rewardExpiryLabel } from './engagement/rewardExpiryLabel'
export {
  nextAttendanceCountdown,
  msUntilNextAttendanceDay,
  attendanceRereadDelay,
  newerAttendanceStatus,
} from './engagement/nextAttendanceDay'
export { runtimeTimeZone } from './support/runtimeTimeZone'
export { walletLedger } from './engagement/walletLedger'
export {
  NOTICE_CLOSED_KEY,
  NOTICE_CLOSED_LIMIT,
  NOTICE_POPUP_DAY_KEY,
  noticePopupDue,
  parseClosedNotices,
  pickNoticePopup,
  rememberClosedNotice,
} from './engagement/noticePopup'
export { localDayKey } from './engagement/localDayKey'

/* Creators */

export { isSubmissionReferenceUrl } from './creator/isSubmissionReferenceUrl'
export { subtitlePickerMime, subtitlePickerAccept, subtitleUploadMime } from './creator/subtitleUploadMime'
export { previewCards } from './creator/previewCards'
export { previewNotice, previewVisibility } from './creator/previewNotice'
export { detectedMetadataLanguage, metadataPreview } from './creator/metadataPreview'
export { creatorTextExport } from './creator/creatorTextExport'
export { creatorEmbedPath, creatorEmbedPublicPath } from './creator/creatorEmbedPath'
export { creatorEmbedOrigin, creatorEmbedRequest } from './creator/creatorEmbedRequest'
export { creatorEmbedNavigation } from './creator/creatorEmbedNavigation'
export {
  CREATOR_EMBED_COOKIE,
  CREATOR_EMBED_VIEWER_COOKIE,
  CREATOR_EMBED_VIEWER_HEADER,
  CREATOR_EMBED_AUTH_SCHEME,
} from './creator/creatorBootstrapHeaders'

/* Support */

export { COPYRIGHT_NOTICE, OPERATOR_CONTACT, OPERATOR_IDENTITY } from './support/operator'
export { supportTimeZone } from './support/supportTimeZone'

/* The studio */

export {
  DEFAULT_EPISODE_PRICE,
  EPISODE_PRICE_MAX,
  EPISODE_PRICE_MIN,
  EPISODE_PRICE_STEP,
  RECOMMENDED_PRICE_BANDS,
  episodePriceAllowed,
  episodePriceProblem,
  recommendedEpisodePrice,
  stepEpisodePrice,
} from '@/contract/episodePrice'
export {
  describeFieldIssues,
  fieldIssuesOf,
  fieldIssueKey,
  fieldIssueLabel,
  fieldIssueMessage,
} from './studio/fieldIssues'
export {
  keepSpecialLinks,
  shortRelatedFields,
  shortRelatedValue,
  shortSpecialValue,
} from './studio/shortLinks'
export {
  RELEASE_ZONES,
  localZone,
  releaseZones,
  zoneOffsetMinutes,
  zoneLabel,
  allTimeZones,
  searchTimeZones,
} from './studio/timeZones'
export { CONTENT_RATINGS, ratingOptions, ratingLabel } from './studio/contentRatings'
export { artworkUsage } from './studio/artworkUsage'
export {
  releaseIsoOf,
  releasePartsOf,
  releaseZoneOf,
  releaseLabelOf,
  nextReleaseHourIso,
  releaseDatePendingLabel,
} from './studio/releaseTimes'
export { autoSlug, borrowedSlug, borrowedSlugNote } from './studio/slugs'
export {
  genreOptions,
  toggleGenre,
  addGenre,
  CREATOR_GENRE_MIN_WORKS,
  discoveryGenres,
} from './studio/workGenres'
export { languageLabel } from './studio/languageLabel'
export { videoShapeNote, uploadLimitSummary, uploadSizeProblem, mediaFailureNote } from './studio/mediaNotes'
export { channelRoleLabel } from './studio/channelRoleLabel'
export {
  workStage,
  ownerPublishesNext,
  workStages,
  workStageLabel,
  workStateLabel,
  hiddenNotice,
  hiddenNoticeText,
} from './studio/workStage'
export { submitBlockReason, publishBlockReason } from './studio/blockReasons'
export { submitMediaGaps, schedulableGap } from './studio/mediaGaps'
export {
  EDITOR_TABS,
  FIRST_EPISODE_STEPS,
  editorStepsDone,
  editorTabsFor,
  firstEpisodeStepLabel,
  editorTabIssueCounts,
  editorTabLabel,
  editorTabOfIssue,
} from './studio/editorTabs'
export { nextStep } from './studio/nextStep'
export { reviewChecklist } from './studio/reviewChecklist'
