export type AppStateName = 'active' | 'background' | 'inactive';

export interface AppStates {
  /**
   * Calls `listener` on each change, and at once when the app is already in the background. Returns a
   * function that stops that.
   */
  watch(listener: (state: AppStateName) => void): () => void;
}
