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

/** `newerApp`: what is new doesn't run in this build; the member needs that version of the app itself. */
export type UpdateAnswer = CodePackage | { newerApp: string } | null;

/** New code without a new installation. Where it can't be exchanged, `check` always answers null. */
export interface CodeUpdate {
  /** Without this report, the next start returns to the code before. */
  reportGoodStart(): Promise<void>;
  /** A page stands. Only then does a browser start with this version again before it has asked for a newer one. */
  reportPage(): Promise<void>;
  /** `targetUser`: the advertising identifier, by which the service picks whom it serves. */
  check(targetUser: string): Promise<UpdateAnswer>;
  /** Fetches and verifies the package; the next restart runs it. */
  install(update: CodePackage, onProgress: (received: number, total: number) => void): Promise<void>;
  /** Leads to a version that may run: a phone gets it at `address`, a browser with the page. */
  getNewerApp(address: string): Promise<void>;
  /** Starts the app anew. Nothing that waits for it goes on. */
  restart(): Promise<never>;
  /** The same, if the rest of the running code can't be had any more because newer code has taken its place. */
  restartIfReplaced(): Promise<void>;
}
