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
  const made = await textFiles.create(folder, file.name, file.mime)
  /** If deleting fails, an incomplete file remains in the folder. That does no harm. */
  const deleteFile = () => textFiles.remove(made).catch(() => {})
  if (!isCurrent()) await deleteFile()
  else {
    await textFiles.write(made, file.text).catch(async (reason: unknown) => {
      await deleteFile()
      throw reason
    })
  }
  return true
}
