/*
 * Declares the endpoints with which creators run a channel: its profile, terms and ownership
 * consent, audience and revenue figures, payouts, members, artwork and translation settings. Most
 * rows sit under `beta/channels/:id`, so the channel comes from the path and not from the body.
 * Several changes answer with the same schema as the matching read, which lets a client replace
 * its state with the response. `defineOperations` turns the rows into typed endpoints.
 */
import {
  ChannelAchievementsSchema,
  ChannelAudienceProfileSchema,
  ChannelAudienceSchema,
} from '../channelAnalytics'
import {
  artwork,
  ChannelMemberSchema,
  ChannelSchema,
  ChannelTranslationSettingsSchema,
  featuredWork,
  member,
  role,
} from '../channels'
import {
  channelInput,
  channelTranslationSettingsInput,
  createChannelInput,
  creatorTermsInput,
  CreatorTermsStateSchema,
} from '../communityInputs'
import { OwnershipConsentInputSchema, OwnershipConsentStateSchema } from '../ownershipConsent'
import {
  cancelPayoutRequestInput,
  ChannelPayoutSchema,
  createPayoutRequestInput,
  CreatorWelcomeSchema,
} from '../payouts'
import { ChannelRevenueSchema } from '../revenue'
import { ChannelSettlementSchema } from '../settlement'
import { listOf, ok } from './responseSchemas'
import { defineOperations } from './defineOperations'

/**
 * The feature entry may hold several codes joined by a comma, as in `managedChannels`. The payout
 * profile and account calls send multipart forms, so their request schema is `null` and this table
 * does not describe their fields. Creating or cancelling a payout request returns the whole payout
 * state, as `channelPayout` does. `dismissCreatorWelcome` shares its input schema with
 * `cancelPayoutRequest`, so a change to that schema affects both. `channelRoles` and
 * `addChannelMember` answer with `ok` and not with the members, which come from `channelMembers`.
 */
export const channelOperations = defineOperations({
  managedChannels: ['GET', 'beta/channels', 'A04,O01', listOf(ChannelSchema)],
  createChannel: ['POST', 'beta/channels', 'O01', ChannelSchema, createChannelInput],
  creatorTerms: ['GET', 'beta/creator-terms', 'O01', CreatorTermsStateSchema],
  agreeCreatorTerms: ['POST', 'beta/creator-terms', 'O01', CreatorTermsStateSchema, creatorTermsInput],
  channel: ['GET', 'beta/channels/:id', 'O02', ChannelSchema],
  ownershipConsent: ['GET', 'beta/channels/:id/ownership-consent', 'O02', OwnershipConsentStateSchema],
  submitOwnershipConsent: [
    'POST',
    'beta/channels/:id/ownership-consent',
    'O02',
    OwnershipConsentStateSchema,
    OwnershipConsentInputSchema,
  ],
  updateChannel: ['PATCH', 'beta/channels/:id', 'O02', ChannelSchema, channelInput],

  channelAudience: ['GET', 'beta/channels/:id/audience', 'O11', ChannelAudienceSchema],
  channelAchievements: ['GET', 'beta/channels/:id/achievements', 'O11', ChannelAchievementsSchema],
  channelAudienceProfile: ['GET', 'beta/channels/:id/audience-profile', 'O11', ChannelAudienceProfileSchema],
  channelRevenue: ['GET', 'beta/channels/:id/revenue', 'O11', ChannelRevenueSchema],
  channelSettlement: ['GET', 'beta/channels/:id/settlement', 'O11', ChannelSettlementSchema],
  channelPayout: ['GET', 'beta/channels/:id/payout', 'O11', ChannelPayoutSchema],
  submitPayoutProfile: [
    'POST',
    'beta/channels/:id/payout/profile',
    'O11',
    ChannelPayoutSchema,
    null,
    { multipart: true },
  ],
  changePayoutAccount: [
    'POST',
    'beta/channels/:id/payout/account',
    'O11',
    ChannelPayoutSchema,
    null,
    { multipart: true },
  ],
  creatorWelcome: ['GET', 'beta/channels/:id/payout/welcome', 'O11', CreatorWelcomeSchema],
  dismissCreatorWelcome: [
    'POST',
    'beta/channels/:id/payout/welcome',
    'O11',
    CreatorWelcomeSchema,
    cancelPayoutRequestInput,
  ],
  createPayoutRequest: [
    'POST',
    'beta/channels/:id/payout/requests',
    'O11',
    ChannelPayoutSchema,
    createPayoutRequestInput,
  ],
  cancelPayoutRequest: [
    'POST',
    'beta/channels/:id/payout/requests/:requestId/cancel',
    'O11',
    ChannelPayoutSchema,
    cancelPayoutRequestInput,
  ],

  channelRoles: ['POST', 'beta/channels/:id/roles', 'O03', ok, role],
  channelMembers: ['GET', 'beta/channels/:id/members', 'O03', listOf(ChannelMemberSchema)],
  addChannelMember: ['POST', 'beta/channels/:id/members', 'O03', ok, member],

  channelArtwork: ['PUT', 'beta/channels/:id/artwork', 'O02', ChannelSchema, artwork],
  channelFeaturedWork: ['PUT', 'beta/channels/:id/featured-work', 'O02', ChannelSchema, featuredWork],
  channelTranslationSettings: [
    'GET',
    'beta/channels/:id/translation-settings',
    'O02',
    ChannelTranslationSettingsSchema,
  ],
  updateChannelTranslationSettings: [
    'PUT',
    'beta/channels/:id/translation-settings',
    'O02',
    ChannelTranslationSettingsSchema,
    channelTranslationSettingsInput,
  ],
})
