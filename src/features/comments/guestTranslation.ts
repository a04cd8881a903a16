import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import {
  COMMENT_AUTO_TRANSLATE_KEY,
  TRANSLATION_READER_KEY,
} from '@/rules/comments/createCommentTranslations'

/** A store that can't be read leaves the app working without what is in it. */
function read(key: string): { value: string | null } | null {
  try {
    return { value: secureStore.getItem(key) }
  } catch {
    return null
  }
}

const write = (key: string, value: string) => void secureStore.setItemAsync(key, value).catch(() => {})

let enabled: boolean | null = null
let reader: string | null = null

/** Whether a guest's comments are translated without being asked for: unless the guest turned that off. */
export const deviceEnabled = (): boolean => (enabled ??= read(COMMENT_AUTO_TRANSLATE_KEY)?.value !== 'false')

export function saveDeviceEnabled(on: boolean): void {
  enabled = on
  write(COMMENT_AUTO_TRANSLATE_KEY, String(on))
}

/** By this the service knows a guest who asks for translations; nothing when the store can't be read. */
export function readerKey(): string | undefined {
  if (reader) return reader
  const stored = read(TRANSLATION_READER_KEY)
  if (!stored) return undefined
  reader = stored.value ?? random.uuid()
  if (!stored.value) write(TRANSLATION_READER_KEY, reader)
  return reader
}
