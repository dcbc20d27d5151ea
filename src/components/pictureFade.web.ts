/** None: browsers may tell twice that a picture has loaded, and expo-image then hides it for good. */
export const pictureFade = 0;
