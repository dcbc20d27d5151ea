type Listener = (...details: never[]) => void;

export class EventEmitter {
  private readonly listeners = new Map<string, Set<Listener>>();

  addListener(event: string, listener: Listener) {
    const all = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, all.add(listener));
    return { remove: () => this.removeListener(event, listener) };
  }
  removeListener(event: string, listener: Listener) {
    this.listeners.get(event)?.delete(listener);
  }
  removeAllListeners(event: string) {
    this.listeners.delete(event);
  }
  emit(event: string, ...details: unknown[]) {
    for (const listener of [...(this.listeners.get(event) ?? [])]) listener(...(details as never[]));
  }
  listenerCount(event: string) {
    return this.listeners.get(event)?.size ?? 0;
  }
}

/** The base classes of Expo's native modules, and of native objects that JavaScript holds. */
export class NativeModule extends EventEmitter {}
export class SharedObject extends EventEmitter {
  release() {}
}
export class SharedRef extends SharedObject {}

export const nativeModule = <Members extends object>(members: Members): NativeModule & Members =>
  Object.defineProperties(new NativeModule(), Object.getOwnPropertyDescriptors(members)) as NativeModule &
    Members;
