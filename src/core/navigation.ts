/** Ways to reset the navigation: each closes all open pages and shows a tab, or certain pages above a tab. */
export enum NavigationType {
  Home = 'Home',
  Message = 'Message',
  /** The route name of the Messages tab. */
  Messages = 'Messages',
  Club = 'Club',
  Discover = 'Discover',
  Profile = 'Profile',
  AndroidBack = 'androidBack',
  PopToTop = 'popToTop',
  ChatMain = 'ChatMain',
  FriendRequestListScreen = 'FriendRequestListScreen',
  PartyChat = 'PartyChat',
  HomePage = 'HomePage',
  HomePageAndMyTaskScreen = 'HomePageAndMyTaskScreen',
  WorldChat = 'WorldChat',
  WorldQuestionResultScreen = 'WorldQuestionResultScreen',
  ClubmessageScreen = 'ClubmessageScreen',
  ClubMainScreen = 'ClubMainScreen',
  FirstCompleteClubSecretarySet = 'FirstCompleteClubSecretarySet',
  RankTab = 'RankTabs',
  DiscoverAndActivityDetailScreen = 'DiscoverAndActivityDetailScreen',
  PartyDetailScreen = 'PartyDetailScreen',
  PartyTabScreen = 'PartyTabScreen',
  EditProfileScreen = 'EditProfileScreen',
  NotificationListScreen = 'NotificationListScreen',
  InviteRecordScreen = 'InviteRecordScreen',
  InvitePrize = 'InvitePrize',
  GetAlipayScreen = 'GetAlipayScreen',
  UserIdentifyScreen = 'UserIdentifyScreen',
  MyPacketListScreen = 'MyPacketListScreen',
  InviterDetailScreen = 'InviterDetailScreen',
  AnimalsGameDailyScreen = 'AnimalsGameDailyScreen',
}

export const mainTabs = ['Home', 'Messages', 'Club', 'Discover', 'Profile'] as const;
export type MainTab = (typeof mainTabs)[number];

/** The first page of each navigation stack. Only one stack is on screen at a time. */
export const firstPages = {
  ForceUpdateStack: 'ForceUpdate',
  LiveUpdateStack: 'LiveUpdate',
  App: 'Root',
  Auth: 'SignIn',
  Register: 'ChooseSex',
  ChangeLogStack: 'ChangeLog',
  UnifiedAuth: 'UnifiedAuth',
} as const;
export type Stack = keyof typeof firstPages;
export const everyStack = Object.keys(firstPages) as Stack[];

/** On which side of a tab another one lies in the tab bar; `Current` if both are the same. */
export enum MainTabRootFromType {
  Current = 'Current',
  Left = 'Left',
  Right = 'Right',
}
