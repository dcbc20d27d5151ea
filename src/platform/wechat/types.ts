/**
 * What is shared to a chat or the timeline of WeChat: a link with a small picture, or a picture. Pictures are
 * web addresses.
 */
export type Card =
  | { type: 'news'; title: string; description: string; webpageUrl: string; thumbImage: string }
  | { type: 'imageUrl'; title?: string; description?: string; imageUrl: string };

/** A build without the native module behaves as if WeChat weren't installed. */
export interface Wechat {
  register(appId: string): Promise<void>;
  isInstalled(): Promise<boolean>;
  open(): Promise<void>;
  /**
   * Resolves to whether the member has shared the card; to `undefined` when he has come back and WeChat
   * doesn't tell.
   */
  share(card: Card, to: 'chat' | 'timeline'): Promise<boolean | undefined>;
}
