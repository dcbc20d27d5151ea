import { Linking } from 'react-native';

export const link = {
  async open(address: string): Promise<void> {
    await Linking.openURL(address);
  },
};
