import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Picture } from '../../../components/Picture';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, lineBelow, row, W } from '../../../components/theme';
import { useOnOpen } from '../../../components/useOnOpen';
import { whenKnown } from '../../../components/whenKnown';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { getGeoLocation } from '../../../services/place/geoLocation';
import { ComposerPage } from '../composer/ComposerPage';

const denied = 1;

/** What a new post says about its place: nothing, the city, or words of the member's own. */
export default observer(function ChoosePositionScreen({
  route: { params },
}: PageProps<'ChoosePositionScreen'>) {
  const screen = useScreen();
  const { worldWallPositionStore: place } = createStores();
  const [city, setCity] = useState(params?.city);
  const [isLooking, setIsLooking] = useState(!city);
  const [hasAuthorized, setHasAuthorized] = useState(true);

  useOnOpen(() => {
    if (!isLooking) return;
    getGeoLocation(
      ({ user_info }) => setCity(user_info.city ?? undefined),
      (reason) => setHasAuthorized((reason as { code?: number })?.code !== denied),
    ).finally(() => setIsLooking(false));
  });

  const hide = () => {
    place.hide();
    screen.close();
  };
  const takeCity = () => {
    if (city) place.chooseCity(city);
    screen.close();
  };
  return (
    <ComposerPage heading={translate('cursor').trim()}>
      {hasAuthorized ? (
        <>
          <Row text={translate('hideLocation')} gold onPress={hide} />
          <Row text={city || (isLooking ? undefined : translate('cannotGetLocation'))} onPress={takeCity} />
          <Row text={translate('createLocation')} leads onPress={() => ui.open('CustomPositionScreen')} />
        </>
      ) : (
        <Text style={styles.explanation}>{translate('pleaseAllow')}</Text>
      )}
    </ComposerPage>
  );
});

interface RowProps {
  text: string | undefined;
  onPress: () => void;
  gold?: boolean;
  leads?: boolean;
}

const Row = ({ text, onPress, gold, leads }: RowProps) => (
  <Tap rest={1000} onPress={onPress} style={styles.row}>
    <Text numberOfLines={1} style={[styles.text, gold && styles.gold]}>
      {whenKnown(text)}
    </Text>
    {leads && <Picture name="icon_grey_right" />}
  </Tap>
);

const styles = StyleSheet.create({
  row: { ...row, ...lineBelow, height: 60 },
  text: { flex: 1, fontSize: 16 * W, color: colors.words },
  gold: { color: colors.goldInk },
  explanation: {
    marginTop: 80 * W,
    fontSize: 15 * W,
    lineHeight: 22 * W,
    textAlign: 'center',
    color: colors.softWords,
  },
});
