import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { LoadingBox } from '../../components/LoadingBox';
import { Waiting } from '../../components/list/Waiting';
import { RemotePicture } from '../../components/RemotePicture';
import { centred, colors } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { inviteQrAddress } from './inviteQr';

/**
 * The picture with which the member invites friends to the app. Touches pass through it, except to load it
 * again after a failure.
 */
export const InvitePicture = observer(({ style }: { style: ViewStyle }) => {
  const [attempt, setAttempt] = useState(1);
  const [state, setState] = useState<'loading' | 'failed' | 'there'>('loading');
  const again = () => {
    setState('loading');
    setAttempt(attempt + 1);
  };
  return (
    <View pointerEvents="box-none" style={[styles.frame, style]}>
      <RemotePicture
        key={attempt}
        uri={inviteQrAddress()}
        alt={translate('inviteFriends')}
        contentFit="contain"
        style={StyleSheet.absoluteFill}
        pointerEvents="none"
        onLoad={() => setState('there')}
        onError={() => setState('failed')}
      />
      {state === 'loading' && <LoadingBox />}
      {state === 'failed' && <Waiting tight failure onRetry={again} />}
    </View>
  );
});

const styles = StyleSheet.create({
  frame: { ...centred, overflow: 'hidden', backgroundColor: colors.night },
});
