/** How a stack treats the pages behind the one in front. Phones put them away by themselves. */
export const pagesBehind = {};
