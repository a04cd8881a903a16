import { openPhone, type PhoneOptions } from '../tests/web/openPhone'
import { slowPhone, type SlowPhone } from './slowPhone'

/** Opens a new simulated phone for `visit`, and closes it even if the visit fails. */
export async function visitAs<T>(options: PhoneOptions, visit: (phone: SlowPhone) => Promise<T>): Promise<T> {
  const phone = await openPhone(options)
  try {
    return await visit(await slowPhone(await phone.newPage()))
  } finally {
    await phone.close()
  }
}
