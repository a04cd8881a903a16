import { recordOf } from '../recordOf'
import { isLiveNativeRuntime } from './isLiveNativeRuntime'

/** Returns whether the app measures its use. `mmp` is the measurement configuration of the build. */
export function isMeasurementEnabled(mmp: unknown, runtimeVersion: unknown): boolean {
  const { mode, sdkEnabled, liveEnabled } = recordOf(mmp) ?? {}
  const isOn = mode === 'live' && sdkEnabled === true && liveEnabled === true
  return isOn && isLiveNativeRuntime(runtimeVersion)
}
