import { recordOf } from '../recordOf'
import { isLiveNativeRuntime } from './isLiveNativeRuntime'

/** Whether a build measures for real: that takes its mode, both switches and a native side with the SDK. */
export function isLiveMmp(mmp: unknown, runtimeVersion: unknown): boolean {
  const { mode, sdkEnabled, liveEnabled } = recordOf(mmp) ?? {}
  const isOn = mode === 'live' && sdkEnabled === true && liveEnabled === true
  return isOn && isLiveNativeRuntime(runtimeVersion)
}
