import { hide, preventAutoHideAsync } from 'expo-splash-screen';

preventAutoHideAsync().catch(() => {}); // rejects after a reload of the code: the launch image is gone then

/** The picture that the system shows until the app's first render. */
export const launchImage = { hide };
