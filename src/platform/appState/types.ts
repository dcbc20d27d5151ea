export type AppStateName = 'active' | 'background' | 'inactive';

export interface AppStates {
  /**
   * Calls `listener` on each change of the app's state, and at once when the app is already in the
   * background. Returns a function that removes the listener.
   */
  watch(listener: (state: AppStateName) => void): () => void;
}
