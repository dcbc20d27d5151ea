import { StyleSheet } from 'react-native';
import { RTCView } from 'react-native-webrtc';
import type { CallPictureProps } from './picture';
import { PhoneStream } from './webrtc';

export const PhonePicture = ({ stream, mirrored, above }: CallPictureProps) =>
  stream instanceof PhoneStream ? (
    <RTCView
      streamURL={stream.media.toURL()}
      mirror={mirrored}
      objectFit="cover"
      zOrder={above ? 1 : 0}
      style={StyleSheet.absoluteFill}
    />
  ) : null;
