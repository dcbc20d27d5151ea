/**
 * What a build gets from its environment: addresses, keys and tokens. `npm start` and the tests use the local
 * service's addresses; nothing secret has a value in the code.
 *
 * Metro replaces `process.env.EXPO_PUBLIC_…` only where it is written out in full, hence no loop.
 */
const local = process.env.EXPO_PUBLIC_SERVICE ?? 'http://localhost:8082';

export const buildSettings = {
  /** "production", "staging" or "dev": the environment that this build starts in. */
  environment: process.env.EXPO_PUBLIC_ENVIRONMENT ?? 'production',
  debug: process.env.EXPO_PUBLIC_DEBUG === '1',

  api: process.env.EXPO_PUBLIC_API ?? `${local}/api`,
  socket: process.env.EXPO_PUBLIC_SOCKET ?? local,
  web: process.env.EXPO_PUBLIC_WEB ?? `${local}/web`,
  stagingApi: process.env.EXPO_PUBLIC_STAGING_API ?? `${local}/api`,
  stagingSocket: process.env.EXPO_PUBLIC_STAGING_SOCKET ?? local,
  stagingBackupApi: process.env.EXPO_PUBLIC_STAGING_BACKUP_API ?? `${local}/api`,
  devApi: process.env.EXPO_PUBLIC_DEV_API ?? `${local}/api`,
  devSocket: process.env.EXPO_PUBLIC_DEV_SOCKET ?? local,
  testWeb: process.env.EXPO_PUBLIC_TEST_WEB ?? `${local}/web`,

  /** The service's time zone, in hours ahead of UTC: the service sends times without a zone. */
  serviceZone: Number(process.env.EXPO_PUBLIC_SERVICE_ZONE ?? 8),

  /** The address of customer service for builds without a vendor's support chat. */
  support: process.env.EXPO_PUBLIC_SUPPORT ?? `${local}/support`,
  /** Where files are uploaded to. */
  storage: process.env.EXPO_PUBLIC_STORAGE ?? `${local}/storage`,
  /** Other hosts that hold members' files, former ones too: names with commas between them. */
  mediaHosts: process.env.EXPO_PUBLIC_MEDIA_HOSTS ?? '',
  /** The web host that holds the start-up settings files and the downloads. */
  makerWeb: process.env.EXPO_PUBLIC_MAKER_WEB ?? local,
  updateServer: process.env.EXPO_PUBLIC_UPDATE_SERVER ?? `${local}/update/`,
  /** The picture that moves across the screen of a staging build while an update loads. */
  updateMarker: process.env.EXPO_PUBLIC_UPDATE_MARKER ?? '',
  updateKey: process.env.EXPO_PUBLIC_UPDATE_KEY ?? '',
  /** `crashStore` takes crash reports, `crashFiles` the JavaScript bundle that crashed. */
  crashStore: process.env.EXPO_PUBLIC_CRASH_STORE ?? `${local}/crash`,
  crashFiles: process.env.EXPO_PUBLIC_CRASH_FILES ?? `${local}/crash`,
  crashStoreId: process.env.EXPO_PUBLIC_CRASH_STORE_ID ?? '',
  crashStoreKey: process.env.EXPO_PUBLIC_CRASH_STORE_KEY ?? '',
  errorLogToken: process.env.EXPO_PUBLIC_ERROR_LOG_TOKEN ?? '',

  translateFree: process.env.EXPO_PUBLIC_TRANSLATE_FREE ?? `${local}/trans`,
  translateSigned: process.env.EXPO_PUBLIC_TRANSLATE_SIGNED ?? `${local}/api-translate`,
  translateKey: process.env.EXPO_PUBLIC_TRANSLATE_KEY ?? '',
  translateSecret: process.env.EXPO_PUBLIC_TRANSLATE_SECRET ?? '',

  /** The bank account to which members transfer large deposits. Without `bankAccount`, none are offered. */
  bankHolder: process.env.EXPO_PUBLIC_BANK_HOLDER ?? '',
  bankName: process.env.EXPO_PUBLIC_BANK_NAME ?? '',
  bankAccount: process.env.EXPO_PUBLIC_BANK_ACCOUNT ?? '',

  /** The company that is responsible for the service. The legal texts name it. */
  operatorName: process.env.EXPO_PUBLIC_OPERATOR_NAME ?? '',
  operatorAddress: process.env.EXPO_PUBLIC_OPERATOR_ADDRESS ?? '',
  operatorEmail: process.env.EXPO_PUBLIC_OPERATOR_EMAIL ?? '',
  /** The privacy statement on the operator's own site. */
  privacyPage: process.env.EXPO_PUBLIC_PRIVACY_PAGE ?? '',

  wechatAppId: process.env.EXPO_PUBLIC_WECHAT_APP_ID ?? '',
  /** The small picture beside a link that is shared to WeChat. */
  shareThumbnail: process.env.EXPO_PUBLIC_SHARE_THUMBNAIL ?? '',
  instagramAccount: process.env.EXPO_PUBLIC_INSTAGRAM_ACCOUNT ?? 'corvida',
  officialAccount: process.env.EXPO_PUBLIC_OFFICIAL_ACCOUNT ?? '蔓云镇APP',
  supportAppKey: process.env.EXPO_PUBLIC_SUPPORT_APP_KEY ?? '',
  supportPassword: process.env.EXPO_PUBLIC_SUPPORT_PASSWORD ?? '',
  supportTenantId: process.env.EXPO_PUBLIC_SUPPORT_TENANT_ID ?? '',
  supportAgent: process.env.EXPO_PUBLIC_SUPPORT_AGENT ?? '',
  firstEditionBundleId: process.env.EXPO_PUBLIC_FIRST_EDITION_BUNDLE_ID ?? '',
  storeEditionBundleId: process.env.EXPO_PUBLIC_STORE_EDITION_BUNDLE_ID ?? '',
  appStorePage: process.env.EXPO_PUBLIC_APP_STORE_PAGE ?? '',
  storeEditionPage: process.env.EXPO_PUBLIC_STORE_EDITION_PAGE ?? '',
};
