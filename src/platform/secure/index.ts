import AsyncStorage from '@react-native-async-storage/async-storage';
import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import { Platform } from 'react-native';
import { type SecureStore, secrets } from './types';

/**
 * Deletes the secrets of an earlier installation. iPhones keep the keychain when the app is deleted: on a
 * phone that was given away, the next owner would be signed in as the former one. Only a new installation has
 * no settings at all: a member who moves to a new phone takes them along.
 */
async function forgetFormerOwner(): Promise<void> {
  const settings = await AsyncStorage.getAllKeys();
  if (!settings.length) await Promise.all(secrets.map((key) => deleteItemAsync(key)));
}

const ready = Platform.OS === 'ios' ? forgetFormerOwner().catch(() => {}) : Promise.resolve();

export const secure: SecureStore = {
  async get(key) {
    await ready;
    // Some Android phones lose the key of the secure store for good: there is no secret then. On iPhones, the
    // failure is temporary, and the secret still exists.
    return getItemAsync(key).catch((failure) => {
      if (Platform.OS === 'ios') throw failure;
      return null;
    });
  },
  set: (key, value) => ready.then(() => setItemAsync(key, value)),
  remove: (key) => ready.then(() => deleteItemAsync(key)),
};
