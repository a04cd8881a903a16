import type { PathOf, AnswerOf, ReadOperationId } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'
import { useLoad as useAppLoad, type LoadResult } from './useRead'
import { useVorda as useAppVorda } from './useVorda'

const encodeId = encodeURIComponent

/** Addresses of data that several screens load. */
export const readPath = {
  work: (id: string, locale: UiLocale) => `/api/works/${encodeId(id)}?locale=${locale}` as const,
  workVideos: (id: string) => `/api/beta/works/${encodeId(id)}/videos` as const,
  workSpecials: (id: string) => `/api/beta/works/${encodeId(id)}/specials` as const,
  coinOffers: (id: string) => `/api/beta/works/${encodeId(id)}/coin-offers` as const,
  creator: (id: string, locale: UiLocale) => `/api/creators/${encodeId(id)}?locale=${locale}` as const,
  ranking: (locale: UiLocale) => `/api/catalog/ranking?locale=${locale}` as const,
  notifications: (locale: UiLocale) => `/api/me/notifications?locale=${locale}` as const,
  wallet: '/api/beta/wallet',
  rentalSettings: '/api/beta/rental-settings',
  adultVerification: '/api/beta/adult-verification',
  thanksPolicy: '/api/beta/thanks-policy',
  coinPacks: '/api/beta/coin-packs',
  storeAccount: '/api/beta/store-account',
} as const

type Id = string | null | undefined
type Nothing = '' | false | null | undefined
type UseLoad = <Data>(path: Id, viewer?: Id) => LoadResult<Data>
type UseVorda = () => { locale: UiLocale }

/**
 * Creates the hooks for data that several screens load. A hook loads nothing without an id or while `enabled`
 * is false.
 */
export function createSharedReads(useLoad: UseLoad, useVorda: UseVorda) {
  /**
   * `viewer` is the signed-in viewer by default. The service refuses the request if `viewer` is no longer
   * signed in.
   */
  const useSharedRead = <Read extends ReadOperationId>(address: PathOf<Read> | Nothing, viewer?: Id) =>
    useLoad<AnswerOf<Read>>(address || null, viewer)

  return {
    useWorkDetail(id: Id, viewer?: Id) {
      const { locale } = useVorda()
      return useSharedRead<'work'>(id && readPath.work(id, locale), viewer)
    },
    useWorkVideos: (id: Id) => useSharedRead<'publicWorkVideos'>(id && readPath.workVideos(id)),
    useWorkSpecials: (id: Id) => useSharedRead<'publicWorkSpecials'>(id && readPath.workSpecials(id)),
    useCoinOffers: (id: Id, viewer?: Id) =>
      useSharedRead<'coinOffers'>(id && readPath.coinOffers(id), viewer),
    useCreatorDetail(id: Id) {
      const { locale } = useVorda()
      return useSharedRead<'creator'>(id && readPath.creator(id, locale))
    },
    useCatalogRanking() {
      const { locale } = useVorda()
      return useSharedRead<'catalogRanking'>(readPath.ranking(locale))
    },
    /** `data` is null after coins were spent or received, until the new balance has loaded. */
    useWallet: (enabled = true, viewer?: Id) => useSharedRead<'wallet'>(enabled && readPath.wallet, viewer),
    useRentalSettings: (enabled = true, viewer?: Id) =>
      useSharedRead<'rentalSettings'>(enabled && readPath.rentalSettings, viewer),
    useAdultVerification: (enabled = true) =>
      useSharedRead<'adultVerificationStatus'>(enabled && readPath.adultVerification),
    useThanksPolicy: (enabled = true) => useSharedRead<'thanksPolicy'>(enabled && readPath.thanksPolicy),
    useCoinPacks: (enabled = true) => useSharedRead<'coinPacks'>(enabled && readPath.coinPacks),
    useStoreAccount: (enabled = true, viewer?: Id) =>
      useSharedRead<'storeAccount'>(enabled && readPath.storeAccount, viewer),
  }
}

export const {
  useWorkDetail,
  useWorkVideos,
  useWorkSpecials,
  useCoinOffers,
  useCreatorDetail,
  useCatalogRanking,
  useWallet,
  useRentalSettings,
  useAdultVerification,
  useThanksPolicy,
  useCoinPacks,
  useStoreAccount,
} = createSharedReads(useAppLoad, useAppVorda)
