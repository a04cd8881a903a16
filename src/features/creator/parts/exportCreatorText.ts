import { textFiles } from '@/platform/textFiles'
import { creatorTextExport } from '@/rules/creator/creatorTextExport'

/**
 * Saves a text file from the creators' website in a folder that the viewer chooses. Returns false if the
 * file's name or text is invalid, but true if the viewer chooses no folder.
 */
export async function exportCreatorText(
  name: unknown,
  text: unknown,
  isCurrent: () => boolean = () => true,
): Promise<boolean> {
  const file = creatorTextExport(name, text)
  if (!file || !isCurrent()) return false
  const folder = await textFiles.chooseFolder()
  if (folder === null || !isCurrent()) return true
  const createdFile = await textFiles.create(folder, file.name, file.mime)
  /** If deleting fails, an incomplete file remains in the folder. That does no harm. */
  const deleteFile = () => textFiles.remove(createdFile).catch(() => {})
  if (!isCurrent()) {
    await deleteFile()
    return true
  }
  await textFiles.write(createdFile, file.text).catch(async (reason: unknown) => {
    await deleteFile()
    throw reason
  })
  return true
}
