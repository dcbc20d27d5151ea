import { Animated } from 'react-native';
import { move } from '../../components/motion';
import { Style } from '../../components/theme';
import {
  VideoCallGiftAnimateType as Kind,
  type VideoCallGiftQueue,
  type VideoCallGiftStep,
} from '../../models/call';

const { windowWidth } = Style.Constants;
const duration = 150;

/** Plays gift animations one after the other. A call has several lanes, which play at the same time. */
export class GiftLane {
  readonly values = {
    opacity: new Animated.Value(1),
    x: new Animated.Value(-windowWidth),
    y: new Animated.Value(0),
    scale: new Animated.Value(1),
  };
  private steps: { kind: Kind; gift: VideoCallGiftStep }[] = [];
  private isPlaying = false;
  private isStopped = false;
  private currentId: VideoCallGiftStep['id'] | undefined;

  constructor(
    private readonly queue: VideoCallGiftQueue,
    private readonly show: (gift: VideoCallGiftStep) => void,
  ) {}

  add(kind: Kind, gift: VideoCallGiftStep): void {
    if (gift.queue !== this.queue) return;
    if (kind === Kind.Enter) this.currentId = gift.id;
    else if (gift.id !== this.currentId) return;
    this.steps.push({ kind, gift });
    this.play();
  }

  /** Pauses or continues the lane's animations. The current one still runs to its end. */
  stop(isStopped: boolean): void {
    this.isStopped = isStopped;
    this.play();
  }

  clear(): void {
    this.steps = [];
  }

  private play(): void {
    if (this.isStopped || this.isPlaying) return;
    const step = this.steps.shift();
    if (!step) return;
    this.isPlaying = true;
    this.show(step.gift);
    this.animate(step.kind, () => {
      this.isPlaying = false;
      this.play();
    });
  }

  private animate(kind: Kind, then: () => void): void {
    const { opacity, x, y, scale } = this.values;
    if (kind === Kind.Enter) {
      opacity.setValue(0);
      x.setValue(-windowWidth);
      y.setValue(0);
      move(opacity, 1, duration);
      move(x, 0, duration, then);
    } else if (kind === Kind.UpdateNum) {
      scale.setValue(1);
      move(scale, 1.4, duration, then);
    } else {
      move(opacity, 0, duration);
      move(y, -70, duration, then);
    }
  }
}
