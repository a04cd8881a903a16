/** Stores texts on the device, with the methods of `expo-secure-store`. */
export interface TextStore {
  getItemAsync(key: string): Promise<string | null>
  setItemAsync(key: string, value: string): Promise<void>
}
