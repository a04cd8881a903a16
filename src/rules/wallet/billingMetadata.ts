import { BillingDiagnosticEventSchema } from '@/contract/billingDiagnostics'
import type { BillingMetadata } from './createBillingEvent'
import type { StorePlatform } from './storePurchase'

/** Data about the phone and the app; null where it could not be read. */
type BillingDevice = Readonly<{
  platform: StorePlatform
  configuredVersion: string | null
  configuredBuild: string | null
  nativeBuild: string | null
  runtimeVersion: string | null
  updateId: string | null
  osRelease: string | null
  model: string | null
  region: string | null
}>

/** Replaces invalid values with null, because the service would refuse every event that contains one. */
export function billingMetadata(device: BillingDevice): BillingMetadata {
  const { shape } = BillingDiagnosticEventSchema
  const runtimeVersion = shape.runtimeVersion.safeParse(device.runtimeVersion).data ?? null
  const build = (text: string | null) => shape.buildNumber.safeParse(text).data ?? null
  const configuredBuild = device.platform === 'APPLE' ? build(device.configuredBuild) : null
  const osMajor = Number(/^\d+/.exec(device.osRelease ?? '')?.[0])
  return {
    platform: device.platform,
    appVersion: shape.appVersion.safeParse(device.configuredVersion).data ?? runtimeVersion ?? '0.0.0',
    buildNumber: build(device.nativeBuild) ?? configuredBuild,
    runtimeVersion,
    updateId: shape.updateId.safeParse(device.updateId).data ?? null,
    osMajor: shape.osMajor.safeParse(osMajor).data ?? null,
    sdkVersion: '5.8.3', // the only value that the service accepts, whichever version is installed
    deviceModel: shape.deviceModel.safeParse(device.model?.trim()).data ?? null,
    deviceRegion: shape.deviceRegion.safeParse(device.region).data ?? null,
  }
}
