import { Dimensions } from 'react-native';
import type { WindowSize } from './types';

export const windowSize = (): WindowSize => Dimensions.get('window');

/** Whoever pulls at a browser's window can load the page anew. */
export const onNewSize = (): void => {};
