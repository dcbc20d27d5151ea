import { eventConfig } from '../../../core/eventConfig';
import { observed } from '../../../core/observed';
import { createStores } from '../../../core/registry';
import { sleep } from '../../../core/sleep';
import { files } from '../../../platform/files';
import { recorder } from '../../../platform/recorder';
import { handleVideoCallError } from '../../../services/call/handleVideoCallError';
import { Permission, PermissionUtil } from '../../../services/permission/PermissionUtil';
import { AudioRecordingType } from '../../../stores/render/RenderStore';

const { NoRecord, Recording, RecordingMoveOver } = AudioRecordingType;

/** Seconds. */
const longest = 60;
const shortest = 1;
/** So far from where it came down, a finger throws the recording away. */
const away = 100;
/** A finger that only taps must not open the microphone. */
const patience = 100;

const tell = (state: AudioRecordingType) => createStores().renderStore.setChatRecordAudioType(state);

/** From the moment in which a finger comes down until it lifts. */
class Press {
  seconds = 0;
  distance = 0;
  isOver = false;
  end!: (keep: boolean) => void;
  /** Whether the member wants to keep what was said. */
  readonly ended = new Promise<boolean>((resolve) => {
    this.end = (keep) => {
      this.isOver = true;
      resolve(keep);
    };
  });

  get isWhole(): boolean {
    return this.seconds >= longest || (this.seconds >= shortest && this.distance <= away);
  }
}

/** What is said while the talk button is held is sent when the finger lifts. */
export class VoiceRecording {
  private current: Press | undefined = undefined;
  /** Microphones open and close slowly: who speaks on at once must not be cut off for that. */
  private last: Promise<void> = Promise.resolve();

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
    this.last = this.last
      .then(() => this.record(press))
      .catch(() => {}) // no microphone: the button shows that nothing is recorded
      .then(() => {
        if (this.current === press) this.end(false);
      });
  }

  private async record(press: Press): Promise<void> {
    if (!(await PermissionUtil.checkPermissions([Permission.MICROPHONE]))) return;
    await sleep(patience);
    if (press.isOver) return; // as it is when the phone has asked for the microphone
    await recorder.start((seconds) => {
      press.seconds = seconds;
      if (seconds >= longest && !press.isOver) this.end(true);
    });
    const keep = await press.ended;
    const path = await recorder.stop();
    if (keep && press.isWhole) this.send(path, Math.min(longest, Math.floor(press.seconds)));
    else await files.remove(path);
  }

  /** Up or down alike. */
  move(distance: number): void {
    if (!this.current?.seconds) return;
    this.current.distance = distance;
    tell(distance > away ? RecordingMoveOver : Recording);
  }

  /** The finger has lifted. When a call has come meanwhile, it lifts to answer that, not to send. */
  release(): void {
    this.end(!createStores().videoCallStore.isModalVisible);
  }

  /** Without `keep` nothing is sent, however long it was. */
  end(keep: boolean): void {
    const press = this.current;
    if (!press) return;
    this.take(undefined);
    press.end(keep);
  }
}
