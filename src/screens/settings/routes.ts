import type { Pages } from '../routes';

interface SettingsPages {
  SetInfoScreen: undefined;
  ResetPasswordScreen: undefined;
  SwitchLanguageScreen: undefined;
  AboutCorvidaScreen: undefined;
  AccountSettingScreen: undefined;
  Agree: undefined;
  AgreeScreen: undefined;
  AgreeEn: undefined;
  AgreeEnScreen: undefined;
  Privacy: undefined;
  PrivacyScreen: undefined;
  PrivacyEn: undefined;
  PrivacyENScreen: undefined;
  Protocol: undefined;
  WithdrawAgreementScreen: undefined;
}
declare module '../../core/ui' {
  interface Routes extends SettingsPages {}
}

export default {
  SetInfoScreen: { load: () => import('./SetInfoScreen') },
  ResetPasswordScreen: { load: () => import('./ResetPasswordScreen') },
  SwitchLanguageScreen: { load: () => import('./SwitchLanguageScreen') },
  AboutCorvidaScreen: { load: () => import('./AboutCorvidaScreen') },
  AccountSettingScreen: { load: () => import('./AccountSettingScreen') },

  // The same pages under two names, for before and after sign-in.
  Agree: { load: () => import('./legal/AgreeScreen'), stacks: ['Auth'] },
  AgreeScreen: { load: () => import('./legal/AgreeScreen') },
  AgreeEn: { load: () => import('./legal/AgreeEnScreen'), stacks: ['Auth'] },
  AgreeEnScreen: { load: () => import('./legal/AgreeEnScreen') },
  Privacy: { load: () => import('./legal/PrivacyScreen'), stacks: ['Auth'] },
  PrivacyScreen: { load: () => import('./legal/PrivacyScreen') },
  PrivacyEn: { load: () => import('./legal/PrivacyENScreen'), stacks: ['Auth'] },
  PrivacyENScreen: { load: () => import('./legal/PrivacyENScreen') },
  Protocol: { load: () => import('./legal/Protocol') },
  WithdrawAgreementScreen: { load: () => import('./legal/WithdrawAgreementScreen') },
} satisfies Pages<SettingsPages>;
