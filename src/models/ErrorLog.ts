/** An error for the developers, stored until it is uploaded or a week old. */
export interface ErrorLog {
  /** The signed-in member, or the device when nobody is signed in. */
  owner: string;
  errorDetail: string;
  /** Seconds. */
  errorTime: number;
}
