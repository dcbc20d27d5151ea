import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Backdrop } from '../../components/Backdrop';
import { Screen } from '../../components/screen/Screen';
import { translate } from '../../i18n/translate';

/** The page frame of the animal game, with its header and background. */
export const GamePage = ({ header, children }: { header: ReactNode; children: ReactNode }) => (
  <Screen dark title={translate('creatureRaffle')} header={null}>
    {header}
    <View style={styles.body}>
      <Backdrop stretch name="gameRecordBg_body" />
      {children}
    </View>
  </Screen>
);

const styles = StyleSheet.create({
  body: { flex: 1, overflow: 'hidden' },
});
