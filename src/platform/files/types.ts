/**
 * A directory that belongs to the app. Paths are relative to this directory, with "/" between folder and
 * file.
 */
export interface Folder {
  /** The text of the file, or null when there is none. */
  read(path: string): Promise<string | null>
  /** Creates missing folders and replaces an earlier file. */
  write(path: string, text: string): Promise<void>
  /** The names of the files in a folder; none when the folder is missing. */
  list(path: string): Promise<string[]>
  /** Does nothing when the file is missing. */
  remove(path: string): Promise<void>
}

export interface Files {
  /** Kept until the app is removed. */
  documents: Folder
  /** The system may empty it when space runs short. */
  cache: Folder
}
