/**
 * No fade: browsers may report twice that a picture has loaded, and expo-image would then hide the picture
 * for good.
 */
export const pictureFade = 0;
