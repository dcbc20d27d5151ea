import * as account from './areas/account';
import * as app from './areas/app';
import * as files from './areas/files';
import * as friends from './areas/friends';
import * as users from './areas/users';
import type { Handler } from './backend';

/** Which area answers which path. */
export const routes: Record<string, Handler> = {
  'GET /config': app.config,
  'GET /other/getServerTime': app.serverTime,
  'POST /logs/error_log': app.errorLog,

  'POST /users/captcha': account.requestCode,
  'POST /users/verify': account.verifyCode,
  'POST /users/login': account.passwordSignIn,
  'POST /users/verify_code': account.codeSignIn,
  'PUT /users/password': account.resetPassword,
  'PUT /password': account.changePassword,
  'DELETE /users/logout': account.signOut,

  'GET /users/info': users.info,
  'PUT /users/info': users.update,
  'GET /users/base_info': users.baseInfo,
  'GET /users/get_area_code': users.areaCode,
  'PUT /users/location': users.location,
  'PUT /users/language': users.language,
  'PUT /users/registrationId': users.registrationId,
  'GET /register/user_info': users.registerInfo,
  'GET /queue/num': users.queue,
  'POST /users/tracking': users.track,
  'GET /track/channe_link_count': users.track,

  'GET /friends': friends.list,
  'DELETE /friends': friends.remove,
  'PUT /friends/top': friends.pin,
  'PUT /friends/mask': friends.mute,

  'POST /file': files.createSlot,
  'PUT /file': files.confirm,
  'POST /users/file': files.sendOwn,

  // Still without anything to tell.
  'GET /users/clubs': () => ({ list: [], found_list: [] }),
  'GET /party/chat_list': () => ({ list: [] }),
  'GET /other/get_red_dot': () => ({}),
  'GET /worldchat/updatedmsg': () => ({ list: [] }),
};

/** Answered without a login. */
export const open = new Set([
  'POST /users/captcha',
  'POST /users/verify',
  'POST /users/login',
  'POST /users/verify_code',
  'PUT /users/password',
  'GET /users/get_area_code',
  'GET /track/channe_link_count',
  'POST /logs/error_log',
]);
