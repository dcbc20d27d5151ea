/**
 * Which kind of value each field of the service's responses and events holds. TypeScript can't check that at
 * runtime: `withValidFields` does, and removes every field of another kind before anything is stored or
 * rendered. A test compares this list with the types.
 */
export const fields = {
  /** A string; a number is converted. */
  text: [
    'add_time address alipay_account annual_income answer1 answer2 apiServerTime apply_content',
    'area_code asset assistant_id avatar big_pic_url birthday button bwh ch_title channel city',
    'club_id club_name context coupon_config_id date description drinking education en_title en_url',
    'error_message evaluate file_id file_url frontURL game_name group head_pic_url image interest',
    'introduction invitation_code invitationavatar invitationname language location location_uid memo',
    'message_id mobile moment_id name name_en name_en_complex nickname note_detail notice offline_at',
    'order_no pay_url pet_name pet_type position profession quantifiers quantifiers_title reason',
    'rejected_reason remarks school sender_id share_url signature small_pic_url smoking tags task_des',
    'thumb thumb_file_url thumbnail thumbnail_id thumbnail_signature thumbnail_url title token trade',
    'true_name uid url video video_url web_share_page_url web_share_thumb_url wechat win_string words',
    'zh_url zodiac img preview_time reward_time',
  ],
  /** A number; a numeric string is converted. */
  number: [
    'account acquisition addition airline_ticket_flag amount apply_num appoint_time avatar_type',
    'base_withdraw_rate be_present_flag black_card_diamond_receive black_card_money_cost',
    'change_club_name_diamond change_num check_flag check_status club1_min_vip_grade',
    'club2_min_vip_grade club3_min_vip_grade club_ad_game_praise_diamond',
    'club_open_private_mode_vip club_task_praise_diamond collected_num comments_num',
    'competition_like_prices complation_status complete_num completed config_total content_type',
    'created_time credit credit_decrease credit_withdraw_rate_decrease currency',
    'current_user_packet_money current_user_packet_status day default_card default_reserve_num',
    'default_time diamond diamond_change diamond_reward diamonds diamondsmoney done_num duration',
    'end_at file_height file_num file_width flag flag_address flag_anonymous flag_assistant',
    'flag_banned flag_chat flag_check flag_disturb flag_freeze flag_identity flag_invisible',
    'flag_last flag_mask flag_moment_diamond flag_new flag_no_disturb flag_online flag_password',
    'flag_privacy flag_quick flag_snow flag_super_club flag_super_club_video flag_task flag_top',
    'flag_tourist_expire flag_tourist_new flag_update flag_video friend_flag friends_number',
    'game_draw_percentage game_money gender gender_limit gift_diamond gift_level gift_ticket',
    'glamour gold_card_diamond_receive gold_card_money_cost grade hare_fees has_receive_num',
    'hasdiamonds height hide_user_address_vip hotel_flag income information_flag intimacy',
    'introduce_status isKickout is_collect is_free_game is_long_no is_match is_off is_start',
    'join_num join_status join_time launch_game_vip_restrict launch_questionnaire_vip_restrict',
    'like_flag like_num like_people_num liked_user_num mask_diamond_receive mask_diamond_receive2',
    'mask_flag mask_money_cost mask_money_cost2 max max_like_num max_vip max_withdraw_ratio',
    'member_num membership_flag moment_status money my_submit_status num number one',
    'open_multiple_club_diamond over_time packet_amount packet_flag packet_money packet_num',
    'packet_status packet_ticket party_anonymous_vip poolchange pos prize punish_num',
    'quick_diamond_receive quick_money_cost ranking real_addition receive_at receive_money',
    'receive_num receive_packet_money receive_ticket recharge_diamond_receive recharge_rmb_cost',
    'recquantity register_step_2 remain_diamond remain_ticket remain_time remaining_diamonds',
    'reserve_num reserve_time rest_time reward reward_currency rewards send_time_id shot',
    'signin_flag silver_card_diamond_receive silver_card_money_cost sort stature status step',
    'submit_limit surplus_time surplus_total switch task_ignore_flag task_status task_type three',
    'thumbs_status thumbsnum ticket ticket_hotel_flag today_submit total total_money total_num',
    'total_packet_money total_receive_money total_reward total_rewards total_send total_ticket',
    'total_withdraw_rate total_withdraw_ticket two type unReadApplyNum unread_num',
    'update_nickname_diamond_cost upgrade_super_club_vip user_invisible_vip_restrict',
    'user_like_num user_num user_submit_flag userdiamonds vip vip_bubble_vip vip_grade weight',
    'width withdraw_money withdraw_rate withdraw_total world_moment_like_prices',
    'world_moment_prices world_packet_max_num world_packet_overtime worldchat_diamond_cost_1',
    'worldchat_diamond_cost_8 wx_register',
  ],
  /** A number, a boolean or a string: it varies between operations. */
  plain: [
    'age biggest choice_question_id created_at expiry_time game_id gift_packet_id gift_record_id',
    'id introduce_id inviter_id isNew is_buy is_coupon is_new packet_id paid_money pid',
    'questionnaire_id subject_id submit_id under_check unpaid_money value',
  ],
  record: [
    'Award adventure_game betsrecord certify_video charge club competition credit_info file gift handicap',
    'he info informed_user invite_info like_ranking me my_ranking packet party prize_config progress',
    'reject_user task theme user_info userinfo',
  ],
  /** An array of objects; other items are removed. */
  rows: [
    'answer collected_list comments coupon fail_clubs fail_users file_list files found_list fuxing',
    'gifts items join_list likes members photos register_steps sports users_new',
  ],
  /** An array of objects, numbers or strings. */
  list: ['list picture_member_user visited_country'],
  /** The kind varies between operations: check it before use. */
  any: [
    'assistant avatar_frame banner content data lifestyle nexttask owner privilege result send_time sender',
    'subject time user user_id',
  ],
} as const;
