import { openPrivacy } from './openPrivacy'
import { openWebsite } from './parts/openWebsite'

/** Opens the privacy policy, which also covers the data of age verifications. */
export const openAdultVerificationPrivacy = () => openWebsite('/legal', openPrivacy)
