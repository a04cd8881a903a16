import { formatMarketingCode } from '@/rules/attribution/marketingCode'
import { channels, series } from '../content/catalog'

const placeOf = (list: readonly { id: string }[], { id }: { id: string }) =>
  list.findIndex(one => one.id === id) + 1

/** What shared links carry in place of ids. */
export const workCode = (work: { id: string }) => formatMarketingCode('WORK', placeOf(series, work))
export const channelCode = (channel: { id: string }) =>
  formatMarketingCode('CREATOR', placeOf(channels, channel))
