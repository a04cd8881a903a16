import type { CoreUiLocale } from '@/copy/locales'
import { settings } from '@/settings'

type Lines = Readonly<Record<CoreUiLocale, string>>

/** Who runs the service: the company, its representative and its registration numbers. */
export const OPERATOR_IDENTITY: Lines = settings.operatorIdentity

/** How to reach the operator: address, e-mail and telephone. */
export const OPERATOR_CONTACT: Lines = settings.operatorContact

export const COPYRIGHT_NOTICE: string = settings.copyrightNotice
