/** Small settings and lists that are still there after a restart. Values are texts. */
export interface KeyValueStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(...keys: string[]): Promise<void>;
  keys(): Promise<string[]>;
  clear(): Promise<void>;
}
