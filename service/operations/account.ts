import type { NotificationPreferences } from '@/contract/pushAndRewards'
import type { Viewer } from '@/contract/viewer'
import { HttpError } from '../http/httpError'
import { isoOrNull } from '../records/isoOrNull'
import { pictureUrl, type Reader } from '../records/reader'
import { channelsOf, roleIn } from '../records/team'
import { uploadedPicturePath, filesOf, storeFormFile } from '../records/uploads'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import type { Scenario } from '../world/scenarios'
import { signedIn, type Handlers } from './handler'
import { paymentMethodOf } from './payments'

/**
 * The code that the app's page for development access accepts, so that testers can try this page. The service
 * itself needs no access code.
 */
export const DEVELOPMENT_ACCESS_CODE = 'local-access'

const preferences = perAccount<NotificationPreferences>(() => ({
  repliesEnabled: true,
  allEpisodesEnabled: true,
  followedEpisodesEnabled: true,
  followedPostsEnabled: true,
  workCommentsEnabled: true,
  followedPostsConsentAt: null,
}))

const GRACE_MS = 5 * 86_400_000

function viewerOf(reader: Reader, account: Account): Viewer {
  const { id, name, email, emailVerified, uiLocale, createdAt, picture, deletionAt } = account
  const ownChannel = channelsOf(reader, account).find(channel => roleIn(account, channel) === 'OWNER')
  return {
    id,
    name,
    email,
    emailVerified,
    role: 'USER',
    /** Unlike `uiLocale`, this field allows only three languages. */
    locale: uiLocale === 'ko' || uiLocale === 'ja' ? uiLocale : 'en',
    uiLocale,
    image: null,
    profileImageUrl: pictureUrl(picture),
    creatorId: ownChannel?.id ?? null,
    deletionScheduledFor: isoOrNull(deletionAt),
    createdAt: createdAt.toISOString(),
  }
}

function versionPolicyOf(versions: NonNullable<Scenario['versions']>) {
  const storeUrl = 'https://play.google.com/store/apps/details?id=com.zanto.vorda'
  return { ios: { ...versions, storeUrl }, android: { ...versions, storeUrl } }
}

export const accountHandlers: Handlers = {
  developmentAccess: ({ body }) => {
    if (body.code !== DEVELOPMENT_ACCESS_CODE) {
      throw new HttpError(403, 'DEVELOPMENT_ACCESS_INVALID', 'The code is another one.')
    }
    return { ok: true }
  },
  configuration: ({ world, inBrowser }) => ({
    mode: 'development',
    payments: paymentMethodOf({ world, inBrowser }),
    billingDiagnostics: true,
    emailDelivery: 'LOCAL',
    /**
     * On phones, the sign-in page of a provider must use https. The simulated providers of this service use
     * http, so they work only in browsers.
     */
    googleEnabled: inBrowser === true,
    appleEnabled: inBrowser === true,
    emailEnabled: true,
    uploadsEnabled: true,
    locale: 'en',
    episodeSpecials: true,
    workPosts: true,
    attendance: true,
    appLoginReward: true,
    ...(world.scenarioSettings.versions && {
      appVersionPolicy: versionPolicyOf(world.scenarioSettings.versions),
    }),
  }),
  viewer: call => (call.account ? viewerOf(call, call.account) : null),
  updateViewer: call => {
    const { locale, name } = call.body
    return viewerOf(call, Object.assign(signedIn(call), { uiLocale: locale }, name && { name }))
  },
  /**
   * Marks the account for deletion. This service never deletes the account, because it forgets all accounts
   * when it stops.
   */
  deleteAccount: async call => {
    if (call.body.mode !== 'GRACE') {
      throw new HttpError(403, 'FORBIDDEN', 'An account is deleted after some days only.')
    }
    const account = signedIn(call)
    account.deletionAt ??= call.world.clock() + GRACE_MS
    await call.endSessions?.()
    return { status: 'PENDING', scheduledFor: isoOrNull(account.deletionAt) }
  },
  cancelAccountDeletion: call => {
    signedIn(call).deletionAt = null
    return { status: 'ACTIVE', scheduledFor: null }
  },

  notificationPreferences: call => preferences(signedIn(call)),
  updateNotificationPreferences: call => Object.assign(preferences(signedIn(call)), call.body),

  profileAssets: call => filesOf(call.world, signedIn(call).id),
  uploadProfileAsset: call => storeFormFile(call.world, signedIn(call).id, call.body),
  setProfileImage: call => {
    const account = signedIn(call)
    account.picture = uploadedPicturePath(call.world, account.id, call.body.profileAssetId)
    return { imageUrl: pictureUrl(account.picture) }
  },
}
