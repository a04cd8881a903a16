import { ensureMessages, type MessageDownloadServices } from '@/copy/ensureMessages'
import type { UiLocale } from '@/copy/locales'
import { files } from '@/platform/files'
import { publicWebUrl } from '../config'

const fileOf = (locale: UiLocale) => `messages/${locale}.json`

const services: MessageDownloadServices = {
  files: {
    read: locale => files.documents.read(fileOf(locale)),
    write: (locale, text) => files.documents.write(fileOf(locale), text),
  },
  fetch: (url, init) => fetch(url, init),
  url: publicWebUrl,
}

/** Resolves when the translations of a language are on the device, or have taken too long to load. */
export const ensureAppMessages = (locale: UiLocale) => ensureMessages(locale, services)
