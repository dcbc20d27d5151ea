import { config } from '../../core/config';
import { calls } from '../../platform/calls';
import { device } from '../../platform/device';
import { vibration } from '../../platform/vibration';

/** Rings and vibrates until the returned function is called. */
export function ringing(): () => void {
  const isIos = device.facts().platform === 'ios';
  const stopTone = calls.ring('ringtone');
  vibration.pattern(isIos ? config.videoCallVibrateIOS : config.videoCallVibrateAndroid);
  return () => {
    stopTone();
    vibration.stop();
  };
}
