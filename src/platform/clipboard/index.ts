import { getStringAsync, setStringAsync } from 'expo-clipboard';

export const clipboard = {
  read: (): Promise<string> => getStringAsync(),
  async write(text: string): Promise<void> {
    await setStringAsync(text);
  },
};
