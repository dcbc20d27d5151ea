import { Keyboard } from 'react-native';

export const keyboard = {
  watch(listener: (shown: boolean) => void): void {
    Keyboard.addListener('keyboardDidShow', () => listener(true));
    Keyboard.addListener('keyboardDidHide', () => listener(false));
  },
};
