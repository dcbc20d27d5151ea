export type AppStateName = 'active' | 'background' | 'inactive';

export interface AppStates {
  watch(listener: (state: AppStateName) => void): () => void;
}
