/** A newer version of the app's code, as the update service describes it. */
export interface CodePackage {
  deploymentKey: string;
  description: string;
  label: string;
  appVersion: string;
  isMandatory: boolean;
  /** SHA-256 of the package. */
  packageHash: string;
  packageSize: number;
  downloadUrl: string;
}

/**
 * The result of `check`. `newerApp`: the new code doesn't run in this build, so the member has to install
 * that version of the app. `null`: there is nothing new.
 */
export type UpdateCheck = CodePackage | { newerApp: string } | null;

/**
 * Updates the app's code without a new installation. Where that isn't possible, `check` always resolves to
 * `null`.
 */
export interface CodeUpdate {
  /** Without this report, the next start runs the previous code again. */
  reportGoodStart(): Promise<void>;
  /**
   * Reports that a page has been shown. Without it, the next start in a browser first asks the server for a
   * newer version.
   */
  reportPage(): Promise<void>;
  /** `targetUser`: the advertising identifier, by which the service selects who gets an update. */
  check(targetUser: string): Promise<UpdateCheck>;
  /** Downloads and verifies the package. The next restart runs it. */
  install(update: CodePackage, onProgress: (received: number, total: number) => void): Promise<void>;
  /** Brings the member to a newer app: a phone opens `address`, a browser reloads the page. */
  getNewerApp(address: string): Promise<void>;
  /** Restarts the app. The promise never settles. */
  restart(): Promise<never>;
  /**
   * Restarts the app if the server has a newer version. The server may then no longer have the files that the
   * running version still has to load.
   */
  restartIfReplaced(): Promise<void>;
}
