import type { Folder } from '@/platform/files'
import type { ProgressFiles } from './createProgressJournal'

const FOLDER = 'progress-v1'
const EXTENSION = '.json'

const pathOf = (id: string) => `${FOLDER}/${id}${EXTENSION}`

export const progressFiles = (documents: Folder): ProgressFiles => ({
  list: async () =>
    (await documents.list(FOLDER))
      .filter(name => name.endsWith(EXTENSION))
      .map(name => name.slice(0, -EXTENSION.length)),
  read: id => documents.read(pathOf(id)),
  write: (id, text) => documents.write(pathOf(id), text),
  remove: id => documents.remove(pathOf(id)),
})
