import { eventConfig } from '../../../core/eventConfig';
import { observed } from '../../../core/observed';
import { createStores } from '../../../core/registry';
import { sleep } from '../../../core/sleep';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { files } from '../../../platform/files';
import { recorder } from '../../../platform/recorder';
import { handleVideoCallError } from '../../../services/call/handleVideoCallError';
import { Permission, PermissionUtil } from '../../../services/permission/PermissionUtil';
import { AudioRecordingType } from '../../../stores/render/RenderStore';

const { NoRecord, Recording, RecordingMoveOver } = AudioRecordingType;

/** The longest and the shortest voice message, in seconds. */
const maxSeconds = 60;
const minSeconds = 1;
/** A finger that has moved further than this from where it came down discards the recording. In points. */
const cancelDistance = 100;
/** Milliseconds before the microphone opens, so that a tap doesn't open it. */
const tapTime = 100;

const tell = (state: AudioRecordingType) => createStores().renderStore.setChatRecordAudioType(state);

/** One press of the talk button, from touch to release. */
class Press {
  seconds = 0;
  distance = 0;
  isOver = false;
  end!: (keep: boolean) => void;
  /** Resolves at the end of the press, to whether the recording is to be sent. */
  readonly ended = new Promise<boolean>((resolve) => {
    this.end = (keep) => {
      this.isOver = true;
      resolve(keep);
    };
  });

  get isSendable(): boolean {
    return this.seconds >= maxSeconds || (this.seconds >= minSeconds && this.distance <= cancelDistance);
  }
}

/** Records while the talk button is held, and sends the recording when it is released. */
export class VoiceRecording {
  private current: Press | undefined = undefined;
  /**
   * The previous recording. Microphones open and close slowly, so the next recording waits for it instead of
   * failing.
   */
  private previous: Promise<void> = Promise.resolve();

  constructor(private readonly send: (path: string, seconds: number) => void) {
    observed(this, 'take');
  }

  get isHeld(): boolean {
    return this.current !== undefined;
  }

  private take(press: Press | undefined): void {
    this.current = press;
    tell(press ? Recording : NoRecord);
  }

  press(): void {
    if (this.isHeld || handleVideoCallError()) return;
    eventConfig.emitStopAudioByForeceEvent();
    const press = new Press();
    this.take(press);
    this.previous = this.previous
      .then(() => this.record(press))
      .catch(() => {
        // Without a microphone, the button shows that nothing is recorded.
        if (press.isSendable) ui.toast(translate('errorTitle500'));
      })
      .then(() => {
        if (this.current === press) this.end(false);
      });
  }

  private async record(press: Press): Promise<void> {
    if (!(await PermissionUtil.checkPermissions([Permission.MICROPHONE]))) return;
    await sleep(tapTime);
    if (press.isOver) return; // a tap, or the permission dialog has ended the touch
    await recorder.start((seconds) => {
      press.seconds = seconds;
      if (seconds >= maxSeconds && !press.isOver) this.end(true);
    });
    const keep = await press.ended;
    const path = await recorder.stop();
    if (keep && press.isSendable) this.send(path, Math.min(maxSeconds, Math.floor(press.seconds)));
    else await files.remove(path);
  }

  /**
   * Called when the finger on the talk button has moved: `distance` from where it came down, in either
   * direction.
   */
  move(distance: number): void {
    if (!this.current?.seconds) return;
    this.current.distance = distance;
    tell(distance > cancelDistance ? RecordingMoveOver : Recording);
  }

  /**
   * Called when the finger leaves the talk button. If a call came in meanwhile, the finger went to answer the
   * call, and the recording is discarded.
   */
  release(): void {
    this.end(!createStores().videoCallStore.isModalVisible);
  }

  /** Ends the recording. Without `keep` it is discarded, however long it is. */
  end(keep: boolean): void {
    const press = this.current;
    if (!press) return;
    this.take(undefined);
    press.end(keep);
  }
}
