const longest = 11;

/** What may stand in a number field, whatever was typed or pasted. */
export const digitsOnly = (text: string): string => text.replace(/\D/g, '').slice(0, longest);

/** Chinese numbers have eleven digits and begin with 1; elsewhere they have six to eleven. */
export const isPhoneNumber = (areaCode: string, mobile: string): boolean =>
  (areaCode === '+86' ? /^1\d{10}$/ : /^\d{6,11}$/).test(mobile);

/** In China, numbers are read in groups of three, four and four. */
export const spacedNumber = (areaCode: string, mobile: string): string =>
  areaCode === '+86' ? mobile.replace(/^(\d{3})(\d{4})(\d+)$/, '$1 $2 $3') : mobile;
