import { randomUUID } from 'node:crypto';
import { copyFileSync } from 'node:fs';
import type { Phone } from '../phone';
import { nativeModule } from './modules';
import type { Own, View } from './views';

const name = 'ExpoCamera';

/** Expo's camera view. It always records the same film. */
export class Camera {
  private readonly shown = new WeakMap<Own, unknown>();

  readonly module = nativeModule({
    ViewPrototypes: {
      [name]: {
        record: async () => {
          const film = `${this.phone.home}/cache/${randomUUID()}.mp4`;
          copyFileSync('tests/long.mp4', film);
          return { uri: `file://${film}` };
        },
        stopRecording: async () => {},
      },
    },
  });

  constructor(private readonly phone: Phone) {}

  /**
   * Called after every layout. Sends "camera ready" for each new camera view, and on Android also after a
   * change to the other camera.
   */
  onLayout(views: View[]): void {
    const { system, window } = this.phone;
    for (const view of views.filter((one) => one.name === `ViewManagerAdapter_${name}`)) {
      const { facing } = view.props;
      const isNew = !this.shown.has(view.own);
      const isTurned = this.shown.get(view.own) !== facing;
      this.shown.set(view.own, facing);
      if (isNew || (isTurned && system === 'android')) window.emit(view, 'topCameraReady');
    }
  }
}
