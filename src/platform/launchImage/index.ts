import { hide, preventAutoHideAsync } from 'expo-splash-screen';

preventAutoHideAsync().catch(() => {}); // it is gone already when the code was loaded anew

/** The picture that the system shows until the app draws. */
export const launchImage = { hide };
