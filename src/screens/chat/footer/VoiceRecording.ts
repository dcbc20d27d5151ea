import { action, makeObservable, observable } from 'mobx';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { files } from '../../../platform/files';
import { recorder } from '../../../platform/recorder';
import { handleVideoCallError } from '../../../services/call/handleVideoCallError';
import { AudioRecordingType } from '../../../stores/render/RenderStore';
import { Permission, PermissionUtil } from '../../../utils/permission/PermissionUtil';

const { NoRecord, Recording, RecordingMoveOver } = AudioRecordingType;

/** Seconds. */
const longest = 60;
const shortest = 1;
/** So far from where it came down, a finger throws the recording away. */
const away = 100;
/** A finger that only taps must not open the microphone. */
const patience = 100;

const tell = (state: AudioRecordingType) => createStores().renderStore.setChatRecordAudioType(state);

/** One press of the talk button after the other: what was said is sent when the finger lifts. */
export class VoiceRecording {
  isHeld = false;
  private state: 'idle' | 'starting' | 'running' | 'ending' = 'idle';
  private seconds = 0;
  private distance = 0;

  constructor(private readonly send: (path: string, seconds: number) => void) {
    makeObservable<this, 'hold'>(this, { isHeld: observable, hold: action });
  }

  private hold(isHeld: boolean): void {
    this.isHeld = isHeld;
    tell(isHeld ? Recording : NoRecord);
  }

  async press(): Promise<void> {
    if (this.state !== 'idle' || handleVideoCallError()) return;
    eventConfig.emitStopAudioByForeceEvent();
    Object.assign(this, { state: 'starting', seconds: 0, distance: 0 });
    this.hold(true);
    const isRunning = await this.start().catch(() => false);
    if (isRunning && this.isHeld) this.state = 'running';
    else {
      if (isRunning) await this.drop();
      this.state = 'idle';
      if (this.isHeld) this.hold(false);
    }
  }

  /** False when the finger has lifted meanwhile, as it does when the phone asks for the microphone. */
  private async start(): Promise<boolean> {
    if (!(await PermissionUtil.checkPermissions([Permission.MICROPHONE]))) return false;
    await new Promise((resolve) => setTimeout(resolve, patience));
    if (!this.isHeld) return false;
    await recorder.start((seconds) => {
      this.seconds = seconds;
      if (seconds >= longest) this.end(true);
    });
    return true;
  }

  /** Up or down alike. */
  move(distance: number): void {
    if (this.state !== 'running') return;
    this.distance = distance;
    tell(distance > away ? RecordingMoveOver : Recording);
  }

  /** Without `keep` nothing is sent, however long it was. */
  async end(keep: boolean): Promise<void> {
    if (this.isHeld) this.hold(false);
    if (this.state !== 'running') return;
    this.state = 'ending';
    const { seconds, distance } = this;
    const isWhole = seconds >= longest || (seconds >= shortest && distance <= away);
    if (keep && isWhole) {
      const path = await recorder.stop().catch(() => undefined);
      if (path) this.send(path, Math.min(longest, Math.floor(seconds)));
    } else await this.drop();
    this.state = 'idle';
  }

  private async drop(): Promise<void> {
    await recorder
      .stop()
      .then(files.remove)
      .catch(() => {});
  }
}
