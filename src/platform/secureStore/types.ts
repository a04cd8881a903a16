/**
 * Short texts that only this app may read and that outlive a restart.
 * Keys hold letters, digits, "_", "." and "-"; values stay below 12,000 characters.
 */
export interface SecureStore {
  getItem(key: string): string | null
  setItem(key: string, value: string): void
  getItemAsync(key: string): Promise<string | null>
  setItemAsync(key: string, value: string): Promise<void>
  deleteItemAsync(key: string): Promise<void>
}
