/** How long a picture takes to appear, in milliseconds. */
export const pictureFade = 120;
