// Written by scripts/artwork/build.ts from the manifest beside it. Change the manifest, not this file.

import type { Picture } from './types';

export * from './sizes';
export type { Picture, Size } from './types';

declare const require: (file: string) => Picture;

export const Asset = {
  get animal_pig() {
    return require('../../../assets/animalsGame/pig.png');
  },
  get animal_rabbit() {
    return require('../../../assets/animalsGame/rabbit.png');
  },
  get animal_dog() {
    return require('../../../assets/animalsGame/dog.png');
  },
  get animal_monkey() {
    return require('../../../assets/animalsGame/monkey.png');
  },
  get animal_cat() {
    return require('../../../assets/animalsGame/cat.png');
  },
  get gameRecordBg() {
    return require('../../../assets/animalsGame/gameRecordBg.png');
  },
  get gameRecordTitle() {
    return require('../../../assets/animalsGame/gameRecordTitle.png');
  },
  get gameHistoryTitle() {
    return require('../../../assets/animalsGame/gameHistoryTitle.png');
  },
  get waitResult() {
    return require('../../../assets/animalsGame/waitResult.png');
  },
  get backBtn1() {
    return require('../../../assets/animalsGame/back-btn.png');
  },
  get backBtn2() {
    return require('../../../assets/animalsGame/back-btn-click.png');
  },
  get animals_game_bg() {
    return require('../../../assets/animalsGame/game-bg.jpg');
  },
  get animals_game_backBtn() {
    return require('../../../assets/animalsGame/backBtn.png');
  },
  get animals_game_backBtnClick() {
    return require('../../../assets/animalsGame/backBtnClick.png');
  },
  get animals_game_helpBtn() {
    return require('../../../assets/animalsGame/helpBtn.png');
  },
  get animals_game_helpBtnClick() {
    return require('../../../assets/animalsGame/helpBtnClick.png');
  },
  get animals_game_historyBtn() {
    return require('../../../assets/animalsGame/historyBtn.png');
  },
  get animals_game_selectAnimals_bg() {
    return require('../../../assets/animalsGame/selectAnimalsBg.png');
  },
  get animals_game_selectAnimals_remain_text() {
    return require('../../../assets/animalsGame/selectAnimalsBgRemainText.png');
  },
  get animals_game_autoSelect() {
    return require('../../../assets/animalsGame/autoSelectBtn.png');
  },
  get animals_game_autoSelectClick() {
    return require('../../../assets/animalsGame/autoSelectBtnClick.png');
  },
  get animals_game_guessBtn() {
    return require('../../../assets/animalsGame/guessBtn.png');
  },
  get animals_game_100() {
    return require('../../../assets/animalsGame/animals_game_100.png');
  },
  get animals_game_clock() {
    return require('../../../assets/animalsGame/clock.png');
  },
  get animals_game_titleTop() {
    return require('../../../assets/animalsGame/titleTop.png');
  },
  get animals_game_titleBottom() {
    return require('../../../assets/animalsGame/titleBottom.png');
  },
  get listHeadHacking() {
    return require('../../../assets/animalsGame/listHeadHacking.png');
  },
  get listHackingItem() {
    return require('../../../assets/animalsGame/listHackingItem.png');
  },
  get recordItem() {
    return require('../../../assets/animalsGame/recordItem.png');
  },
  get diamond() {
    return require('../../../assets/animalsGame/diamond.png');
  },
  get daily_title() {
    return require('../../../assets/animalsGame/daily_title.png');
  },
  get animals_digit_0() {
    return require('../../../assets/animalsGame/animals_digit_0.png');
  },
  get animals_digit_1() {
    return require('../../../assets/animalsGame/animals_digit_1.png');
  },
  get animals_digit_2() {
    return require('../../../assets/animalsGame/animals_digit_2.png');
  },
  get animals_digit_3() {
    return require('../../../assets/animalsGame/animals_digit_3.png');
  },
  get animals_digit_4() {
    return require('../../../assets/animalsGame/animals_digit_4.png');
  },
  get animals_digit_5() {
    return require('../../../assets/animalsGame/animals_digit_5.png');
  },
  get animals_digit_6() {
    return require('../../../assets/animalsGame/animals_digit_6.png');
  },
  get animals_digit_7() {
    return require('../../../assets/animalsGame/animals_digit_7.png');
  },
  get animals_digit_8() {
    return require('../../../assets/animalsGame/animals_digit_8.png');
  },
  get animals_digit_9() {
    return require('../../../assets/animalsGame/animals_digit_9.png');
  },
  get animals_account_0() {
    return require('../../../assets/animalsGame/account0.png');
  },
  get animals_account_1() {
    return require('../../../assets/animalsGame/account1.png');
  },
  get animals_account_2() {
    return require('../../../assets/animalsGame/account2.png');
  },
  get animals_account_3() {
    return require('../../../assets/animalsGame/account3.png');
  },
  get animals_account_4() {
    return require('../../../assets/animalsGame/account4.png');
  },
  get animals_account_5() {
    return require('../../../assets/animalsGame/account5.png');
  },
  get animals_account_6() {
    return require('../../../assets/animalsGame/account6.png');
  },
  get animals_account_7() {
    return require('../../../assets/animalsGame/account7.png');
  },
  get animals_account_8() {
    return require('../../../assets/animalsGame/account8.png');
  },
  get animals_account_9() {
    return require('../../../assets/animalsGame/account9.png');
  },
  get animal_empty_frame() {
    return require('../../../assets/animalsGame/animal_empty_frame.png');
  },
  get pool_bg() {
    return require('../../../assets/animalsGame/pool_bg.png');
  },
  get dialy_guess_time() {
    return require('../../../assets/animalsGame/dialy_guess_time.png');
  },
  get daily_part4_bg() {
    return require('../../../assets/animalsGame/daily_part4_bg.png');
  },
  get animal_rank_first() {
    return require('../../../assets/animalsGame/animal_rank_first.png');
  },
  get animal_rank_second() {
    return require('../../../assets/animalsGame/animal_rank_second.png');
  },
  get animal_rank_third() {
    return require('../../../assets/animalsGame/animal_rank_third.png');
  },
  get animal_rank_sperate() {
    return require('../../../assets/animalsGame/animal_rank_sperate.png');
  },
  get daily_bottom_bg() {
    return require('../../../assets/animalsGame/daily_bottom_bg.png');
  },
  get daily_middle_bg() {
    return require('../../../assets/animalsGame/daily_middle_bg.png');
  },
  get daily_top_bg() {
    return require('../../../assets/animalsGame/daily_top_bg.png');
  },
  get daily_join() {
    return require('../../../assets/animalsGame/daily_join.png');
  },
  get daily_join_click() {
    return require('../../../assets/animalsGame/daily_join_click.png');
  },
  get animal_history_bg() {
    return require('../../../assets/animalsGame/animal_history_bg.png');
  },
  get animal_rules() {
    return require('../../../assets/animalsGame/rules.png');
  },
  get animal_close() {
    return require('../../../assets/animalsGame/close.png');
  },
  get animal_closeClick() {
    return require('../../../assets/animalsGame/closeClick.png');
  },
  get animal_rulesCover() {
    return require('../../../assets/animalsGame/rulesCover.png');
  },
  get empty_fuxing() {
    return require('../../../assets/animalsGame/empty_fuxing.png');
  },
  get empty_record() {
    return require('../../../assets/animalsGame/empty_record.png');
  },
  get bet_successful() {
    return require('../../../assets/animalsGame/animalsGameSuccessful.png');
  },
  get chatItemAnimals() {
    return require('../../../assets/animalsGame/chatItemAnimals.png');
  },
  get gameRecordBg_header() {
    return require('../../../assets/animalsGame/gameRecordBg_header.png');
  },
  get gameRecordBg_body() {
    return require('../../../assets/animalsGame/gameRecordBg_body.png');
  },
  get fuxing_bottom_bg() {
    return require('../../../assets/animalsGame/fuxing_bottom_bg.png');
  },
  get animalDialogtitle() {
    return require('../../../assets/animalsGame/animalDialogtitle.png');
  },
  get animalDialogEmptyFrame() {
    return require('../../../assets/animalsGame/animalDialogEmptyFrame.png');
  },
  get animalDialogBg() {
    return require('../../../assets/animalsGame/animalDialogBg.png');
  },
  get animalDialogItemBg() {
    return require('../../../assets/animalsGame/animalDialogItemBg.png');
  },
  get animalMsgItemBg() {
    return require('../../../assets/animalsGame/animals_game_item_bg.png');
  },
  get clubAnimalsAccount0() {
    return require('../../../assets/animalsGame/clubAnimalsAccount0.png');
  },
  get clubAnimalsAccount1() {
    return require('../../../assets/animalsGame/clubAnimalsAccount1.png');
  },
  get clubAnimalsAccount2() {
    return require('../../../assets/animalsGame/clubAnimalsAccount2.png');
  },
  get clubAnimalsAccount3() {
    return require('../../../assets/animalsGame/clubAnimalsAccount3.png');
  },
  get clubAnimalsAccount4() {
    return require('../../../assets/animalsGame/clubAnimalsAccount4.png');
  },
  get clubAnimalsAccount5() {
    return require('../../../assets/animalsGame/clubAnimalsAccount5.png');
  },
  get clubAnimalsAccount6() {
    return require('../../../assets/animalsGame/clubAnimalsAccount6.png');
  },
  get clubAnimalsAccount7() {
    return require('../../../assets/animalsGame/clubAnimalsAccount7.png');
  },
  get clubAnimalsAccount8() {
    return require('../../../assets/animalsGame/clubAnimalsAccount8.png');
  },
  get clubAnimalsAccount9() {
    return require('../../../assets/animalsGame/clubAnimalsAccount9.png');
  },
  get animalMsgItemSmallBg() {
    return require('../../../assets/animalsGame/animal-dialog-item-small-bg.png');
  },
  get animalDialogSmallBg() {
    return require('../../../assets/animalsGame/animalDialogSmallBg.png');
  },
  get nowDayRedStar() {
    return require('../../../assets/animalsGame/nowDayRedStar.png');
  },
  get oneKeyAnimalBigBg() {
    return require('../../../assets/animalsGame/oneKeyAnimalBigBg.png');
  },
  get oneKeyAnimalSmallBg() {
    return require('../../../assets/animalsGame/oneKeyAnimalSmallBg.png');
  },
  get shopSuccess() {
    return require('../../../assets/animalsGame/shopSuccess.png');
  },
  get lookDetal() {
    return require('../../../assets/animalsGame/lookDetal.png');
  },
  get lookDetalPressed() {
    return require('../../../assets/animalsGame/look_detial_pressed.png');
  },
  get animalListSmallBg() {
    return require('../../../assets/animalsGame/animalListSmallBg.png');
  },
  get animalListBigBg() {
    return require('../../../assets/animalsGame/animalListBigBg.png');
  },
  get animalListItemBg() {
    return require('../../../assets/animalsGame/animalListItemBg.png');
  },
  get oneKeyShop() {
    return require('../../../assets/animalsGame/oneKeyShop.png');
  },
  get rendomReultText() {
    return require('../../../assets/animalsGame/rendomReultText.png');
  },
  get groupSortText() {
    return require('../../../assets/animalsGame/groupSortText.png');
  },
  get worldQuestionRecord0() {
    return require('../../../assets/world-question/worldQuestionRecord0.png');
  },
  get worldQuestionRecord1() {
    return require('../../../assets/world-question/worldQuestionRecord1.png');
  },
  get worldQuestionRecord2() {
    return require('../../../assets/world-question/worldQuestionRecord2.png');
  },
  get worldQuestionRecordYes() {
    return require('../../../assets/world-question/worldQuestionRecordYes.png');
  },
  get worldQuestionRecordNo() {
    return require('../../../assets/world-question/worldQuestionRecordNo.png');
  },
  get worldQuestionShader() {
    return require('../../../assets/world-question/worldQuestionShader.png');
  },
  get worldQuestionIcon() {
    return require('../../../assets/world-question/worldQuestionIcon.png');
  },
  get worldQuestionLogo() {
    return require('../../../assets/world-question/gameIcon.png');
  },
  get world_question_bg() {
    return require('../../../assets/world-question/gameBg.png');
  },
  get matchPacketIcon() {
    return require('../../../assets/world-question/matchPacketIcon.png');
  },
  get packet_detail_header() {
    return require('../../../assets/chat/packet-detail-bg.png');
  },
  get packet_modal_bg() {
    return require('../../../assets/chat/packet-bg.png');
  },
  get chat_other_tail() {
    return require('../../../assets/chat/chat-tail-other.png');
  },
  get chat_self_tail() {
    return require('../../../assets/chat/chat-tail-self.png');
  },
  get chat_self_tailVip() {
    return require('../../../assets/chat/chat-tail-selfVip.png');
  },
  get chat_other_tailVip() {
    return require('../../../assets/chat/chat-tail-otherVip.png');
  },
  get chat_video_icon() {
    return require('../../../assets/chat/video-icon.png');
  },
  get loading_black_chat() {
    return require('../../../assets/chat/chat-loading-black.png');
  },
  get loading_white_chat() {
    return require('../../../assets/chat/chat-loading-white.png');
  },
  get warning_chat() {
    return require('../../../assets/chat/warning.png');
  },
  get icon_chat_audio_black() {
    return require('../../../assets/chat/icon_chat_audio_black.png');
  },
  get icon_chat_keyboard_black() {
    return require('../../../assets/chat/icon_chat_keyboard_black.png');
  },
  get icon_chat_emoji_black() {
    return require('../../../assets/chat/icon_chat_emoji_black.png');
  },
  get icon_chat_more_black() {
    return require('../../../assets/chat/icon_chat_more_black.png');
  },
  get icon_chat_send_gold() {
    return require('../../../assets/chat/icon_chat_send_gold.png');
  },
  get icon_footer_delete_emoji_grey() {
    return require('../../../assets/chat/icon_footer_delete_emoji_grey.png');
  },
  get icon_footer_pic_black() {
    return require('../../../assets/chat/icon_footer_pic_black.png');
  },
  get icon_footer_video_black() {
    return require('../../../assets/chat/icon_footer_video_black.png');
  },
  get icon_footer_camera_black() {
    return require('../../../assets/chat/icon_footer_camera_black.png');
  },
  get icon_footer_gift_black() {
    return require('../../../assets/chat/icon_footer_gift_black.png');
  },
  get icon_footer_packet_black() {
    return require('../../../assets/chat/icon_footer_packet_black.png');
  },
  get icon_footer_roshambo_black() {
    return require('../../../assets/chat/icon_footer_roshambo_black.png');
  },
  get icon_footer_world_game_black() {
    return require('../../../assets/chat/icon_footer_world_game_black.png');
  },
  get icon_footer_risk_game_black() {
    return require('../../../assets/chat/icon_footer_risk_game_black.png');
  },
  get continue_audio_image() {
    return require('../../../assets/chat/continue-audio.png');
  },
  get cancel_audio_image() {
    return require('../../../assets/chat/cancel-audio.png');
  },
  get tab_chat_history_gold() {
    return require('../../../assets/chat/tab_chat_history_gold.png');
  },
  get tab_contact_grey() {
    return require('../../../assets/chat/tab_contact_grey.png');
  },
  get tab_chat_history_grey() {
    return require('../../../assets/chat/tab_chat_history_grey.png');
  },
  get tab_contact_gold() {
    return require('../../../assets/chat/tab_contact_gold.png');
  },
  get gift_gold() {
    return require('../../../assets/chat/gift_gold.png');
  },
  get roshambo_world_chat_bg() {
    return require('../../../assets/chat/roshambo_world_chat_bg.png');
  },
  get icon_chat_set_black() {
    return require('../../../assets/chat/icon_chat_set_black.png');
  },
  get world_channel_tail_black() {
    return require('../../../assets/chat/world_channel_tail_black.png');
  },
  get task_praise_icon() {
    return require('../../../assets/chat/task_praise_icon.png');
  },
  get task_reject_icon() {
    return require('../../../assets/chat/task_reject_icon.png');
  },
  get icon_footer_video_call_black() {
    return require('../../../assets/chat/icon_footer_video_call_black.png');
  },
  get chatUnReadClimb() {
    return require('../../../assets/chat/chatUnReadClimb.png');
  },
  get bigEmoIcon() {
    return require('../../../assets/chat/bigEmoIcon.png');
  },
  get smallEmoIcon() {
    return require('../../../assets/chat/smallEmoIcon.png');
  },
  get storeEmoIcon() {
    return require('../../../assets/chat/storeEmoIcon.png');
  },
  get wywEmoIcon() {
    return require('../../../assets/chat/wyw.png');
  },
  get bananaEmoIcon() {
    return require('../../../assets/chat/banana.png');
  },
  get dismiss_icon_chat() {
    return require('../../../assets/chat/dismiss-icon.png');
  },
  get worldChatEntryIcon() {
    return require('../../../assets/chat/worldChatEntryIcon.png');
  },
  get worldAnimalsBg() {
    return require('../../../assets/chat/worldAnimalsBg.png');
  },
  get translateSuccessIcon() {
    return require('../../../assets/chat/translateSuccessIcon.png');
  },
  get chat_right_audio1() {
    return require('../../../assets/chat/chat-audio/right-audio1.png');
  },
  get chat_right_audio2() {
    return require('../../../assets/chat/chat-audio/right-audio2.png');
  },
  get chat_right_audio3() {
    return require('../../../assets/chat/chat-audio/right-audio3.png');
  },
  get chat_right_audio1vip() {
    return require('../../../assets/chat/chat-audio/right-audio1vip.png');
  },
  get chat_right_audio2vip() {
    return require('../../../assets/chat/chat-audio/right-audio2vip.png');
  },
  get chat_right_audio3vip() {
    return require('../../../assets/chat/chat-audio/right-audio3vip.png');
  },
  get chat_left_audio1() {
    return require('../../../assets/chat/chat-audio/left-audio1.png');
  },
  get chat_left_audio2() {
    return require('../../../assets/chat/chat-audio/left-audio2.png');
  },
  get chat_left_audio3() {
    return require('../../../assets/chat/chat-audio/left-audio3.png');
  },
  get chat_left_audio1vip() {
    return require('../../../assets/chat/chat-audio/left-audio1vip.png');
  },
  get chat_left_audio2vip() {
    return require('../../../assets/chat/chat-audio/left-audio2vip.png');
  },
  get chat_left_audio3vip() {
    return require('../../../assets/chat/chat-audio/left-audio3vip.png');
  },
  get emojiFirecracker() {
    return require('../../../assets/chat/emoji/firecracker.png');
  },
  get emojiRedPacket() {
    return require('../../../assets/chat/emoji/red-packet.png');
  },
  get emojiStar() {
    return require('../../../assets/chat/emoji/star.png');
  },
  get emojiHeart() {
    return require('../../../assets/chat/emoji/heart.png');
  },
  get emojiGift() {
    return require('../../../assets/chat/emoji/gift.png');
  },
  get emoWhiteBSJ() {
    return require('../../../assets/chat/emoji_gif/white/whiteSanJ.png');
  },
  get emoWhiteBack() {
    return require('../../../assets/chat/emoji_gif/white/whiteBack.png');
  },
  get gift_box1() {
    return require('../../../assets/chat/gift-pic/box1.png');
  },
  get gift_box2() {
    return require('../../../assets/chat/gift-pic/box2.png');
  },
  get gift_box3() {
    return require('../../../assets/chat/gift-pic/box3.png');
  },
  get gift_pic_box11() {
    return require('../../../assets/chat/gift-pic/box11.png');
  },
  get gift_pic_box12() {
    return require('../../../assets/chat/gift-pic/box12.png');
  },
  get gift_pic_box21() {
    return require('../../../assets/chat/gift-pic/box21.png');
  },
  get gift_pic_box22() {
    return require('../../../assets/chat/gift-pic/box22.png');
  },
  get gift_pic_box31() {
    return require('../../../assets/chat/gift-pic/box31.png');
  },
  get gift_pic_box32() {
    return require('../../../assets/chat/gift-pic/box32.png');
  },
  get gift_pic_particle1() {
    return require('../../../assets/chat/gift-pic/particle1.png');
  },
  get gift_pic_particle2() {
    return require('../../../assets/chat/gift-pic/particle2.png');
  },
  get gift_pic_particle3() {
    return require('../../../assets/chat/gift-pic/particle3.png');
  },
  get gift_pic_particle4() {
    return require('../../../assets/chat/gift-pic/particle4.png');
  },
  get gift_pic_particle5() {
    return require('../../../assets/chat/gift-pic/particle5.png');
  },
  get gift_pic_particle6() {
    return require('../../../assets/chat/gift-pic/particle6.png');
  },
  get gift_pic_bg3() {
    return require('../../../assets/chat/gift-pic/bg-new3.png');
  },
  get bananaGif_1() {
    return require('../../../assets/chat/emoji_gif/banana_gif/1.gif');
  },
  get bananaGif_2() {
    return require('../../../assets/chat/emoji_gif/banana_gif/2.gif');
  },
  get bananaGif_3() {
    return require('../../../assets/chat/emoji_gif/banana_gif/3.gif');
  },
  get bananaGif_4() {
    return require('../../../assets/chat/emoji_gif/banana_gif/4.gif');
  },
  get bananaGif_5() {
    return require('../../../assets/chat/emoji_gif/banana_gif/5.gif');
  },
  get bananaGif_6() {
    return require('../../../assets/chat/emoji_gif/banana_gif/6.gif');
  },
  get bananaGif_7() {
    return require('../../../assets/chat/emoji_gif/banana_gif/7.gif');
  },
  get bananaGif_8() {
    return require('../../../assets/chat/emoji_gif/banana_gif/8.gif');
  },
  get bananaGif_9() {
    return require('../../../assets/chat/emoji_gif/banana_gif/9.gif');
  },
  get bananaGif_10() {
    return require('../../../assets/chat/emoji_gif/banana_gif/10.gif');
  },
  get bananaGif_11() {
    return require('../../../assets/chat/emoji_gif/banana_gif/11.gif');
  },
  get bananaGif_12() {
    return require('../../../assets/chat/emoji_gif/banana_gif/12.gif');
  },
  get bananaGif_13() {
    return require('../../../assets/chat/emoji_gif/banana_gif/13.gif');
  },
  get bananaGif_14() {
    return require('../../../assets/chat/emoji_gif/banana_gif/14.gif');
  },
  get bananaGif_15() {
    return require('../../../assets/chat/emoji_gif/banana_gif/15.gif');
  },
  get bananaGif_16() {
    return require('../../../assets/chat/emoji_gif/banana_gif/16.gif');
  },
  get bananaGif_17() {
    return require('../../../assets/chat/emoji_gif/banana_gif/17.gif');
  },
  get bananaGif_18() {
    return require('../../../assets/chat/emoji_gif/banana_gif/18.gif');
  },
  get bananaGif_19() {
    return require('../../../assets/chat/emoji_gif/banana_gif/19.gif');
  },
  get bananaGif_20() {
    return require('../../../assets/chat/emoji_gif/banana_gif/20.gif');
  },
  get bananaPng_1() {
    return require('../../../assets/chat/emoji_gif/banana_png/1.png');
  },
  get bananaPng_2() {
    return require('../../../assets/chat/emoji_gif/banana_png/2.png');
  },
  get bananaPng_3() {
    return require('../../../assets/chat/emoji_gif/banana_png/3.png');
  },
  get bananaPng_4() {
    return require('../../../assets/chat/emoji_gif/banana_png/4.png');
  },
  get bananaPng_5() {
    return require('../../../assets/chat/emoji_gif/banana_png/5.png');
  },
  get bananaPng_6() {
    return require('../../../assets/chat/emoji_gif/banana_png/6.png');
  },
  get bananaPng_7() {
    return require('../../../assets/chat/emoji_gif/banana_png/7.png');
  },
  get bananaPng_8() {
    return require('../../../assets/chat/emoji_gif/banana_png/8.png');
  },
  get bananaPng_9() {
    return require('../../../assets/chat/emoji_gif/banana_png/9.png');
  },
  get bananaPng_10() {
    return require('../../../assets/chat/emoji_gif/banana_png/10.png');
  },
  get bananaPng_11() {
    return require('../../../assets/chat/emoji_gif/banana_png/11.png');
  },
  get bananaPng_12() {
    return require('../../../assets/chat/emoji_gif/banana_png/12.png');
  },
  get bananaPng_13() {
    return require('../../../assets/chat/emoji_gif/banana_png/13.png');
  },
  get bananaPng_14() {
    return require('../../../assets/chat/emoji_gif/banana_png/14.png');
  },
  get bananaPng_15() {
    return require('../../../assets/chat/emoji_gif/banana_png/15.png');
  },
  get bananaPng_16() {
    return require('../../../assets/chat/emoji_gif/banana_png/16.png');
  },
  get bananaPng_17() {
    return require('../../../assets/chat/emoji_gif/banana_png/17.png');
  },
  get bananaPng_18() {
    return require('../../../assets/chat/emoji_gif/banana_png/18.png');
  },
  get bananaPng_19() {
    return require('../../../assets/chat/emoji_gif/banana_png/19.png');
  },
  get bananaPng_20() {
    return require('../../../assets/chat/emoji_gif/banana_png/20.png');
  },
  get emoGif_1() {
    return require('../../../assets/chat/emoji_gif/gif/1.gif');
  },
  get emoGif_2() {
    return require('../../../assets/chat/emoji_gif/gif/2.gif');
  },
  get emoGif_3() {
    return require('../../../assets/chat/emoji_gif/gif/3.gif');
  },
  get emoGif_4() {
    return require('../../../assets/chat/emoji_gif/gif/4.gif');
  },
  get emoGif_5() {
    return require('../../../assets/chat/emoji_gif/gif/5.gif');
  },
  get emoGif_6() {
    return require('../../../assets/chat/emoji_gif/gif/6.gif');
  },
  get emoGif_7() {
    return require('../../../assets/chat/emoji_gif/gif/7.gif');
  },
  get emoGif_8() {
    return require('../../../assets/chat/emoji_gif/gif/8.gif');
  },
  get emoGif_9() {
    return require('../../../assets/chat/emoji_gif/gif/9.gif');
  },
  get emoGif_10() {
    return require('../../../assets/chat/emoji_gif/gif/10.gif');
  },
  get emoGif_11() {
    return require('../../../assets/chat/emoji_gif/gif/11.gif');
  },
  get emoGif_12() {
    return require('../../../assets/chat/emoji_gif/gif/12.gif');
  },
  get emoGif_13() {
    return require('../../../assets/chat/emoji_gif/gif/13.gif');
  },
  get emoGif_14() {
    return require('../../../assets/chat/emoji_gif/gif/14.gif');
  },
  get emoGif_15() {
    return require('../../../assets/chat/emoji_gif/gif/15.gif');
  },
  get emoGif_16() {
    return require('../../../assets/chat/emoji_gif/gif/16.gif');
  },
  get emoGif_17() {
    return require('../../../assets/chat/emoji_gif/gif/17.gif');
  },
  get emoGif_18() {
    return require('../../../assets/chat/emoji_gif/gif/18.gif');
  },
  get emoGif_19() {
    return require('../../../assets/chat/emoji_gif/gif/19.gif');
  },
  get emoGif_20() {
    return require('../../../assets/chat/emoji_gif/gif/20.gif');
  },
  get emoGif_21() {
    return require('../../../assets/chat/emoji_gif/gif/21.gif');
  },
  get emoGif_22() {
    return require('../../../assets/chat/emoji_gif/gif/22.gif');
  },
  get emoGif_23() {
    return require('../../../assets/chat/emoji_gif/gif/23.gif');
  },
  get emoGif_24() {
    return require('../../../assets/chat/emoji_gif/gif/24.gif');
  },
  get emoGif_25() {
    return require('../../../assets/chat/emoji_gif/gif/25.gif');
  },
  get emoGif_26() {
    return require('../../../assets/chat/emoji_gif/gif/26.gif');
  },
  get emoGif_27() {
    return require('../../../assets/chat/emoji_gif/gif/27.gif');
  },
  get emoGif_28() {
    return require('../../../assets/chat/emoji_gif/gif/28.gif');
  },
  get emoPng_1() {
    return require('../../../assets/chat/emoji_gif/png/1.png');
  },
  get emoPng_2() {
    return require('../../../assets/chat/emoji_gif/png/2.png');
  },
  get emoPng_3() {
    return require('../../../assets/chat/emoji_gif/png/3.png');
  },
  get emoPng_4() {
    return require('../../../assets/chat/emoji_gif/png/4.png');
  },
  get emoPng_5() {
    return require('../../../assets/chat/emoji_gif/png/5.png');
  },
  get emoPng_6() {
    return require('../../../assets/chat/emoji_gif/png/6.png');
  },
  get emoPng_7() {
    return require('../../../assets/chat/emoji_gif/png/7.png');
  },
  get emoPng_8() {
    return require('../../../assets/chat/emoji_gif/png/8.png');
  },
  get emoPng_9() {
    return require('../../../assets/chat/emoji_gif/png/9.png');
  },
  get emoPng_10() {
    return require('../../../assets/chat/emoji_gif/png/10.png');
  },
  get emoPng_11() {
    return require('../../../assets/chat/emoji_gif/png/11.png');
  },
  get emoPng_12() {
    return require('../../../assets/chat/emoji_gif/png/12.png');
  },
  get emoPng_13() {
    return require('../../../assets/chat/emoji_gif/png/13.png');
  },
  get emoPng_14() {
    return require('../../../assets/chat/emoji_gif/png/14.png');
  },
  get emoPng_15() {
    return require('../../../assets/chat/emoji_gif/png/15.png');
  },
  get emoPng_16() {
    return require('../../../assets/chat/emoji_gif/png/16.png');
  },
  get emoPng_17() {
    return require('../../../assets/chat/emoji_gif/png/17.png');
  },
  get emoPng_18() {
    return require('../../../assets/chat/emoji_gif/png/18.png');
  },
  get emoPng_19() {
    return require('../../../assets/chat/emoji_gif/png/19.png');
  },
  get emoPng_20() {
    return require('../../../assets/chat/emoji_gif/png/20.png');
  },
  get emoPng_21() {
    return require('../../../assets/chat/emoji_gif/png/21.png');
  },
  get emoPng_22() {
    return require('../../../assets/chat/emoji_gif/png/22.png');
  },
  get emoPng_23() {
    return require('../../../assets/chat/emoji_gif/png/23.png');
  },
  get emoPng_24() {
    return require('../../../assets/chat/emoji_gif/png/24.png');
  },
  get emoPng_25() {
    return require('../../../assets/chat/emoji_gif/png/25.png');
  },
  get emoPng_26() {
    return require('../../../assets/chat/emoji_gif/png/26.png');
  },
  get emoPng_27() {
    return require('../../../assets/chat/emoji_gif/png/27.png');
  },
  get emoPng_28() {
    return require('../../../assets/chat/emoji_gif/png/28.png');
  },
  get wywGif_1() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/1.gif');
  },
  get wywGif_2() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/2.gif');
  },
  get wywGif_3() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/3.gif');
  },
  get wywGif_4() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/4.gif');
  },
  get wywGif_5() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/5.gif');
  },
  get wywGif_6() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/6.gif');
  },
  get wywGif_7() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/7.gif');
  },
  get wywGif_8() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/8.gif');
  },
  get wywGif_9() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/9.gif');
  },
  get wywGif_10() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/10.gif');
  },
  get wywGif_11() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/11.gif');
  },
  get wywGif_12() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/12.gif');
  },
  get wywGif_13() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/13.gif');
  },
  get wywGif_14() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/14.gif');
  },
  get wywGif_15() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/15.gif');
  },
  get wywGif_16() {
    return require('../../../assets/chat/emoji_gif/wyw_gif/16.gif');
  },
  get wywPng_1() {
    return require('../../../assets/chat/emoji_gif/wyw_png/1.png');
  },
  get wywPng_2() {
    return require('../../../assets/chat/emoji_gif/wyw_png/2.png');
  },
  get wywPng_3() {
    return require('../../../assets/chat/emoji_gif/wyw_png/3.png');
  },
  get wywPng_4() {
    return require('../../../assets/chat/emoji_gif/wyw_png/4.png');
  },
  get wywPng_5() {
    return require('../../../assets/chat/emoji_gif/wyw_png/5.png');
  },
  get wywPng_6() {
    return require('../../../assets/chat/emoji_gif/wyw_png/6.png');
  },
  get wywPng_7() {
    return require('../../../assets/chat/emoji_gif/wyw_png/7.png');
  },
  get wywPng_8() {
    return require('../../../assets/chat/emoji_gif/wyw_png/8.png');
  },
  get wywPng_9() {
    return require('../../../assets/chat/emoji_gif/wyw_png/9.png');
  },
  get wywPng_10() {
    return require('../../../assets/chat/emoji_gif/wyw_png/10.png');
  },
  get wywPng_11() {
    return require('../../../assets/chat/emoji_gif/wyw_png/11.png');
  },
  get wywPng_12() {
    return require('../../../assets/chat/emoji_gif/wyw_png/12.png');
  },
  get wywPng_13() {
    return require('../../../assets/chat/emoji_gif/wyw_png/13.png');
  },
  get wywPng_14() {
    return require('../../../assets/chat/emoji_gif/wyw_png/14.png');
  },
  get wywPng_15() {
    return require('../../../assets/chat/emoji_gif/wyw_png/15.png');
  },
  get wywPng_16() {
    return require('../../../assets/chat/emoji_gif/wyw_png/16.png');
  },
  get myclub_bg() {
    return require('../../../assets/club/myclub-bg.png');
  },
  get icon_yellow_add() {
    return require('../../../assets/club/add-yellow-icon.png');
  },
  get club_main_bg() {
    return require('../../../assets/club/club-bg.jpg');
  },
  get club_cup() {
    return require('../../../assets/club/club_cup.png');
  },
  get club_tip_icon() {
    return require('../../../assets/club/club_tip_icon.png');
  },
  get join_club_Bg() {
    return require('../../../assets/club/join_club_Bg.jpg');
  },
  get icon_input_cancel() {
    return require('../../../assets/club/club-search-icon.png');
  },
  get icon_club_add() {
    return require('../../../assets/club/icon_club_add.png');
  },
  get icon_club_minus() {
    return require('../../../assets/club/icon_club_minus.png');
  },
  get tomarrow_task_picture_bg() {
    return require('../../../assets/club/tomarrow_task_picture_bg.jpg');
  },
  get tomarrow_task_video_bg() {
    return require('../../../assets/club/tomarrow_task_video_bg.jpg');
  },
  get club_lead_arrow() {
    return require('../../../assets/club/club_lead_arrow.png');
  },
  get _error() {
    return require('../../../assets/club/error.png');
  },
  get _choosely() {
    return require('../../../assets/club/choosely.png');
  },
  get _noChoose() {
    return require('../../../assets/club/noChoose.png');
  },
  get clubRightIcon() {
    return require('../../../assets/club/right.png');
  },
  get clubGameBg() {
    return require('../../../assets/club/clubGameBg.png');
  },
  get redPacketTopIcon() {
    return require('../../../assets/club/topIcon.png');
  },
  get clubHeaderBg() {
    return require('../../../assets/club/clubHeaderBg.jpg');
  },
  get clubNoti() {
    return require('../../../assets/club/clubNoti.png');
  },
  get clubAdd() {
    return require('../../../assets/club/clubAdd.png');
  },
  get placeholderImage() {
    return require('../../../assets/club/placeholderImage.png');
  },
  get clubConcenientAdd() {
    return require('../../../assets/club/clubConcenientAdd.png');
  },
  get packetEdit() {
    return require('../../../assets/club/packetEdit.png');
  },
  get taskLikeIcon() {
    return require('../../../assets/club/taskLikeIcon.png');
  },
  get club_message_chat_arrow() {
    return require('../../../assets/club/club_message_chat_arrow.png');
  },
  get club_avatar_border() {
    return require('../../../assets/club/club_avatar_border.png');
  },
  get nikeYellowIcon() {
    return require('../../../assets/club/nikeYellowIcon.png');
  },
  get privateClubBg() {
    return require('../../../assets/club/privateClubBg.png');
  },
  get superClubIcon() {
    return require('../../../assets/club/superClubIcon.png');
  },
  get superClubLogo() {
    return require('../../../assets/club/superClubLogo.png');
  },
  get normalClubLogo() {
    return require('../../../assets/club/normalClubLogo.png');
  },
  get updateClubBg() {
    return require('../../../assets/club/super_club_button.png');
  },
  get superApplyVideoIcon() {
    return require('../../../assets/club/super_apply_video.png');
  },
  get super_club_mask() {
    return require('../../../assets/club/super_club_mask.png');
  },
  get adventure_bg() {
    return require('../../../assets/club/adventure_bg.png');
  },
  get chat_footer_mask() {
    return require('../../../assets/club/chat_footer_mask.png');
  },
  get adventure_icon_mask() {
    return require('../../../assets/club/adventure_icon_mask.png');
  },
  get bigBg() {
    return require('../../../assets/common/background.jpg');
  },
  get icon_back() {
    return require('../../../assets/common/backGoldArrow.png');
  },
  get icon_black_back() {
    return require('../../../assets/common/icon_black_back.png');
  },
  get icon_grey_back() {
    return require('../../../assets/common/icon-left-grey.png');
  },
  get icon_grey_right() {
    return require('../../../assets/common/greyRightArrow.png');
  },
  get icon_like() {
    return require('../../../assets/common/worldWallLike.png');
  },
  get icon_liked() {
    return require('../../../assets/common/worldWallLiked.png');
  },
  get icon_diamonds() {
    return require('../../../assets/common/diamonds.png');
  },
  get icon_white_back() {
    return require('../../../assets/common/icon_white_back.png');
  },
  get more() {
    return require('../../../assets/common/more.png');
  },
  get addIcon() {
    return require('../../../assets/common/addIcon.png');
  },
  get giftIcon() {
    return require('../../../assets/common/giftIcon.png');
  },
  get chatIcon() {
    return require('../../../assets/common/chatIcon.png');
  },
  get icon_video() {
    return require('../../../assets/common/videoIcon.png');
  },
  get icon_video_yellow() {
    return require('../../../assets/common/icon_video_yellow.png');
  },
  get set_icon() {
    return require('../../../assets/common/set_icon.png');
  },
  get dismiss_icon() {
    return require('../../../assets/common/dismiss.png');
  },
  get icon_empty_people_grey() {
    return require('../../../assets/common/icon_empty_people_grey.png');
  },
  get icon_empty_purchase_history() {
    return require('../../../assets/common/icon_empty_purchase_history.png');
  },
  get white_arrow_right() {
    return require('../../../assets/common/white-arrow.png');
  },
  get icon_yellow_right() {
    return require('../../../assets/common/icon_yellow_right.png');
  },
  get icon_checked_white() {
    return require('../../../assets/common/icon_checked_white.png');
  },
  get icon_unchecked_white() {
    return require('../../../assets/common/icon_unchecked_white.png');
  },
  get default_bg() {
    return require('../../../assets/common/default_bg.jpg');
  },
  get icon_empty_apply_grey() {
    return require('../../../assets/common/icon_empty_apply_grey.png');
  },
  get icon_empty_bell_grey() {
    return require('../../../assets/common/icon_empty_bell_grey.png');
  },
  get icon_empty_chat_grey() {
    return require('../../../assets/common/icon_empty_chat_grey.png');
  },
  get icon_empty_cup_grey() {
    return require('../../../assets/common/icon_empty_cup_grey.png');
  },
  get icon_empty_file_grey() {
    return require('../../../assets/common/icon_empty_file_grey.png');
  },
  get icon_empty_network_grey() {
    return require('../../../assets/common/icon_empty_network_grey.png');
  },
  get icon_empty_register_card_grey() {
    return require('../../../assets/common/icon_empty_register_card_grey.png');
  },
  get icon_empty_task_grey() {
    return require('../../../assets/common/icon_empty_task_grey.png');
  },
  get icon_empty_video_grey() {
    return require('../../../assets/common/icon_empty_video_grey.png');
  },
  get icon_empty_activity_grey() {
    return require('../../../assets/common/icon_empty_activity_grey.png');
  },
  get play_video_bottom_bg() {
    return require('../../../assets/common/play_video_bottom_bg.png');
  },
  get play_video_top_bg() {
    return require('../../../assets/common/play_video_top_bg.png');
  },
  get video_play() {
    return require('../../../assets/common/video_play.png');
  },
  get video_stop() {
    return require('../../../assets/common/video_stop.png');
  },
  get gold_right_arrow() {
    return require('../../../assets/common/gold_right_arrow.png');
  },
  get icon_submit_alert() {
    return require('../../../assets/common/icon_submit_alert.png');
  },
  get dismiss_grey_icon() {
    return require('../../../assets/common/grayDismiss.png');
  },
  get share_weixin_icon() {
    return require('../../../assets/common/share_weixin_icon.png');
  },
  get share_weixin_line() {
    return require('../../../assets/common/share_weixin_line.png');
  },
  get withdraw_ratio_bg() {
    return require('../../../assets/common/withdraw_ratio_bg.jpg');
  },
  get minus() {
    return require('../../../assets/common/minus.png');
  },
  get plus() {
    return require('../../../assets/common/plus.png');
  },
  get gold_loading() {
    return require('../../../assets/common/gold_loading.png');
  },
  get video_loading() {
    return require('../../../assets/common/video_loading.png');
  },
  get _confirmSelected() {
    return require('../../../assets/common/confirmSelected.png');
  },
  get _confirmNotSelected() {
    return require('../../../assets/common/confirmNotSelected.png');
  },
  get _goldVideo() {
    return require('../../../assets/common/goldVideo.png');
  },
  get iconConfirmGold() {
    return require('../../../assets/common/iconConfirmGold.png');
  },
  get black_bg() {
    return require('../../../assets/common/black_bg.png');
  },
  get selected_golden() {
    return require('../../../assets/common/selected_golden.png');
  },
  get _confirmNewSelected() {
    return require('../../../assets/common/confirmNewSelected.png');
  },
  get _confirmNewNotSelected() {
    return require('../../../assets/common/confirmNewNotSelected.png');
  },
  get dismiss_icon2() {
    return require('../../../assets/common/dismiss-icon.png');
  },
  get topArrow() {
    return require('../../../assets/common/topArrow.png');
  },
  get dismiss1() {
    return require('../../../assets/common/dismiss1.png');
  },
  get selectLeft() {
    return require('../../../assets/common/selectLeft.png');
  },
  get selectRight() {
    return require('../../../assets/common/selectRight.png');
  },
  get maskBoy() {
    return require('../../../assets/common/maskBoy.png');
  },
  get listVideoIcon() {
    return require('../../../assets/common/listVideoIcon.png');
  },
  get nativePhotoIcon() {
    return require('../../../assets/common/native_photo.png');
  },
  get icon_footer_party() {
    return require('../../../assets/common/icon_footer_party.png');
  },
  get snow() {
    return require('../../../assets/common/snow.png');
  },
  get icon_tip_yellow() {
    return require('../../../assets/common/icon_tip_yellow.png');
  },
  get wechatIcon() {
    return require('../../../assets/common/wechatIcon.png');
  },
  get facebookIcon() {
    return require('../../../assets/common/facebookIcon.png');
  },
  get instagramIcon() {
    return require('../../../assets/common/instagramIcon.png');
  },
  get bounds_tip() {
    return require('../../../assets/common/bounds_tip.png');
  },
  get bounds_tip_coner() {
    return require('../../../assets/common/bounds_tip_coner.png');
  },
  get icPartyIcon() {
    return require('../../../assets/common/ic_party_new.png');
  },
  get diamond_ani_icon() {
    return require('../../../assets/common/diamond_ani_icon.png');
  },
  get translateLoading() {
    return require('../../../assets/common/translateLoading.png');
  },
  get checkWhite() {
    return require('../../../assets/common/checkWhite.png');
  },
  get badgeMore() {
    return require('../../../assets/common/badgeMore.png');
  },
  get avatarFrameDismiss() {
    return require('../../../assets/common/avatarFrameDismiss.png');
  },
  get earth_bg() {
    return require('../../../assets/common/earth_bg.png');
  },
  get avatar_snow() {
    return require('../../../assets/common/avatar-frame/avatar_snow.png');
  },
  get christmasHat() {
    return require('../../../assets/common/avatar-frame/christmasHat.png');
  },
  get christmas2019Frame() {
    return require('../../../assets/common/avatar-frame/christmas2019Frame.png');
  },
  get xmasHomeActive() {
    return require('../../../assets/common/xmas/xmasHomeActive.png');
  },
  get xmasHomeInactive() {
    return require('../../../assets/common/xmas/xmasHomeInactive.png');
  },
  get xmasChatActive() {
    return require('../../../assets/common/xmas/xmasChatActive.png');
  },
  get xmasChatInactive() {
    return require('../../../assets/common/xmas/xmasChatInactive.png');
  },
  get xmasClubActive() {
    return require('../../../assets/common/xmas/xmasClubActive.png');
  },
  get xmasDiscoverActive() {
    return require('../../../assets/common/xmas/xmasDiscoverActive.png');
  },
  get xmasDiscoverInactive() {
    return require('../../../assets/common/xmas/xmasDiscoverInactive.png');
  },
  get xmasProfileActive() {
    return require('../../../assets/common/xmas/xmasProfileActive.png');
  },
  get xmasProfileInactive() {
    return require('../../../assets/common/xmas/xmasProfileInactive.png');
  },
  get xmas2019Home() {
    return require('../../../assets/common/xmas/xmas2019Home.png');
  },
  get xmas2019Chat() {
    return require('../../../assets/common/xmas/xmas2019Chat.png');
  },
  get xmas2019ClubTop() {
    return require('../../../assets/common/xmas/xmas2019ClubTop.png');
  },
  get xmas2019ClubBottom() {
    return require('../../../assets/common/xmas/xmas2019ClubBottom.png');
  },
  get xmas2019Discover() {
    return require('../../../assets/common/xmas/xmas2019Discover.png');
  },
  get xmas2019Profile() {
    return require('../../../assets/common/xmas/xmas2019Profile.png');
  },
  get snowWrapImage() {
    return require('../../../assets/common/xmas/snowWrapImage.png');
  },
  get airportCoupon() {
    return require('../../../assets/coupons/airport.png');
  },
  get airportCouponTitle() {
    return require('../../../assets/coupons/airportCouponTitle.png');
  },
  get couponDismiss() {
    return require('../../../assets/coupons/dismiss.png');
  },
  get rankList80shadow() {
    return require('../../../assets/discover/rankList80shadow.png');
  },
  get discover_king_crown() {
    return require('../../../assets/discover/KingCrown.png');
  },
  get gray_king() {
    return require('../../../assets/discover/gray_king.png');
  },
  get copper_king() {
    return require('../../../assets/discover/copper_king.png');
  },
  get listShadow40() {
    return require('../../../assets/discover/rankList40shadow.png');
  },
  get listShadow20() {
    return require('../../../assets/discover/rankList20shadow.png');
  },
  get rankMask() {
    return require('../../../assets/discover/rankMask.png');
  },
  get glamourNewStarBg() {
    return require('../../../assets/discover/glamour_star_new_bg.png');
  },
  get new_gift_icon() {
    return require('../../../assets/discover/new-gift.png');
  },
  get icRankBottomDesc() {
    return require('../../../assets/discover/icRankBottomDesc.png');
  },
  get newPlayBg() {
    return require('../../../assets/discover/newPlayBg.png');
  },
  get newPlayTime() {
    return require('../../../assets/discover/newPlayTime.png');
  },
  get newPlayTitle() {
    return require('../../../assets/discover/newPlayTitle.png');
  },
  get christmasItemBg() {
    return require('../../../assets/discover/christmasItemBg.png');
  },
  get christmasDes() {
    return require('../../../assets/discover/christmasDes.png');
  },
  get ic_check() {
    return require('../../../assets/discover/checked.png');
  },
  get ic_unCheck() {
    return require('../../../assets/discover/uncheck.png');
  },
  get love_line() {
    return require('../../../assets/discover/lifestyle/love_line.png');
  },
  get collectedIcon() {
    return require('../../../assets/discover/lifestyle/like.png');
  },
  get lifestyleAddressIcon() {
    return require('../../../assets/discover/lifestyle/addressIcon.png');
  },
  get lifestyleBannerMask() {
    return require('../../../assets/discover/lifestyle/banner-mask.png');
  },
  get couponSelectedImag() {
    return require('../../../assets/discover/lifestyle/coupon_selected_img.png');
  },
  get couponUnSelectImag() {
    return require('../../../assets/discover/lifestyle/coupon_unselecte_img.png');
  },
  get partyWhiteChatIcon() {
    return require('../../../assets/discover/offlineparty/icon-chat-white.png');
  },
  get partyWhiteMoreIcon() {
    return require('../../../assets/discover/offlineparty/icon-more-white.png');
  },
  get partyPacketGoldIcon() {
    return require('../../../assets/discover/offlineparty/icon-redpacket-gold.png');
  },
  get partyArrowGoldIcon() {
    return require('../../../assets/discover/offlineparty/icon-arrow-gold.png');
  },
  get partyLocationIcon() {
    return require('../../../assets/discover/offlineparty/icon-map-pin.png');
  },
  get appliedIcon() {
    return require('../../../assets/discover/offlineparty/appliedStateIcon.png');
  },
  get passedIcon() {
    return require('../../../assets/discover/offlineparty/passedStateIcon.png');
  },
  get createPartyButton() {
    return require('../../../assets/discover/offlineparty/createPartyButton.png');
  },
  get party_reduce1() {
    return require('../../../assets/discover/offlineparty/reduce1.png');
  },
  get party_reduce2() {
    return require('../../../assets/discover/offlineparty/reduce2.png');
  },
  get party_reduce3() {
    return require('../../../assets/discover/offlineparty/reduce3.png');
  },
  get party_add1() {
    return require('../../../assets/discover/offlineparty/add1.png');
  },
  get party_add2() {
    return require('../../../assets/discover/offlineparty/add2.png');
  },
  get party_add3() {
    return require('../../../assets/discover/offlineparty/add3.png');
  },
  get party_bottom() {
    return require('../../../assets/discover/offlineparty/bottom.png');
  },
  get partyTab1() {
    return require('../../../assets/discover/offlineparty/partyTab1.png');
  },
  get partyUserCover() {
    return require('../../../assets/discover/offlineparty/partyUserCover.png');
  },
  get homePageIcon() {
    return require('../../../assets/discover/offlineparty/homePageIcon.png');
  },
  get party_list_default() {
    return require('../../../assets/discover/offlineparty/party_list_default.png');
  },
  get party_detail_default() {
    return require('../../../assets/discover/offlineparty/party_detail_default.jpg');
  },
  get party_head_default() {
    return require('../../../assets/discover/offlineparty/party_head_default.png');
  },
  get remark_item_bg() {
    return require('../../../assets/discover/offlineparty/triangle@3.png');
  },
  get hotel_icon() {
    return require('../../../assets/discover/offlineparty/hotel.png');
  },
  get shape_icon() {
    return require('../../../assets/discover/offlineparty/shape.png');
  },
  get time_icon() {
    return require('../../../assets/discover/offlineparty/time.png');
  },
  get searchIcon() {
    return require('../../../assets/discover/offlineparty/searchArea.png');
  },
  get task_bg() {
    return require('../../../assets/discover/taskhall/task_bg.jpg');
  },
  get task_picture() {
    return require('../../../assets/discover/taskhall/task_picture.png');
  },
  get task_video() {
    return require('../../../assets/discover/taskhall/task_video.png');
  },
  get task_item_bg() {
    return require('../../../assets/discover/taskhall/task_item_bg.png');
  },
  get task_hall_tangle() {
    return require('../../../assets/discover/taskhall/rectangle-yellow.png');
  },
  get task_picture_new() {
    return require('../../../assets/discover/taskhall/task-image-new.png');
  },
  get task_video_new() {
    return require('../../../assets/discover/taskhall/task_video_new.png');
  },
  get avatar_no1() {
    return require('../../../assets/discover/worldactivity/replace-no1-avatar.png');
  },
  get avatar_no2() {
    return require('../../../assets/discover/worldactivity/tourist.png');
  },
  get icon_new_no1() {
    return require('../../../assets/discover/worldactivity/new-no1-icon.png');
  },
  get icon_new_no2() {
    return require('../../../assets/discover/worldactivity/new-no2-icon.png');
  },
  get icon_new_no3() {
    return require('../../../assets/discover/worldactivity/new-no3-icon.png');
  },
  get gold_heart() {
    return require('../../../assets/discover/worldactivity/gold_heart.png');
  },
  get white_heart() {
    return require('../../../assets/discover/worldactivity/sm-heartsquare-white.png');
  },
  get icon_share() {
    return require('../../../assets/discover/worldactivity/icon_share.png');
  },
  get icon_share_friend() {
    return require('../../../assets/discover/worldactivity/icon_share_friend.png');
  },
  get icon_share_circle() {
    return require('../../../assets/discover/worldactivity/icon_share_circle.png');
  },
  get detailFill() {
    return require('../../../assets/discover/worldactivity/detailFill.png');
  },
  get worldActivityCountdownTimeBg() {
    return require('../../../assets/discover/worldactivity/worldActivityCountdownTimeBg.png');
  },
  get gameMasterBg() {
    return require('../../../assets/discover/worldactivity/gameMasterBg.png');
  },
  get master_banner() {
    return require('../../../assets/discover/worldactivity/master_banner.png');
  },
  get crown() {
    return require('../../../assets/discover/worldactivity/crown.png');
  },
  get masterMask() {
    return require('../../../assets/discover/worldactivity/masterMask.png');
  },
  get masterName() {
    return require('../../../assets/discover/worldactivity/masterName.png');
  },
  get card1() {
    return require('../../../assets/discover/worldactivity/card1.png');
  },
  get card1_1() {
    return require('../../../assets/discover/worldactivity/card1_1.png');
  },
  get card2() {
    return require('../../../assets/discover/worldactivity/card2.png');
  },
  get card2_1() {
    return require('../../../assets/discover/worldactivity/card2_1.png');
  },
  get card3() {
    return require('../../../assets/discover/worldactivity/card3.png');
  },
  get card3_1() {
    return require('../../../assets/discover/worldactivity/card3_1.png');
  },
  get card4() {
    return require('../../../assets/discover/worldactivity/card4.png');
  },
  get card4_1() {
    return require('../../../assets/discover/worldactivity/card4_1.png');
  },
  get card5() {
    return require('../../../assets/discover/worldactivity/card5.png');
  },
  get card5_1() {
    return require('../../../assets/discover/worldactivity/card5_1.png');
  },
  get card6() {
    return require('../../../assets/discover/worldactivity/card6.png');
  },
  get card6_1() {
    return require('../../../assets/discover/worldactivity/card6_1.png');
  },
  get rcard1() {
    return require('../../../assets/discover/worldactivity/rcard1.png');
  },
  get rcard1_1() {
    return require('../../../assets/discover/worldactivity/rcard1_1.png');
  },
  get rcard2() {
    return require('../../../assets/discover/worldactivity/rcard2.png');
  },
  get rcard2_1() {
    return require('../../../assets/discover/worldactivity/rcard2_1.png');
  },
  get rcard3() {
    return require('../../../assets/discover/worldactivity/rcard3.png');
  },
  get rcard3_1() {
    return require('../../../assets/discover/worldactivity/rcard3_1.png');
  },
  get rcard4() {
    return require('../../../assets/discover/worldactivity/rcard4.png');
  },
  get rcard4_1() {
    return require('../../../assets/discover/worldactivity/rcard4_1.png');
  },
  get rcard5() {
    return require('../../../assets/discover/worldactivity/rcard5.png');
  },
  get rcard5_1() {
    return require('../../../assets/discover/worldactivity/rcard5_1.png');
  },
  get rcard6() {
    return require('../../../assets/discover/worldactivity/rcard6.png');
  },
  get rcard6_1() {
    return require('../../../assets/discover/worldactivity/rcard6_1.png');
  },
  get cardMask() {
    return require('../../../assets/discover/worldactivity/cardMask.png');
  },
  get heartContainer() {
    return require('../../../assets/discover/worldactivity/heartContainer.png');
  },
  get icon_video_play() {
    return require('../../../assets/discover/worldwall/icon-worldwall-video-play-white.png');
  },
  get worldwall_close_black_icon() {
    return require('../../../assets/discover/worldwall/icon-worldwall-close-black.png');
  },
  get worldwall_add_grey_icon() {
    return require('../../../assets/discover/worldwall/icon-worldwall-add-grey.png');
  },
  get worldwall_location_gold_icon() {
    return require('../../../assets/discover/worldwall/icon-worldwall-location-gold.png');
  },
  get worldwall_location_black_icon() {
    return require('../../../assets/discover/worldwall/icon-worldwall-location-black.png');
  },
  get worldwall_bell_white_icon() {
    return require('../../../assets/discover/worldwall/icon-worldwall-bell-white.png');
  },
  get worldwall_camera_white_icon() {
    return require('../../../assets/discover/worldwall/icon-worldwall-camera-white.png');
  },
  get worldwall_icon_msg() {
    return require('../../../assets/discover/worldwall/icon-worldwall-msg.png');
  },
  get worldwall_like_gold_outline_icon() {
    return require('../../../assets/discover/worldwall/icon-worldwall-like-gold-outline.png');
  },
  get worldwall_chat_white_icon() {
    return require('../../../assets/discover/worldwall/icon-worldwall-chat-white.png');
  },
  get worldWallBg() {
    return require('../../../assets/discover/worldwall/worldWallBg.png');
  },
  get worldWallBell() {
    return require('../../../assets/discover/worldwall/bell.png');
  },
  get worldWallImageDelete() {
    return require('../../../assets/discover/worldwall/worldWallImageDelete.png');
  },
  get praise_0() {
    return require('../../../assets/discover/worldwall/praise/praise_0.png');
  },
  get praise_1() {
    return require('../../../assets/discover/worldwall/praise/praise_1.png');
  },
  get praise_2() {
    return require('../../../assets/discover/worldwall/praise/praise_2.png');
  },
  get praise_3() {
    return require('../../../assets/discover/worldwall/praise/praise_3.png');
  },
  get praise_4() {
    return require('../../../assets/discover/worldwall/praise/praise_4.png');
  },
  get praise_5() {
    return require('../../../assets/discover/worldwall/praise/praise_5.png');
  },
  get praise_6() {
    return require('../../../assets/discover/worldwall/praise/praise_6.png');
  },
  get praise_7() {
    return require('../../../assets/discover/worldwall/praise/praise_7.png');
  },
  get praise_8() {
    return require('../../../assets/discover/worldwall/praise/praise_8.png');
  },
  get praise_9() {
    return require('../../../assets/discover/worldwall/praise/praise_9.png');
  },
  get praise_x() {
    return require('../../../assets/discover/worldwall/praise/praise_x.png');
  },
  get girl() {
    return require('../../../assets/home/girl.mp4');
  },
  get icon_add() {
    return require('../../../assets/home/icon_add.png');
  },
  get icon_more() {
    return require('../../../assets/home/icon_more.png');
  },
  get icon_pause() {
    return require('../../../assets/home/icon_pause.png');
  },
  get icon_play() {
    return require('../../../assets/home/icon_play.png');
  },
  get err_holder() {
    return require('../../../assets/home/err_holder.jpg');
  },
  get netError() {
    return require('../../../assets/home/netError.png');
  },
  get homeBackArrow() {
    return require('../../../assets/home/homeBackArrow.png');
  },
  get clubIcon() {
    return require('../../../assets/home/clubIcon.png');
  },
  get missionIcon() {
    return require('../../../assets/home/missionIcon.png');
  },
  get user_record() {
    return require('../../../assets/home/user_record.png');
  },
  get homePageHeaderShadow() {
    return require('../../../assets/home/homePageHeaderShadow.png');
  },
  get glamourStarBg() {
    return require('../../../assets/home/glamourStarBg.png');
  },
  get gift_gray() {
    return require('../../../assets/home/gift_gray.png');
  },
  get close_gray() {
    return require('../../../assets/home/close_gray.png');
  },
  get glamour_star_icon() {
    return require('../../../assets/home/glamour_star.png');
  },
  get gift_black() {
    return require('../../../assets/home/gift_black.png');
  },
  get black_mask() {
    return require('../../../assets/home/black_mask.png');
  },
  get select() {
    return require('../../../assets/home/select.png');
  },
  get selected() {
    return require('../../../assets/home/selected.png');
  },
  get fiinishedMissonPlayIcon() {
    return require('../../../assets/home/fiinishedMissonPlayIcon.png');
  },
  get fiinishedMissonlikeIcon() {
    return require('../../../assets/home/likeIcon.png');
  },
  get fiinishedMissonlikedIcon() {
    return require('../../../assets/home/likedIcon.png');
  },
  get finishedMissonUnlikeIcon() {
    return require('../../../assets/home/unlike.png');
  },
  get finishedMissonUnlikeIcon2() {
    return require('../../../assets/home/unlike2.png');
  },
  get finishedMissonUnlikedIcon() {
    return require('../../../assets/home/unlikedIcon.png');
  },
  get fiinishedMissonGraylikeIcon() {
    return require('../../../assets/home/grayLikeIcon.png');
  },
  get finishedMissonGrayUnlikeIcon() {
    return require('../../../assets/home/grayUnlikeIcon.png');
  },
  get homeTabItemBg() {
    return require('../../../assets/home/homeTabItemBg.png');
  },
  get home_header_nearest() {
    return require('../../../assets/home/home_header_nearest.png');
  },
  get home_header_nearest_en() {
    return require('../../../assets/home/home_header_nearest_en.png');
  },
  get home_header_recentActive() {
    return require('../../../assets/home/home_header_recentActive.png');
  },
  get home_header_recentActive_en() {
    return require('../../../assets/home/home_header_recentActive_en.png');
  },
  get home_header_latestMembers() {
    return require('../../../assets/home/home_header_latestMembers.png');
  },
  get home_header_latestMembers_en() {
    return require('../../../assets/home/home_header_latestMembers_en.png');
  },
  get homePageMoreIcon() {
    return require('../../../assets/home/homePageMoreIcon.png');
  },
  get newHomePagePlayIcon() {
    return require('../../../assets/home/newHomePagePlayIcon.png');
  },
  get newGiftIcon() {
    return require('../../../assets/home/newGiftIcon.png');
  },
  get signatureIcon() {
    return require('../../../assets/home/signatureIcon.png');
  },
  get newClubIcon() {
    return require('../../../assets/home/newClubIcon.png');
  },
  get newClubBg() {
    return require('../../../assets/home/newClubBg.png');
  },
  get home_header_underLine() {
    return require('../../../assets/home/home_header_underLine.png');
  },
  get homePageBg_male() {
    return require('../../../assets/home/homePageBg_male.png');
  },
  get homePageBg_male_x() {
    return require('../../../assets/home/homePageBg_male_x.png');
  },
  get homePageBg_female() {
    return require('../../../assets/home/homePageBg_female.png');
  },
  get homePageBg_female_x() {
    return require('../../../assets/home/homePageBg_female_x.png');
  },
  get signatureLeft() {
    return require('../../../assets/home/signatureLeft.png');
  },
  get signatureRight() {
    return require('../../../assets/home/signatureRight.png');
  },
  get activityArrow() {
    return require('../../../assets/home/activityArrow.png');
  },
  get home_chat() {
    return require('../../../assets/home/home_chat.png');
  },
  get worldWallDetailMask() {
    return require('../../../assets/home/worldWallMask.png');
  },
  get worldWallDetailMask_x() {
    return require('../../../assets/home/worldWallMask_x.png');
  },
  get home_header_nearestInactive() {
    return require('../../../assets/home/home_header_nearestInactive.png');
  },
  get home_header_nearestInactive_en() {
    return require('../../../assets/home/home_header_nearestInactive_en.png');
  },
  get home_header_recentInactive() {
    return require('../../../assets/home/home_header_recentInactive.png');
  },
  get home_header_recentInactive_en() {
    return require('../../../assets/home/home_header_recentInactive_en.png');
  },
  get home_header_latestMembersInactive() {
    return require('../../../assets/home/home_header_latestMembersInactive.png');
  },
  get home_header_latestMembersInactive_en() {
    return require('../../../assets/home/home_header_latestMembersInactive_en.png');
  },
  get blackCardBg() {
    return require('../../../assets/home/blackCardBg.png');
  },
  get blackCardSmallBg() {
    return require('../../../assets/home/black_card_small.png');
  },
  get blackCardReclaimBg() {
    return require('../../../assets/home/black_card_reclaim.png');
  },
  get blackCardUsedBg() {
    return require('../../../assets/home/black_card_used.png');
  },
  get icTabZhFortuneActive() {
    return require('../../../assets/home/icTabZhFortuneActive.png');
  },
  get icTabZhFortuneInActive() {
    return require('../../../assets/home/icTabZhFortuneInActive.png');
  },
  get icTabZhGlamourActive() {
    return require('../../../assets/home/icTabZhGlamourActive.png');
  },
  get icTabZhGlamourInActive() {
    return require('../../../assets/home/icTabZhGlamourInActive.png');
  },
  get icTabEnFortuneActive() {
    return require('../../../assets/home/icTabEnFortuneActive.png');
  },
  get icTabEnFortuneInActive() {
    return require('../../../assets/home/icTabEnFortuneInActive.png');
  },
  get icTabEnGlamourActive() {
    return require('../../../assets/home/icTabEnGlamourActive.png');
  },
  get icTabEnGlamourInActive() {
    return require('../../../assets/home/icTabEnGlamourInActive.png');
  },
  get hotTip() {
    return require('../../../assets/i18nAssets/hot-tip.png');
  },
  get hotTipEn() {
    return require('../../../assets/i18nAssets/hot-tip-en.png');
  },
  get packet_open_icon() {
    return require('../../../assets/i18nAssets/packet-open-icon.png');
  },
  get en_packet_open_icon() {
    return require('../../../assets/i18nAssets/en-packet-open-icon.png');
  },
  get no_club_bg() {
    return require('../../../assets/i18nAssets/no-club-bg.png');
  },
  get no_club_bg_en() {
    return require('../../../assets/i18nAssets/no-club-bg-en.png');
  },
  get select_girl_intro() {
    return require('../../../assets/i18nAssets/select-user-guide-bg.png');
  },
  get select_girl_intro_en() {
    return require('../../../assets/i18nAssets/select-user-guide-bg-en.png');
  },
  get select_girl_intro_en_iphonex() {
    return require('../../../assets/i18nAssets/select-user-guide-bg-en-iphonex.png');
  },
  get select_girl_intro_iphonex() {
    return require('../../../assets/i18nAssets/iPhoneXIntro.png');
  },
  get pay_tip() {
    return require('../../../assets/i18nAssets/tip.png');
  },
  get pay_tip_en() {
    return require('../../../assets/i18nAssets/tipen.png');
  },
  get register_zh_font() {
    return require('../../../assets/i18nAssets/font1.png');
  },
  get register_en_font() {
    return require('../../../assets/i18nAssets/en_font.png');
  },
  get invite_intro() {
    return require('../../../assets/i18nAssets/invite-intro.png');
  },
  get invite_intro_en() {
    return require('../../../assets/i18nAssets/invite-intro-en.png');
  },
  get video_call_default_bg() {
    return require('../../../assets/i18nAssets/default.png');
  },
  get video_call_default_en_bg() {
    return require('../../../assets/i18nAssets/default-en.png');
  },
  get video_call_default_min_en_bg() {
    return require('../../../assets/i18nAssets/default-min-en.png');
  },
  get vipCodeTitle() {
    return require('../../../assets/i18nAssets/vipCodeTitle.png');
  },
  get vipCodeTitleEn() {
    return require('../../../assets/i18nAssets/vipCodeTitleEn.png');
  },
  get glamourStarZh() {
    return require('../../../assets/i18nAssets/glamour_star_zh.png');
  },
  get glamourStarEn() {
    return require('../../../assets/i18nAssets/glamour_star_en.png');
  },
  get left_day_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-day-left.png');
  },
  get left_day_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-day-left.png');
  },
  get right_day_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-day-right.png');
  },
  get right_day_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-day-right.png');
  },
  get left_gold_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-gold-left.png');
  },
  get left_gold_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-gold-left.png');
  },
  get right_gold_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-gold-right.png');
  },
  get right_gold_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-gold-right.png');
  },
  get left_reward_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-reward-left.png');
  },
  get left_reward_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-reward-left.png');
  },
  get right_reward_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-reward-right.png');
  },
  get right_reward_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-reward-right.png');
  },
  get left_task_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-task-left.png');
  },
  get left_task_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-task-left.png');
  },
  get right_task_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-task-right.png');
  },
  get right_task_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-task-right.png');
  },
  get left_world_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-world-left.png');
  },
  get left_world_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-world-left.png');
  },
  get right_world_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-world-right.png');
  },
  get right_world_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-world-right.png');
  },
  get left_party_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-party-left.png');
  },
  get left_party_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-party-left.png');
  },
  get right_party_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-party-right.png');
  },
  get right_party_packet_en() {
    return require('../../../assets/i18nAssets/packet/en-packet-party-right.png');
  },
  get packet_1() {
    return require('../../../assets/i18nAssets/packet/packet-1.png');
  },
  get packet_2() {
    return require('../../../assets/i18nAssets/packet/packet-2.png');
  },
  get packet_3() {
    return require('../../../assets/i18nAssets/packet/packet-3.png');
  },
  get packet_4() {
    return require('../../../assets/i18nAssets/packet/packet-4.png');
  },
  get packet_5() {
    return require('../../../assets/i18nAssets/packet/packet-5.png');
  },
  get packet_6() {
    return require('../../../assets/i18nAssets/packet/packet-6.png');
  },
  get packet_7() {
    return require('../../../assets/i18nAssets/packet/packet-7.png');
  },
  get packet_1_en() {
    return require('../../../assets/i18nAssets/packet/packet-1-en.png');
  },
  get packet_2_en() {
    return require('../../../assets/i18nAssets/packet/packet-2-en.png');
  },
  get packet_3_en() {
    return require('../../../assets/i18nAssets/packet/packet-3-en.png');
  },
  get packet_4_en() {
    return require('../../../assets/i18nAssets/packet/packet-4-en.png');
  },
  get packet_6_en() {
    return require('../../../assets/i18nAssets/packet/packet-6-en.png');
  },
  get left_blank_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-blank-left.png');
  },
  get right_blank_packet_zh() {
    return require('../../../assets/i18nAssets/packet/packet-blank-right.png');
  },
  get redPacket() {
    return require('../../../assets/i18nAssets/packet/redPacket.png');
  },
  get about_corvida() {
    return require('../../../assets/imgs/png/about_corvida.png');
  },
  get wx_friend() {
    return require('../../../assets/imgs/png/wx_friend.png');
  },
  get wx_friend_group() {
    return require('../../../assets/imgs/png/wx_friend_group.png');
  },
  get systemAvatar() {
    return require('../../../assets/imgs/png/systemAvatar.png');
  },
  get wx_friend1() {
    return require('../../../assets/imgs/png/wx_friend1.png');
  },
  get wx_friend_group1() {
    return require('../../../assets/imgs/png/wx_friend_group1.png');
  },
  get download() {
    return require('../../../assets/imgs/png/download.png');
  },
  get rose() {
    return require('../../../assets/imgs/png/rose.png');
  },
  get leftQuote() {
    return require('../../../assets/packet/leftQuote.png');
  },
  get rightQuote() {
    return require('../../../assets/packet/rightQuote.png');
  },
  get newRedPacket() {
    return require('../../../assets/packet/newPacket.png');
  },
  get redPacketOpen() {
    return require('../../../assets/packet/redPacketOpen.png');
  },
  get selected_icon() {
    return require('../../../assets/pay/paySelected.png');
  },
  get unselected_icon() {
    return require('../../../assets/pay/payUnselected.png');
  },
  get _alipayIcon() {
    return require('../../../assets/pay/alipayIcon.png');
  },
  get _wechatIcon() {
    return require('../../../assets/pay/wechatIcon.png');
  },
  get _allpayIcon() {
    return require('../../../assets/pay/allpay.png');
  },
  get goldLocationIcon() {
    return require('../../../assets/permissions/goldLocation.png');
  },
  get goldMicIcon() {
    return require('../../../assets/permissions/goldMic.png');
  },
  get goldPicIcon() {
    return require('../../../assets/permissions/goldPic.png');
  },
  get goldCamIcon() {
    return require('../../../assets/permissions/goldCam.png');
  },
  get iphoneLocation() {
    return require('../../../assets/permissions/iphoneLocation.png');
  },
  get cancelIcon() {
    return require('../../../assets/permissions/cancel.png');
  },
  get profile_man() {
    return require('../../../assets/profile/profile-man-icon.png');
  },
  get profile_gift() {
    return require('../../../assets/profile/profile-gift-icon.png');
  },
  get profile_ring() {
    return require('../../../assets/profile/profile-ring-icon.png');
  },
  get profile_invite() {
    return require('../../../assets/profile/profile-invite-icon.png');
  },
  get profile_set() {
    return require('../../../assets/profile/profile-set-icon.png');
  },
  get profile_support() {
    return require('../../../assets/profile/profile-support-icon.png');
  },
  get profile_tip() {
    return require('../../../assets/profile/icon-tip.png');
  },
  get profile_add_img() {
    return require('../../../assets/profile/add-img.png');
  },
  get pass() {
    return require('../../../assets/profile/pass.png');
  },
  get nopass() {
    return require('../../../assets/profile/nopass.png');
  },
  get withdraw_mark() {
    return require('../../../assets/profile/withdraw_mark.png');
  },
  get withdraw_item_bg() {
    return require('../../../assets/profile/withdraw_item_bg.png');
  },
  get withdraw_tri() {
    return require('../../../assets/profile/tri.png');
  },
  get _videoReload() {
    return require('../../../assets/profile/videoReload.png');
  },
  get invite_query() {
    return require('../../../assets/profile/query.png');
  },
  get invite_wechat() {
    return require('../../../assets/profile/wechat.png');
  },
  get invite_cheers() {
    return require('../../../assets/profile/cheers.png');
  },
  get invite_diamondReword() {
    return require('../../../assets/profile/diamondReword.png');
  },
  get invite_invitedFriend() {
    return require('../../../assets/profile/invitedFriend.png');
  },
  get languageSelect() {
    return require('../../../assets/profile/language-selected.png');
  },
  get notificationIcon() {
    return require('../../../assets/profile/notificationIcon.png');
  },
  get updateSuperClub() {
    return require('../../../assets/profile/updateSuperClub.png');
  },
  get privteModeIcon() {
    return require('../../../assets/profile/privteModeIcon.png');
  },
  get privilegeTruthOrDare() {
    return require('../../../assets/profile/rank-privilege/truth-or-dare.png');
  },
  get privilegeWorldGame() {
    return require('../../../assets/profile/rank-privilege/world-game.png');
  },
  get privilegeVideoCall() {
    return require('../../../assets/profile/rank-privilege/video-call.png');
  },
  get privilegeHideSelf() {
    return require('../../../assets/profile/rank-privilege/hide-self.png');
  },
  get privilegePartyAnonymou() {
    return require('../../../assets/profile/rank-privilege/party-anonymou.png');
  },
  get privilegeHideAddress() {
    return require('../../../assets/profile/rank-privilege/hide-address.png');
  },
  get privilegeVipBubble() {
    return require('../../../assets/profile/rank-privilege/vipBubble.png');
  },
  get answer_call_icon() {
    return require('../../../assets/video-call/answer_call_icon.png');
  },
  get cancel_call_icon() {
    return require('../../../assets/video-call/cancel_call_icon.png');
  },
  get chat_video_call_left_icon() {
    return require('../../../assets/video-call/chat_video_call_left_icon.png');
  },
  get chat_video_call_right_icon() {
    return require('../../../assets/video-call/chat_video_call_right_icon.png');
  },
  get close_camera_icon() {
    return require('../../../assets/video-call/close_camera_icon.png');
  },
  get open_camera_icon() {
    return require('../../../assets/video-call/open_camera_icon.png');
  },
  get mute_active_icon() {
    return require('../../../assets/video-call/mute_active_icon.png');
  },
  get mute_inactive_icon() {
    return require('../../../assets/video-call/mute_inactive_icon.png');
  },
  get send_gift_icon() {
    return require('../../../assets/video-call/send_gift_icon.png');
  },
  get turn_camera_active_icon() {
    return require('../../../assets/video-call/turn_camera_active_icon.png');
  },
  get turn_camera_inactive_icon() {
    return require('../../../assets/video-call/turn_camera_inactive_icon.png');
  },
  get turn_camera_disable_icon() {
    return require('../../../assets/video-call/turn_camera_disable_icon.png');
  },
  get zoom_out_icon() {
    return require('../../../assets/video-call/zoom_out_icon.png');
  },
  get video_call_special_gift_gif() {
    return require('../../../assets/video-call/special-gift.gif');
  },
  get privacyTrue() {
    return require('../../../assets/video-call/privacyTrue.png');
  },
  get privacyFalse() {
    return require('../../../assets/video-call/privacyFalse.png');
  },
  get choose_girl_card_unlike() {
    return require('../../../assets/register/choose_girl_card_unlike.png');
  },
  get choose_girl_card_like() {
    return require('../../../assets/register/choose_girl_card_like.png');
  },
  get sliver_card_bg() {
    return require('../../../assets/register/silverCardBg.png');
  },
  get gold_card_bg() {
    return require('../../../assets/register/gold_card_bg.png');
  },
  get black_card_bg() {
    return require('../../../assets/register/black_card_bg.png');
  },
  get card_video_play() {
    return require('../../../assets/register/card_video_play.png');
  },
  get card_video_pause() {
    return require('../../../assets/register/card_video_pause.png');
  },
  get no_more_user() {
    return require('../../../assets/register/no_more_user.png');
  },
  get network_error() {
    return require('../../../assets/register/network_error.png');
  },
  get audit_rejected() {
    return require('../../../assets/register/audit_rejected.png');
  },
  get quick_wait() {
    return require('../../../assets/register/quick_wait.png');
  },
  get photo_round() {
    return require('../../../assets/register/photo_round.png');
  },
  get arrow_right_grey_icon() {
    return require('../../../assets/register/right.png');
  },
  get boy_video() {
    return require('../../../assets/register/boy.mp4');
  },
  get register_genderbg() {
    return require('../../../assets/register/genderbg.png');
  },
  get register_man_hover() {
    return require('../../../assets/register/man_hover.png');
  },
  get register_female_hover() {
    return require('../../../assets/register/female_hover.png');
  },
  get register_people() {
    return require('../../../assets/register/people.png');
  },
  get register_bg2() {
    return require('../../../assets/register/bg2.jpg');
  },
  get register_success() {
    return require('../../../assets/register/success.png');
  },
  get register_gift() {
    return require('../../../assets/register/gift.png');
  },
  get register_beautiful() {
    return require('../../../assets/register/beautiful.png');
  },
  get register_close() {
    return require('../../../assets/register/close.png');
  },
  get register_Slice() {
    return require('../../../assets/register/Slice.png');
  },
  get activateBlackCard() {
    return require('../../../assets/register/activateBlackCard.png');
  },
  get activateGoldCard() {
    return require('../../../assets/register/activateGoldCard.png');
  },
  get activateSilverCard() {
    return require('../../../assets/register/activateSilverCard.png');
  },
  get vipCodeBg() {
    return require('../../../assets/register/vipCodeBg.png');
  },
  get blackCardD() {
    return require('../../../assets/register/blackCardD.png');
  },
  get goldCardD() {
    return require('../../../assets/register/goldCardD.png');
  },
  get silverCardD() {
    return require('../../../assets/register/silverCardD.png');
  },
  get goldPackage() {
    return require('../../../assets/register/goldPackage.png');
  },
  get serviceBoat() {
    return require('../../../assets/register/serviceBoat.png');
  },
  get serviceDisney() {
    return require('../../../assets/register/serviceDisney.png');
  },
  get serviceFish() {
    return require('../../../assets/register/serviceFish.png');
  },
  get serviceManager() {
    return require('../../../assets/register/serviceManager.png');
  },
  get serviceVipRoom() {
    return require('../../../assets/register/serviceVipRoom.png');
  },
  get serviceWineShop() {
    return require('../../../assets/register/serviceWineShop.png');
  },
  get serviceOnceBoat() {
    return require('../../../assets/register/serviceOnceBoat.png');
  },
  get serviceOneFish() {
    return require('../../../assets/register/serviceOneFish.png');
  },
  get serviceTwoDisney() {
    return require('../../../assets/register/serviceTwoDisney.png');
  },
  get blackShare() {
    return require('../../../assets/register/blackShare.png');
  },
  get goldShare() {
    return require('../../../assets/register/goldShare.png');
  },
  get silverShare() {
    return require('../../../assets/register/silverShare.png');
  },
  get ic_authority() {
    return require('../../../assets/register/ic_authority.png');
  },
  get ic_mysterious() {
    return require('../../../assets/register/ic_mysterious.png');
  },
  get ic_restaurant() {
    return require('../../../assets/register/ic_restaurant.png');
  },
  get ic_ticket() {
    return require('../../../assets/register/ic_ticket.png');
  },
  get ic_trip() {
    return require('../../../assets/register/ic_trip.png');
  },
  get ic_WineShop() {
    return require('../../../assets/register/ic_WineShop.png');
  },
  get hotBg() {
    return require('../../../assets/signIn/download-background.jpg');
  },
  get hotLineBlack() {
    return require('../../../assets/signIn/black-update-line-icon.png');
  },
  get hotLineYellow() {
    return require('../../../assets/signIn/yellow-line-update-icon.png');
  },
  get bg_video() {
    return require('../../../assets/signIn/background.mp4');
  },
  get login_title() {
    return require('../../../assets/signIn/login_title.png');
  },
  get mobileClose() {
    return require('../../../assets/signIn/moblie_close.png');
  },
  get home_active() {
    return require('../../../assets/tabs/home_active.png');
  },
  get home_inactive() {
    return require('../../../assets/tabs/home.png');
  },
  get chat_active() {
    return require('../../../assets/tabs/chat_active.png');
  },
  get chat_inactive() {
    return require('../../../assets/tabs/chat.png');
  },
  get club_active() {
    return require('../../../assets/tabs/club_active.png');
  },
  get club_inactive() {
    return require('../../../assets/tabs/club.png');
  },
  get discover_active() {
    return require('../../../assets/tabs/discover_active.png');
  },
  get discover_inactive() {
    return require('../../../assets/tabs/discover.png');
  },
  get profile_active() {
    return require('../../../assets/tabs/profile_active.png');
  },
  get profile_inactive() {
    return require('../../../assets/tabs/profile.png');
  },
  get animatedHome() {
    return require('../../../assets/tabs/animated/home.png');
  },
  get animatedChat() {
    return require('../../../assets/tabs/animated/chat.png');
  },
  get animatedDiscover() {
    return require('../../../assets/tabs/animated/discover.png');
  },
  get animatedProfile() {
    return require('../../../assets/tabs/animated/profile.png');
  },
  get animatedDiscoverInner() {
    return require('../../../assets/tabs/animated/discover-inner.png');
  },
  get animatedDiscoverInnerActive() {
    return require('../../../assets/tabs/animated/discover-inner-active.png');
  },
  get my_club_bg() {
    return require('../../../assets/club/myclub-bg.png');
  },
  get add_gold_icon() {
    return require('../../../assets/club/add-yellow-icon.png');
  },
  get gold_king() {
    return require('../../../assets/discover/KingCrown.png');
  },
  get listShadow80() {
    return require('../../../assets/discover/rankList80shadow.png');
  },
  get worldwall_video_play_white_icon() {
    return require('../../../assets/discover/worldwall/icon-worldwall-video-play-white.png');
  },
  get icon_chat_white() {
    return require('../../../assets/discover/worldwall/icon-worldwall-chat-white.png');
  },
  get girl_video() {
    return require('../../../assets/home/girl.mp4');
  },
  get packet_5_en() {
    return require('../../../assets/i18nAssets/packet/packet-4-en.png');
  },
  get left_blank_packet_en() {
    return require('../../../assets/i18nAssets/packet/packet-blank-left.png');
  },
  get right_blank_packet_en() {
    return require('../../../assets/i18nAssets/packet/packet-blank-right.png');
  },
};

/** The pictures that differ by language: both tables have the same keys. */
const zh = {
  get hotTip() {
    return require('../../../assets/i18nAssets/hot-tip.png');
  },
  get packet_open_icon() {
    return require('../../../assets/i18nAssets/packet-open-icon.png');
  },
  get no_club_bg() {
    return require('../../../assets/i18nAssets/no-club-bg.png');
  },
  get select_girl_intro() {
    return require('../../../assets/i18nAssets/select-user-guide-bg.png');
  },
  get select_girl_intro_iphonex() {
    return require('../../../assets/i18nAssets/iPhoneXIntro.png');
  },
  get pay_tip() {
    return require('../../../assets/i18nAssets/tip.png');
  },
  get register_font() {
    return require('../../../assets/i18nAssets/font1.png');
  },
  get invite_intro() {
    return require('../../../assets/i18nAssets/invite-intro.png');
  },
  get video_call_default_bg() {
    return require('../../../assets/i18nAssets/default.png');
  },
  get video_call_default_min_bg() {
    return require('../../../assets/i18nAssets/default.png');
  },
  get vipCodeTitle() {
    return require('../../../assets/i18nAssets/vipCodeTitle.png');
  },
  get glamourStar() {
    return require('../../../assets/i18nAssets/glamour_star_zh.png');
  },
  get left_blank_packet() {
    return require('../../../assets/i18nAssets/packet/packet-blank-left.png');
  },
  get right_blank_packet() {
    return require('../../../assets/i18nAssets/packet/packet-blank-right.png');
  },
  get redPacket() {
    return require('../../../assets/i18nAssets/packet/redPacket.png');
  },
  get truthCard() {
    return require('../../../assets/i18nAssets/truth-card-zh.png');
  },
  get adventureCard() {
    return require('../../../assets/i18nAssets/adventure-card-zh.png');
  },
  get clubBanker() {
    return require('../../../assets/i18nAssets/clubBanker.png');
  },
  get clubAdministrater() {
    return require('../../../assets/i18nAssets/clubAdministrater.png');
  },
  get rank_top_desc() {
    return require('../../../assets/i18nAssets/rank-top-desc.png');
  },
  get fortune_bottom_desc() {
    return require('../../../assets/i18nAssets/fortune-bottom-desc.png');
  },
  get glamour_bottom_desc() {
    return require('../../../assets/i18nAssets/glamour-bottom-desc.png');
  },
  get diamond_ani_bg() {
    return require('../../../assets/i18nAssets/diamond-ani-bg.png');
  },
  get updateClubBg() {
    return require('../../../assets/club/super_club_bg_short_zh.jpg');
  },
  get updateClubLongBg() {
    return require('../../../assets/club/super_club_bg_long_zh.jpg');
  },
  get superClubPrivilege() {
    return require('../../../assets/club/super_club_privilege_zh.png');
  },
  get authLocationVideo() {
    return require('../../../assets/permissions/mp4/zh/authLocation.mp4');
  },
  get goToSetForLocationVideo() {
    return require('../../../assets/permissions/mp4/zh/goToSetForLocation.mp4');
  },
  get goToSetForNotificationVideo() {
    return require('../../../assets/permissions/mp4/zh/goToSetForNotification.mp4');
  },
  get buyCardTip1() {
    return require('../../../assets/i18nAssets/buyCardTip1zh.png');
  },
  get buyCardTip2() {
    return require('../../../assets/i18nAssets/buyCardTip2zh.png');
  },
  get remind_icon() {
    return require('../../../assets/i18nAssets/remind-icon.png');
  },
  get adventure_title() {
    return require('../../../assets/i18nAssets/adventure-title.png');
  },
  get adventure_linear_1() {
    return require('../../../assets/i18nAssets/adventure-light/linear-001.png');
  },
  get adventure_linear_2() {
    return require('../../../assets/i18nAssets/adventure-light/linear-002.png');
  },
  get adventure_linear_3() {
    return require('../../../assets/i18nAssets/adventure-light/linear-003.png');
  },
  get adventure_linear_4() {
    return require('../../../assets/i18nAssets/adventure-light/linear-004.png');
  },
  get adventure_linear_5() {
    return require('../../../assets/i18nAssets/adventure-light/linear-005.png');
  },
  get adventure_linear_6() {
    return require('../../../assets/i18nAssets/adventure-light/linear-006.png');
  },
  get adventure_linear_7() {
    return require('../../../assets/i18nAssets/adventure-light/linear-007.png');
  },
  get adventure_linear_8() {
    return require('../../../assets/i18nAssets/adventure-light/linear-008.png');
  },
  get adventure_linear_9() {
    return require('../../../assets/i18nAssets/adventure-light/linear-009.png');
  },
  get adventure_linear_10() {
    return require('../../../assets/i18nAssets/adventure-light/linear-010.png');
  },
  get adventure_linear_11() {
    return require('../../../assets/i18nAssets/adventure-light/linear-011.png');
  },
  get adventure_linear_12() {
    return require('../../../assets/i18nAssets/adventure-light/linear-012.png');
  },
  get adventure_linear_13() {
    return require('../../../assets/i18nAssets/adventure-light/linear-013.png');
  },
  get adventure_linear_14() {
    return require('../../../assets/i18nAssets/adventure-light/linear-014.png');
  },
  get adventure_linear_15() {
    return require('../../../assets/i18nAssets/adventure-light/linear-015.png');
  },
  get adventure_linear_16() {
    return require('../../../assets/i18nAssets/adventure-light/linear-016.png');
  },
  get adventure_linear_17() {
    return require('../../../assets/i18nAssets/adventure-light/linear-017.png');
  },
  get adventure_linear_18() {
    return require('../../../assets/i18nAssets/adventure-light/linear-018.png');
  },
  get adventure_linear_19() {
    return require('../../../assets/i18nAssets/adventure-light/linear-019.png');
  },
  get adventure_linear_20() {
    return require('../../../assets/i18nAssets/adventure-light/linear-020.png');
  },
  get wallNewLabel() {
    return require('../../../assets/discover/worldwall/wallNewLabel.png');
  },
  get wxFriend() {
    return require('../../../assets/i18nAssets/wxFriendZh.png');
  },
  get hideTag() {
    return require('../../../assets/i18nAssets/hideTagZh.png');
  },
};
const en: typeof zh = {
  get hotTip() {
    return require('../../../assets/i18nAssets/hot-tip-en.png');
  },
  get packet_open_icon() {
    return require('../../../assets/i18nAssets/en-packet-open-icon.png');
  },
  get no_club_bg() {
    return require('../../../assets/i18nAssets/no-club-bg-en.png');
  },
  get select_girl_intro() {
    return require('../../../assets/i18nAssets/select-user-guide-bg-en.png');
  },
  get select_girl_intro_iphonex() {
    return require('../../../assets/i18nAssets/select-user-guide-bg-en-iphonex.png');
  },
  get pay_tip() {
    return require('../../../assets/i18nAssets/tipen.png');
  },
  get register_font() {
    return require('../../../assets/i18nAssets/en_font.png');
  },
  get invite_intro() {
    return require('../../../assets/i18nAssets/invite-intro-en.png');
  },
  get video_call_default_bg() {
    return require('../../../assets/i18nAssets/default-en.png');
  },
  get video_call_default_min_bg() {
    return require('../../../assets/i18nAssets/default-min-en.png');
  },
  get vipCodeTitle() {
    return require('../../../assets/i18nAssets/vipCodeTitleEn.png');
  },
  get glamourStar() {
    return require('../../../assets/i18nAssets/glamour_star_en.png');
  },
  get left_blank_packet() {
    return require('../../../assets/i18nAssets/packet/packet-blank-left.png');
  },
  get right_blank_packet() {
    return require('../../../assets/i18nAssets/packet/packet-blank-right.png');
  },
  get redPacket() {
    return require('../../../assets/i18nAssets/packet/redPacket.png');
  },
  get truthCard() {
    return require('../../../assets/i18nAssets/truth-card-en.png');
  },
  get adventureCard() {
    return require('../../../assets/i18nAssets/adventure-card-en.png');
  },
  get clubBanker() {
    return require('../../../assets/i18nAssets/clubBanker-en.png');
  },
  get clubAdministrater() {
    return require('../../../assets/i18nAssets/clubAdministrater-en.png');
  },
  get rank_top_desc() {
    return require('../../../assets/i18nAssets/rank-top-desc-en.png');
  },
  get fortune_bottom_desc() {
    return require('../../../assets/i18nAssets/fortune-bottom-desc-en.png');
  },
  get glamour_bottom_desc() {
    return require('../../../assets/i18nAssets/glamour-bottom-desc-en.png');
  },
  get diamond_ani_bg() {
    return require('../../../assets/i18nAssets/diamond-ani-bg-en.png');
  },
  get updateClubBg() {
    return require('../../../assets/club/super_club_bg_short_en.jpg');
  },
  get updateClubLongBg() {
    return require('../../../assets/club/super_club_bg_long_en.jpg');
  },
  get superClubPrivilege() {
    return require('../../../assets/club/super_club_privilege_en.png');
  },
  get authLocationVideo() {
    return require('../../../assets/permissions/mp4/en/authLocation.mp4');
  },
  get goToSetForLocationVideo() {
    return require('../../../assets/permissions/mp4/en/goToSetForLocation.mp4');
  },
  get goToSetForNotificationVideo() {
    return require('../../../assets/permissions/mp4/en/goToSetForNotification.mp4');
  },
  get buyCardTip1() {
    return require('../../../assets/i18nAssets/buyCardTip1en.png');
  },
  get buyCardTip2() {
    return require('../../../assets/i18nAssets/buyCardTip2en.png');
  },
  get remind_icon() {
    return require('../../../assets/i18nAssets/remind-icon-en.png');
  },
  get adventure_title() {
    return require('../../../assets/i18nAssets/adventure-title-en.png');
  },
  get adventure_linear_1() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-001.png');
  },
  get adventure_linear_2() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-002.png');
  },
  get adventure_linear_3() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-003.png');
  },
  get adventure_linear_4() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-004.png');
  },
  get adventure_linear_5() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-005.png');
  },
  get adventure_linear_6() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-006.png');
  },
  get adventure_linear_7() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-007.png');
  },
  get adventure_linear_8() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-008.png');
  },
  get adventure_linear_9() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-009.png');
  },
  get adventure_linear_10() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-010.png');
  },
  get adventure_linear_11() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-011.png');
  },
  get adventure_linear_12() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-012.png');
  },
  get adventure_linear_13() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-013.png');
  },
  get adventure_linear_14() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-014.png');
  },
  get adventure_linear_15() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-015.png');
  },
  get adventure_linear_16() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-016.png');
  },
  get adventure_linear_17() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-017.png');
  },
  get adventure_linear_18() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-018.png');
  },
  get adventure_linear_19() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-019.png');
  },
  get adventure_linear_20() {
    return require('../../../assets/i18nAssets/adventure-light-en/linear-020.png');
  },
  get wallNewLabel() {
    return require('../../../assets/discover/worldwall/wallNewLabelEn.png');
  },
  get wxFriend() {
    return require('../../../assets/i18nAssets/wxFriendEn.png');
  },
  get hideTag() {
    return require('../../../assets/i18nAssets/hideTagEn.png');
  },
};
export const i18nAssets = { zh, en };
