/*
 * Declares the endpoints behind watching and its surroundings: notices, push and notification
 * preferences, saves and follows, playback progress, streams and casting. Preference reads and
 * updates share a response schema, so an update returns the same shape as a read. Streams and
 * subtitles are delivered as bytes, whereas castSource answers with JSON that describes what to
 * play.
 */
import { z } from 'zod'
import { followedInput, progressInput, savedInput } from '../consumerInputs'
import { lazySchema } from '../lazySchema'
import { noticeDismissal, noticeDismissInput, noticeItem, noticeList } from '../notices'
import { NotificationsSchema } from '../notifications'
import { castSourceInput, CastSourceSchema } from '../ownershipConsent'
import { progressSyncInput, ProgressSyncResultSchema, recordViewInput } from '../viewing'
import {
  followNotificationPreferences,
  notificationPreferences,
  notificationPreferencesInput,
  pushPreferences,
  pushPreferencesInput,
  pushSetupClaim,
  pushSetupClaimInput,
  registerAppPushDeviceInput,
  removeAppPushDeviceInput,
} from '../pushAndRewards'
import { nonJsonResponse, ok, workSlug } from './responseSchemas'
import { defineOperations } from './defineOperations'

/**
 * Fractions are allowed and 0 is the lowest position: 12.5 passes, -1 fails.
 */
const savedPosition = lazySchema(() => z.object({ seconds: z.number().min(0) }))
/**
 * The two consent times differ in strictness. `promoConsentAt` must be present, though it may be
 * null, while `nightConsentAt` may also be missing. So `{ promoConsentAt: null }` passes and `{}`
 * fails.
 */
const pushDevice = lazySchema(() =>
  z.object({ promoConsentAt: z.string().nullable(), nightConsentAt: z.string().nullish() }),
)

/**
 * saveWork, followCreator and updateFollowNotificationPreferences use one schema for both input
 * and response, so tightening it for requests also tightens what the service may answer. Keys such
 * as `pushPreferences` have the same name as an imported schema; the key names the operation, and
 * the value inside the tuple is the import. Removing a push device is a POST to its own path, with
 * an input that has its own schema.
 */
export const viewingOperations = defineOperations({
  notices: ['GET', 'notices', 'A03', noticeList],
  notice: ['GET', 'notices/:id', 'A03', noticeItem],
  dismissNotice: ['POST', 'notices/:id/dismissal', 'A03', noticeDismissal, noticeDismissInput],

  pushPreferences: ['GET', 'me/push-preferences', 'A03', pushPreferences],
  updatePushPreferences: ['PATCH', 'me/push-preferences', 'A03', pushPreferences, pushPreferencesInput],
  claimPushSetupReward: ['POST', 'me/push-preferences/reward', 'A03', pushSetupClaim, pushSetupClaimInput],
  notificationPreferences: ['GET', 'me/notification-preferences', 'A03', notificationPreferences],
  updateNotificationPreferences: [
    'PATCH',
    'me/notification-preferences',
    'A03',
    notificationPreferences,
    notificationPreferencesInput,
  ],
  followNotificationPreferences: [
    'GET',
    'me/follows/:id/notifications',
    'C03',
    followNotificationPreferences,
  ],
  updateFollowNotificationPreferences: [
    'PATCH',
    'me/follows/:id/notifications',
    'C03',
    followNotificationPreferences,
    followNotificationPreferences,
  ],
  notifications: ['GET', 'me/notifications', 'C07', NotificationsSchema],

  saveWork: ['POST', 'me/saves/:id', 'C07', savedInput, savedInput],
  followCreator: ['POST', 'me/follows/:id', 'C03,C07', followedInput, followedInput],

  syncProgress: ['POST', 'me/progress/:id/sync', 'C05', ProgressSyncResultSchema, progressSyncInput],
  saveProgress: ['POST', 'me/progress/:id', 'C05', savedPosition, progressInput],
  episodeWork: ['GET', 'episodes/:id/work', 'C04,C05', workSlug],
  recordView: ['POST', 'views', 'C05,C13', ok, recordViewInput],

  registerAppPushDevice: ['PUT', 'app/push-device', 'A03', pushDevice, registerAppPushDeviceInput],
  removeAppPushDevice: ['POST', 'app/push-device/remove', 'A03', ok, removeAppPushDeviceInput],

  episodeStream: ['GET', 'episodes/:id/stream', 'C05', nonJsonResponse, null, { transport: 'bytes' }],
  episodeSubtitle: [
    'GET',
    'episodes/:id/subtitles/:language',
    'C05',
    nonJsonResponse,
    null,
    { transport: 'bytes' },
  ],
  castSource: ['POST', 'episodes/:id/cast', 'C05', CastSourceSchema, castSourceInput],
  castSubtitle: ['GET', 'cast/subtitles/:id', 'C05', nonJsonResponse, null, { transport: 'bytes' }],
})
