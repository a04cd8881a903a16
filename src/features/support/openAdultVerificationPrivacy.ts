import { openPrivacy } from './openPrivacy'
import { openWebsite } from './parts/openWebsite'

/** Opens the privacy policy, which also covers age verification. */
export const openAdultVerificationPrivacy = () => openWebsite('/legal', openPrivacy)
