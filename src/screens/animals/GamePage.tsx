import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '../../components/screen/Screen';
import { Style } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { Ground } from './Ground';

const { windowWidth, windowHeight } = Style.Constants;

/** A page of the game: its painted bar, and the rest on the painted ground. */
export const GamePage = ({ header, children }: { header: ReactNode; children: ReactNode }) => (
  <Screen dark title={translate('creatureRaffle')} header={null}>
    {header}
    <View style={styles.body}>
      <Ground name="gameRecordBg_body" width={windowWidth} height={windowHeight} />
      {children}
    </View>
  </Screen>
);

const styles = StyleSheet.create({
  body: { flex: 1, overflow: 'hidden' },
});
