import type { UiLocale } from '@/copy/locales'
import type { Access } from '@/contract/works'
import { accessTag, type AccessTag } from '@/rules/episodes/accessLabels'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'

/**
 * Returns the access tag of a row in a list. An episode for adults that is for sale shows its price, not the
 * age check.
 */
export function watchListTag(access: Access | null | undefined, locale: UiLocale): AccessTag {
  if (access?.reason === ADULT_VERIFICATION_REASON && access.priceCoins) {
    const tag = accessTag({ ...access, reason: null }, locale)
    if (tag.kind === 'price') return tag
  }
  return accessTag(access, locale)
}
