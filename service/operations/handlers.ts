import { accessProductHandlers } from './accessProducts'
import { accountHandlers } from './account'
import { ageVerificationHandlers } from './ageVerification'
import { attributionHandlers } from './attribution'
import { blockHandlers } from './blocks'
import { catalogHandlers } from './catalog'
import { channelCommunityHandlers } from './channelCommunity'
import { channelHandlers } from './channels'
import { commentModerationHandlers } from './commentModeration'
import { commentHandlers } from './comments'
import type { Handlers } from './handler'
import { libraryHandlers } from './library'
import { noticeHandlers } from './notices'
import { playbackHandlers } from './playback'
import { postHandlers } from './posts'
import { progressHandlers } from './progress'
import { pushHandlers } from './push'
import { reactionHandlers } from './reactions'
import { rentalHandlers } from './rentals'
import { rewardHandlers } from './rewards'
import { shortHandlers } from './shorts'
import { studioWorkHandlers } from './studioWorks'
import { submissionHandlers } from './submissions'
import { supportHandlers } from './support'
import { teamHandlers } from './team'
import { thanksHandlers } from './thanks'
import { uploadHandlers } from './uploads'
import { viewHandlers } from './views'
import { walletHandlers } from './wallet'
import { workHandlers } from './works'

export const handlers: Handlers = {
  ...accessProductHandlers,
  ...accountHandlers,
  ...ageVerificationHandlers,
  ...attributionHandlers,
  ...blockHandlers,
  ...commentHandlers,
  ...commentModerationHandlers,
  ...catalogHandlers,
  ...noticeHandlers,
  ...playbackHandlers,
  ...postHandlers,
  ...progressHandlers,
  ...shortHandlers,
  ...channelCommunityHandlers,
  ...channelHandlers,
  ...libraryHandlers,
  ...uploadHandlers,
  ...viewHandlers,
  ...pushHandlers,
  ...reactionHandlers,
  ...rentalHandlers,
  ...rewardHandlers,
  ...studioWorkHandlers,
  ...submissionHandlers,
  ...supportHandlers,
  ...teamHandlers,
  ...thanksHandlers,
  ...walletHandlers,
  ...workHandlers,
}
