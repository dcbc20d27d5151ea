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

function maskedText(text: string): string {
  if (/^\s*[{[]/.test(text)) {
    try {
      return JSON.stringify(masked(JSON.parse(text)));
    } catch {
      // Not JSON after all.
    }
  }
  return text.replace(inQuery, `$1=${mask}`);
}

/** A copy without secrets, also of those inside JSON texts and addresses. */
export function masked<T>(value: T): T;
export function masked(value: unknown): unknown {
  if (typeof value === 'string') return maskedText(value);
  if (Array.isArray(value)) return value.map((item) => masked(item));
  if (value === null || typeof value !== 'object' || value instanceof Error) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, content]) => [
      name,
      content && secrets.includes(name.toLowerCase()) ? mask : masked(content),
    ]),
  );
}
