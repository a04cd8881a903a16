import { openPhone, type PhoneOptions } from '../tests/web/openPhone'
import { slowPhone, type SlowPhone } from './slowPhone'

/** A visit on a new phone, which is put away whatever comes of it. */
export async function visitAs<T>(options: PhoneOptions, visit: (phone: SlowPhone) => Promise<T>): Promise<T> {
  const phone = await openPhone(options)
  try {
    return await visit(await slowPhone(await phone.newPage()))
  } finally {
    await phone.close()
  }
}
