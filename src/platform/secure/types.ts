/** The login, and the secret by which the customer service knows a device where nobody is signed in. */
export const secrets = ['token', 'supportSecret'] as const;
type Secret = (typeof secrets)[number];

/** Stores secrets where other apps can't read them. */
export interface SecureStore {
  get(key: Secret): Promise<string | null>;
  set(key: Secret, value: string): Promise<void>;
  remove(key: Secret): Promise<void>;
}
