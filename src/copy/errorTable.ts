import { ACCESS_ERROR_TEXTS } from './errors/access'
import { CHANNEL_ERROR_TEXTS } from './errors/channels'
import { COIN_ERROR_COPY } from './errors/coins'
import { MEDIA_ERROR_TEXTS } from './errors/media'
import { PUBLICATION_ERROR_TEXTS } from './errors/publication'
import { PURCHASE_ERROR_TEXTS } from './errors/purchases'
import { REVIEW_ERROR_TEXTS } from './errors/review'
import { signInCopy, TRANSPORT_ERROR_COPY, unavailableCopy } from './errors/transport'
import { WATCHING_ERROR_TEXTS } from './errors/watching'
import type { LocaleTexts } from './inline'
import type { PlainMessageKey } from './message'

export { COIN_ERROR_COPY, signInCopy, TRANSPORT_ERROR_COPY, unavailableCopy }

/** The texts for all error codes except those in `CATALOG_ERROR_KEYS`. */
export const ERROR_COPY: Readonly<Record<string, LocaleTexts>> = Object.freeze({
  ...TRANSPORT_ERROR_COPY,
  ...COIN_ERROR_COPY,
  ...ACCESS_ERROR_TEXTS,
  ...WATCHING_ERROR_TEXTS,
  ...PURCHASE_ERROR_TEXTS,
  ...CHANNEL_ERROR_TEXTS,
  ...PUBLICATION_ERROR_TEXTS,
  ...REVIEW_ERROR_TEXTS,
  ...MEDIA_ERROR_TEXTS,

  AUTH_REQUIRED: signInCopy,
  INVALID_RESPONSE: unavailableCopy,
  REQUEST_FAILED: unavailableCopy,
  API_UNAVAILABLE: unavailableCopy,
  SERVICE_UNAVAILABLE: unavailableCopy,
  WORK_NOT_PUBLISHED: WATCHING_ERROR_TEXTS.WORK_NOT_FOUND,
  CHANNEL_NOT_FOUND: WATCHING_ERROR_TEXTS.CREATOR_NOT_FOUND,
  ASSET_UNAVAILABLE: WATCHING_ERROR_TEXTS.ASSET_NOT_FOUND,
  STORE_PROVIDER_REJECTED: PURCHASE_ERROR_TEXTS.STORE_PROVIDER_UNAVAILABLE,
  STORE_PURCHASE_INPUT_INVALID: ACCESS_ERROR_TEXTS.CLIENT_UPGRADE_REQUIRED,
  OFFER_NOT_CURRENT: PURCHASE_ERROR_TEXTS.OFFER_INACTIVE,
  IDEMPOTENCY_KEY_CONFLICT: PURCHASE_ERROR_TEXTS.IDEMPOTENCY_CONFLICT,
  SUBMISSION_NOT_EDITABLE: CHANNEL_ERROR_TEXTS.WORK_NOT_EDITABLE,
  UPLOAD_SIZE_INVALID: MEDIA_ERROR_TEXTS.MEDIA_TOO_LARGE,
  MEDIA_MIME_UNSUPPORTED: MEDIA_ERROR_TEXTS.MEDIA_TYPE_UNSUPPORTED,
  MEDIA_CODEC_UNSUPPORTED: MEDIA_ERROR_TEXTS.MEDIA_TYPE_UNSUPPORTED,
  UPLOAD_SESSION_LIMIT: MEDIA_ERROR_TEXTS.UPLOAD_BUSY,
})

/** Error codes whose texts are in the message catalogs instead of `ERROR_COPY`, with their message keys. */
export const CATALOG_ERROR_KEYS: Readonly<Record<string, PlainMessageKey>> = Object.freeze({
  CHANNEL_COMMENT_BLOCKED: 'errors.channelCommentBlocked',
  PAID_CONTENT_LOCKED: 'errors.paidContentLocked',
  WORK_TITLE_LOCKED: 'errors.workTitleLocked',
  STUDIO_TEAM_DELETE_REQUIRED: 'errors.studioTeamDeleteRequired',
  STUDIO_BANK_TRANSFER_OPEN: 'errors.studioBankTransferOpen',
  CREATOR_TERMS_REQUIRED: 'errors.creatorTermsRequired',
  WORK_REGION_UNAVAILABLE: 'errors.workRegionUnavailable',
  REWARD_ACCOUNT_INELIGIBLE: 'errors.rewardAccountIneligible',
})
