import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { LoadingBox } from '../../../components/LoadingBox';
import { EarthLoading } from '../../../components/list/EarthLoading';
import { SuccessTextTip, SuccessTipCard } from '../../../components/Success';
import { Header } from '../../../components/screen/Header';
import { colors, type, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { AudioRecordingType } from '../../../stores/render/RenderStore';
import { AudioRecordingOverlay } from '../../chat/footer/AudioRecordingOverlay';
import { Row, Sample } from './parts';

const say = (text: string) => () => ui.toast(text, 'success');

const hold = (state: AudioRecordingType) => createStores().renderStore.setChatRecordAudioType(state);

export function Basics() {
  useEffect(() => {
    hold(AudioRecordingType.Recording);
    return () => hold(AudioRecordingType.NoRecord);
  }, []);
  return (
    <>
      <Sample name="Colours">
        <Row>
          {Object.entries(colors).map(([name, colour]) => (
            <View key={name} style={{ width: 72 * W }}>
              <View
                style={{
                  height: 32 * W,
                  borderRadius: 4,
                  borderWidth: 1,
                  borderColor: colors.line,
                  backgroundColor: colour,
                }}
              />
              <Text style={{ fontSize: type.tiny }}>{name}</Text>
            </View>
          ))}
        </Row>
      </Sample>
      <Sample name="Buttons">
        <Row>
          <Button text={translate('sure')} onPress={say('OK')} />
          <Button text={translate('cancel')} onPress={say('Cancel')} outlined />
          <Button text={translate('topUp')} onPress={say('never')} disabled />
        </Row>
      </Sample>
      <Sample name="Buttons on the night" dark>
        <Row>
          <Button text={translate('sure')} onPress={say('OK')} dark />
          <Button text={translate('cancel')} onPress={say('Cancel')} dark outlined />
        </Row>
      </Sample>
      <Header
        title={translate('newFriends')}
        right={{ text: translate('sure'), gold: true, onPress: say('OK') }}
      />
      <Header
        title="A title that is far too long for the room between two buttons"
        left={{ icon: 'dismiss_grey_icon', label: translate('close'), onPress: say('close') }}
        right={{ icon: 'icon_chat_set_black', label: 'More', dot: true, onPress: say('more') }}
      />
      <Header
        dark
        title={translate('myAccount')}
        right={{ text: translate('withdraw'), dot: true, onPress: say('OK') }}
      />
      <Sample name="Success" dark>
        <Row>
          <SuccessTipCard text={translate('PaymentSuccess')} />
          <SuccessTipCard text={translate('PaymentSuccess')} dark />
        </Row>
      </Sample>
      <Sample name="A short success, loading">
        <Row>
          <SuccessTextTip text={translate('PaymentSuccess')} />
          <LoadingBox text={translate('loading...')} />
          <EarthLoading />
        </Row>
      </Sample>
      <Sample name="While a voice message is held: go on, let go to cancel">
        <Row>
          {[AudioRecordingType.Recording, AudioRecordingType.RecordingMoveOver].map((state) => (
            <Button key={state} text={`State ${state}`} outlined onPress={() => hold(state)} />
          ))}
        </Row>
        <View style={{ height: 160 }}>
          <AudioRecordingOverlay />
        </View>
      </Sample>
    </>
  );
}
