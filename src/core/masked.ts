/** Fields that nobody may read in a log or in the developer tools. */
const secrets = [
  'authorization',
  'token',
  'password',
  'old_password',
  'new_password',
  'captcha',
  'signature',
  'thumbnail_signature',
  'id_number',
  'true_name',
  'alipay_account',
  'bind_alipay_account_name',
  'bind_alipay_account_file_id',
];
const inQuery = new RegExp(`\\b(${secrets.join('|')})=[^&\\s"]+`, 'gi');
const mask = '***';
/**
 * Values nested deeper than this are masked. No real record has any, but an object that contains itself would
 * never end.
 */
const deepest = 50;

function maskedText(text: string, depth: number): string {
  if (/^\s*[{[]/.test(text)) {
    try {
      return JSON.stringify(copy(JSON.parse(text), depth));
    } catch {
      // The text isn't JSON after all.
    }
  }
  return text.replace(inQuery, `$1=${mask}`);
}

/**
 * The scheme of an `Authorization` header stays readable: "Bearer" is a member's login, "Static" the app's.
 */
const hidden = (name: string, secret: unknown) =>
  name === 'authorization' ? String(secret).replace(/^(\w+ )?.*/s, `$1${mask}`) : mask;

function copy(value: unknown, depth: number): unknown {
  if (depth > deepest) return mask;
  if (typeof value === 'string') return maskedText(value, depth + 1);
  if (Array.isArray(value)) return value.map((item) => copy(item, depth + 1));
  if (value === null || typeof value !== 'object' || value instanceof Error) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, content]) => {
      const field = name.toLowerCase();
      return [name, content && secrets.includes(field) ? hidden(field, content) : copy(content, depth + 1)];
    }),
  );
}

/** A copy without secrets, even inside JSON texts and URLs. */
export const masked = <T>(value: T): T => copy(value, 0) as T;

/**
 * Masks private words in a line for the error log. Parser errors quote what they could not read, which may be
 * what a member wrote, and phone numbers get everywhere; the columns of a stack trace are no phone numbers.
 */
export const maskPrivateWords = (line: string): string =>
  line
    .replace(/(SyntaxError|JSON Parse error)[^\n]*/g, (told) => told.replace(/["'`].*["'`]/, mask))
    .replace(/(?<!\d|\d:)\+?\d(?:[ -]?\d){6,}/g, mask);
