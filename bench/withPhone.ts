import { openPhoneBrowser, type PhoneBrowserOptions } from '../tests/web/openPhoneBrowser'
import { emulateSlowPhone, type SlowPhone } from './emulateSlowPhone'

/** Opens a new simulated phone for `visit`, and closes it even if the visit fails. */
export async function withPhone<T>(
  options: PhoneBrowserOptions,
  visit: (phone: SlowPhone) => Promise<T>,
): Promise<T> {
  const phone = await openPhoneBrowser(options)
  try {
    return await visit(await emulateSlowPhone(await phone.newPage()))
  } finally {
    await phone.close()
  }
}
