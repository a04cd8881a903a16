/** Stores texts on the device, with the methods of `expo-secure-store`. */
export interface DeviceTextStore {
  getItemAsync(key: string): Promise<string | null>
  setItemAsync(key: string, value: string): Promise<void>
}
