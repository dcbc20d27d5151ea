import type { Pages } from '../routes';

export default {
  SetInfoScreen: { load: () => import('./SetInfoScreen') },
  ResetPasswordScreen: { load: () => import('./ResetPasswordScreen') },
  SwitchLanguageScreen: { load: () => import('./SwitchLanguageScreen') },
  AboutCorvidaScreen: { load: () => import('./AboutCorvidaScreen') },
  AccountSettingScreen: { load: () => import('./AccountSettingScreen') },

  // Before the door and behind it they are the same pages.
  Agree: { load: () => import('./legal/AgreeScreen') },
  AgreeScreen: { load: () => import('./legal/AgreeScreen') },
  AgreeEn: { load: () => import('./legal/AgreeEnScreen') },
  AgreeEnScreen: { load: () => import('./legal/AgreeEnScreen') },
  Privacy: { load: () => import('./legal/PrivacyScreen') },
  PrivacyScreen: { load: () => import('./legal/PrivacyScreen') },
  PrivacyEn: { load: () => import('./legal/PrivacyENScreen') },
  PrivacyENScreen: { load: () => import('./legal/PrivacyENScreen') },
  Protocol: { load: () => import('./legal/Protocol') },
  WithdrawAgreementScreen: { load: () => import('./legal/WithdrawAgreementScreen') },
} satisfies Pages;
