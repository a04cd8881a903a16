/** Texts that outlive a restart, as the device's secure store keeps them. */
export interface TextStore {
  getItemAsync(key: string): Promise<string | null>
  setItemAsync(key: string, value: string): Promise<void>
}
