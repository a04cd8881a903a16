import { recordOf } from '../recordOf'
import { isLiveNativeRuntime } from './isLiveNativeRuntime'

/**
 * Returns whether a build measures anything. This needs the mode "live", `sdkEnabled`, `liveEnabled` and a
 * native build with the SDK.
 */
export function isMeasurementEnabled(mmp: unknown, runtimeVersion: unknown): boolean {
  const { mode, sdkEnabled, liveEnabled } = recordOf(mmp) ?? {}
  const isOn = mode === 'live' && sdkEnabled === true && liveEnabled === true
  return isOn && isLiveNativeRuntime(runtimeVersion)
}
