import AsyncStorage from '@react-native-async-storage/async-storage';
import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import { type SecureStore, secrets } from './types';

/**
 * An iPhone keeps its keychain when the app is deleted: whoever installs it again, on a phone that was given away,
 * would be signed in as the former owner. Only a new installation has no settings at all.
 */
const ready = AsyncStorage.getAllKeys()
  .then(async ({ length }) => {
    if (!length) await Promise.all(secrets.map((key) => deleteItemAsync(key)));
  })
  .catch(() => {});

export const secure: SecureStore = {
  get: (key) => ready.then(() => getItemAsync(key)),
  set: (key, value) => ready.then(() => setItemAsync(key, value)),
  remove: (key) => ready.then(() => deleteItemAsync(key)),
};
