import * as account from './areas/account';
import * as animals from './areas/animals';
import * as app from './areas/app';
import * as cards from './areas/cards';
import * as clubRequests from './areas/clubRequests';
import * as clubs from './areas/clubs';
import * as clubTasks from './areas/clubTasks';
import * as competitions from './areas/competitions';
import * as files from './areas/files';
import * as friends from './areas/friends';
import * as games from './areas/games';
import * as gifts from './areas/gifts';
import * as invites from './areas/invites';
import * as lifestyle from './areas/lifestyle';
import * as nickname from './areas/nickname';
import * as ownRecord from './areas/ownRecord';
import * as packets from './areas/packets';
import * as parties from './areas/parties';
import * as partyGuests from './areas/partyGuests';
import * as payouts from './areas/payouts';
import * as personalTasks from './areas/personalTasks';
import * as posts from './areas/posts';
import * as profile from './areas/profile';
import * as questions from './areas/questions';
import * as redDots from './areas/redDots';
import * as requests from './areas/requests';
import * as secretaries from './areas/secretaries';
import * as stickers from './areas/stickers';
import * as strangers from './areas/strangers';
import * as users from './areas/users';
import * as wallet from './areas/wallet';
import * as worldChat from './areas/worldChat';
import type { Handler } from './backend';

export const routes: Record<string, Handler> = {
  'GET /config': app.config,
  'GET /certify_video/example': app.videoExamples,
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
  'PUT /users/info': ownRecord.update,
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

  'GET /other/get_red_dot': redDots.all,

  'GET /friends/apply': requests.list,
  'PUT /friends/apply': requests.answer,
  'GET /gifts': gifts.list,
  'POST /gifts/send2': gifts.send,
  'POST /gifts/video': gifts.sendInCall,
  'PUT /gifts/record/:id': gifts.open,
  'GET /gifts/usersend': gifts.sent,
  'GET /gifts/userreceive': gifts.received,

  'POST /clubs/packet': packets.send,
  'PUT /clubs/prepacket/:id': packets.check,
  'PUT /clubs/packet/:id': packets.take,
  'GET /clubs/packet/:id': packets.detail,
  'GET /clubs/packet_brief/:id': packets.brief,
  'GET /clubs/:id/packet_accessibility': packets.daily,
  'GET /clubs/sendpacketlist': packets.sent,
  'GET /clubs/receivepacketlist': packets.received,

  'GET /users/clubs': clubs.ofMember,
  'GET /clubs': clubs.list,
  'POST /clubs': clubs.create,
  'GET /clubs/info': clubs.info,
  'PUT /clubs/:id': clubs.update,
  'DELETE /clubs/:id': clubs.quit,
  'GET /clubs/pre_club_info/:id': clubs.isChangeFree,
  'GET /clubs/send_time': clubs.packetTimes,
  'PUT /clubs/:id/setting': clubs.mute,
  'POST /clubs/setprivacy': clubs.setPrivacy,
  'PUT /clubs/update_super_club_video': clubs.setVideoApplication,
  'PUT /clubs/upgrade_super_club': clubs.upgrade,
  'GET /clubs/:id/users': clubs.members,
  'GET /clubs/:id/group_users': clubs.memberGroups,
  'DELETE /clubs/:id/user/:user': clubs.removeMember,
  'PUT /clubs/set_assi': secretaries.setSecretaries,
  'GET /clubs/assi_config': secretaries.secretarySettings,
  'PUT /clubs/assi_config/:id': secretaries.updateSecretarySettings,
  'GET /clubs/accessibility': clubRequests.checkApply,
  'POST /clubs/apply': clubRequests.apply,
  'PUT /clubs/apply/:id': clubRequests.accept,
  'POST /clubs/batch_invite': clubRequests.invite,
  'PUT /clubs/invite/:id': clubRequests.accept,
  'GET /clubs/invite_list': clubRequests.list,
  'DELETE /clubs/invite_list': clubRequests.empty,
  'GET /clubs/msg/:id': clubRequests.one,

  'POST /worldchat/report': worldChat.report,
  'GET /worldchat/updatedmsg': worldChat.updated,

  'GET /world_moment': posts.list,
  'POST /world_moment': posts.create,
  'GET /world_moment/diamond': posts.price,
  'GET /world_moment/new': posts.newest,
  'GET /world_moment/message': posts.notices,
  'GET /world_moment/:id': posts.one,
  'DELETE /world_moment/:id': posts.remove,
  'POST /world_moment/:id/like': posts.like,
  'POST /world_moment/:id/comment': posts.comment,
  'DELETE /world_moment/comment/:id': posts.removeComment,

  'GET /location': partyGuests.findPlaces,
  'GET /party': parties.list,
  'POST /party': parties.create,
  'GET /party/chat_list': partyGuests.chats,
  'GET /party/:id': parties.detail,
  'PUT /party/:id': parties.update,
  'DELETE /party/:id': parties.leaveOrCancel,
  'DELETE /party/close_party/:id': parties.end,
  'POST /party/apply': partyGuests.apply,
  'GET /party/:id/applications_new': partyGuests.applications,
  'PUT /party/applications/:id': partyGuests.answer,
  'POST /party/invite': partyGuests.invite,
  'GET /party/:id/users': partyGuests.guests,
  'POST /party/kick': partyGuests.kick,
  'POST /party/report': partyGuests.report,
  'POST /party/signup': partyGuests.signIn,
  'POST /party/packet': partyGuests.sendPacket,
  'PUT /party/:id/setting': partyGuests.setChat,

  'GET /users/image': profile.photos,
  'DELETE /users/image': profile.removePhoto,
  'GET /users/sport': profile.sportList,
  'PUT /users/invisible': profile.setInvisible,
  'GET /users/message_center': profile.notices,
  'POST /change_avatar/opportunity': profile.payForAvatar,
  'POST /avatarframe': profile.buyFrame,
  'GET /users/changenickname': nickname.nicknameChances,
  'POST /users/changenickname': nickname.buyNicknameChance,
  'GET /users/friends_restrict': profile.friendLimits,
  'GET /ranking': profile.ranking,
  'GET /report/report_list': profile.reportReasons,
  'POST /report/report_reason': profile.report,
  'GET /video_words': profile.videoWords,
  'GET /users/check_wx_register': profile.wasInvited,
  'POST /invitation_code': cards.redeem,
  'GET /invitation_code/invitation_code_info': cards.cardToGive,
  'GET /invitation_code/user_invitation_code': cards.cards,

  'GET /strangers': strangers.list,
  'GET /strangers/new': strangers.hasNew,
  'GET /register/recommended_users': strangers.recommended,
  'POST /register/recommended_users': strangers.judge,
  'GET /register/liked_users': strangers.liked,

  'GET /clubs/packet_money': clubTasks.price,
  'GET /club_task': clubTasks.today,
  'GET /club_task/tomorrow': clubTasks.tomorrow,
  'POST /club_task/pre': clubTasks.write,
  'PUT /club_task/white_list': clubTasks.excuse,
  'POST /club_task/nofile': clubTasks.submit,
  'POST /club_task/like': clubTasks.like,
  'PUT /club_task/refuse/:id': clubTasks.refuse,
  'GET /clubs/taskList': clubTasks.finished,
  'POST /clubs/thumbsUp': clubTasks.likeFinished,

  'GET /club_adventure_game/card_list': games.cardList,
  'POST /club_adventure_game': games.create,
  'GET /club_adventure_game/now': games.now,
  'GET /club_adventure_game/free_game': games.freeGame,
  'POST /club_adventure_game/free_game': games.startFreeGame,
  'POST /club_adventure_game/video_submit': games.submitVideo,
  'PUT /club_adventure_game/video_reject': games.rejectVideo,

  'GET /users/:id/personal_task': personalTasks.ofMember,
  'GET /personal_task': personalTasks.list,
  'GET /personal_task/rewards': personalTasks.rewards,
  'GET /personal_task/submit_history': personalTasks.history,
  'PUT /personal_task/:id': personalTasks.edit,
  'POST /personal_task/presubmit': personalTasks.check,
  'POST /personal_task/submit': personalTasks.submit,
  'POST /personal_task/like': personalTasks.like,
  'POST /personal_task/reject': personalTasks.reject,

  'GET /competition/ranking': competitions.ranking,
  'GET /competition/submit_list': competitions.entries,
  'GET /competition/submit/:id': competitions.entry,
  'POST /competition/presubmit': competitions.check,
  'POST /competition/submit': competitions.enter,
  'POST /competition/like': competitions.like,
  'PUT /competition/like_mask': competitions.hideMe,
  'POST /competition/share_notify': users.track,
  'GET /activity': competitions.popup,
  'GET /charismatic_star': competitions.star,

  'GET /options/recharge': wallet.packageList,
  'GET /options/exchange': wallet.exchangeList,
  'POST /users/diamond/exchange': wallet.exchange,
  'POST /charge': wallet.charge,
  'GET /charge/result': wallet.chargeResult,
  'GET /charge/recharge_list': wallet.purchases,
  'GET /users/diamond/send': wallet.sentTotals,
  'GET /users/diamond/receive': wallet.receivedTotals,
  'GET /withdraw/user_info': payouts.withdrawInfo,
  'PUT /withdraw/binding': payouts.bind,
  'POST /identity/front': payouts.identityFront,
  'POST /identity/back': payouts.identityBack,
  'POST /withdraw': payouts.withdraw,
  'GET /withdraw/records': payouts.withdrawals,
  'GET /users/withdraw': wallet.rates,
  'GET /withdraw/inviteboyaddition': wallet.invitationOffer,
  'POST /clubs/share_packet_notify': wallet.sharePacket,
  'POST /collector/task': wallet.praise,
  'POST /users/banktransfer': wallet.bankTransfer,

  'POST /introduce/apply': invites.apply,
  'GET /introduce/apply_list': invites.list,
  'GET /introduce/my_introducer': invites.mine,
  'PUT /introduce/apply/:id': invites.answer,
  'GET /introduce/:id/sub': invites.second,
  'GET /guess/gethandicap': animals.detail,
  'POST /guess/dobets': animals.bet,
  'POST /guess/batch_dobets': animals.betMany,
  'GET /guess/betsRecord': animals.coming,
  'GET /guess/handicapHistory': animals.history,
  'GET /guess/daily': animals.daily,
  'GET /guess/switchs': animals.switches,
  'GET /guess/getdiamond': animals.pool,
  'GET /guess/clubhistory': animals.ofClub,
  'GET /introduce/applynewlist': invites.prizes,
  'GET /introduce/inviter': invites.inviter,
  'GET /introduce/receive': invites.tasks,
  'POST /introduce/doreceive': invites.redeem,

  'GET /lifestyle/modular': lifestyle.modular,
  'GET /lifestyle/merchant': lifestyle.merchants,
  'GET /lifestyle/merchant_info': lifestyle.merchantInfo,
  'GET /lifestyle/recommend': lifestyle.recommended,
  'GET /lifestyle/collected': lifestyle.collected,
  'POST /lifestyle/collection': lifestyle.collect,
  'POST /lifestyle/look': lifestyle.look,
  'GET /lifestyle/reserve': lifestyle.reservations,
  'POST /lifestyle/to_book': lifestyle.reserve,

  'GET /custom_expression': stickers.list,
  'POST /custom_expression': stickers.add,
  'DELETE /custom_expression': stickers.remove,

  'GET /question/choice': questions.choose,
  'POST /question/dochoice': questions.answerOwn,
  'GET /question/dumpchoice': questions.discard,
  'POST /question/release': questions.publish,
  'GET /question/joinanswer': questions.join,
  'POST /question/joinanswer': questions.guess,
  'GET /question/record': questions.results,
  'GET /question/userhistory': questions.comparison,
};

/** The routes that need no login. */
export const publicRoutes = new Set([
  'POST /users/captcha',
  'POST /users/verify',
  'POST /users/login',
  'POST /users/verify_code',
  'PUT /users/password',
  'GET /users/get_area_code',
  'GET /track/channe_link_count',
]);
