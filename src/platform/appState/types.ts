export type AppStateName = 'active' | 'background' | 'inactive';

export interface AppStates {
  /** Also tells at once that the app is away: it may have begun so. */
  watch(listener: (state: AppStateName) => void): () => void;
}
