import type { UserBase } from '../models/user/UserBase';
import type { RuntimeEnv } from './enums';

/** The languages of the app. */
export type Language = 'zh' | 'en';

/** The only fields of stores that the layers below them may use: who is signed in, the language, the time. */
export interface Session {
  selfStore: {
    readonly token?: string;
    readonly userInfo?: { readonly id: string };
    getUserBase(): UserBase;
  };
  appStore: {
    readonly lang?: Language;
    readonly translation?: Record<string, string>;
    readonly runtimeEnv: RuntimeEnv;
    readonly isConnect: boolean;
    readonly mobileInfo: object;
    /** The service's time, and the value of `monotonicNow` at the same moment. */
    readonly timeCorrect?: { serveTime: number; localTime: number };
    syncServeTime(serverTime: string | null, asked?: number): void;
  };
  userStore: { updateUser(user: UserBase): void };
}

/** The object that `createStores()` returns: `app/boot.ts` and `app/members.ts` put the stores into it. */
export const session = {} as Session;

/** The id of the signed-in member; `undefined` while nobody is signed in. */
export const ownId = (): string | undefined => session.selfStore?.userInfo?.id;
