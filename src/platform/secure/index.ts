import AsyncStorage from '@react-native-async-storage/async-storage';
import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import { Platform } from 'react-native';
import { type SecureStore, secrets } from './types';

/**
 * An iPhone keeps its keychain when the app is deleted: whoever installs it again, on a phone that was given away,
 * would be signed in as the former owner. Only a new installation has no settings: they come along when a member moves
 * to another phone, and fail when they can't be read.
 */
async function forgetFormerOwner(): Promise<void> {
  const settings = await AsyncStorage.getAllKeys();
  if (!settings.length) await Promise.all(secrets.map((key) => deleteItemAsync(key)));
}

const ready = Platform.OS === 'ios' ? forgetFormerOwner().catch(() => {}) : Promise.resolve();

export const secure: SecureStore = {
  async get(key) {
    await ready;
    // Some Androids lose the key to what they keep, for good. What an iPhone doesn't tell now, it tells later.
    return getItemAsync(key).catch((failure) => {
      if (Platform.OS === 'ios') throw failure;
      return null;
    });
  },
  set: (key, value) => ready.then(() => setItemAsync(key, value)),
  remove: (key) => ready.then(() => deleteItemAsync(key)),
};
