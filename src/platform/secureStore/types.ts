/**
 * Stores short texts that only this app can read and that are kept after a restart. Keys may contain letters,
 * digits, "_", "." and "-". Values must be shorter than 12,000 characters.
 */
export interface SecureStore {
  getItem(key: string): string | null
  setItem(key: string, value: string): void
  getItemAsync(key: string): Promise<string | null>
  setItemAsync(key: string, value: string): Promise<void>
  deleteItemAsync(key: string): Promise<void>
}
