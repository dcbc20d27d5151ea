import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Backdrop } from '../../components/Backdrop';
import type { PictureName } from '../../components/Picture';
import { W } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { PressImageButton } from './PressImageButton';

interface Props {
  name: PictureName;
  width: number;
  height: number;
  onClose: () => void;
  children: ReactNode;
}

/** A card above the page, with a close button in its corner. */
export const GameCard = ({ name, width, height, onClose, children }: Props) => (
  <View style={{ width, height }}>
    <Backdrop stretch name={name} width={width} height={height} />
    {children}
    <PressImageButton
      label={translate('cancel')}
      autoImage="animal_close"
      pressInImage="animal_closeClick"
      width={26 * W}
      wrapStyle={styles.close}
      onPress={onClose}
    />
  </View>
);

const styles = StyleSheet.create({ close: { position: 'absolute', top: 11 * W, right: 11 * W } });
