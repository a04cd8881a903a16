import type { UiLocale } from '@/copy/locales'
import type { Access } from '@/contract/works'
import { accessTag, type AccessTag } from '@/rules/episodes/accessLabels'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'

/** The access tag of a row in a list. What is for adults and for sale shows its price first. */
export function listTag(access: Access | null | undefined, locale: UiLocale): AccessTag {
  if (access?.reason === ADULT_VERIFICATION_REASON && access.priceCoins) {
    const tag = accessTag({ ...access, reason: null }, locale)
    if (tag.kind === 'price') return tag
  }
  return accessTag(access, locale)
}
