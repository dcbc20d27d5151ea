import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GoldButton } from '../../components/GoldButton';
import { W } from '../../components/theme';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { BackArrow } from './BackArrow';
import { Backdrop } from './Backdrop';
import { fields } from './fields';

interface Props {
  title?: TextKey;
  children: ReactNode;
  /** Without it the step goes on by itself. */
  onNext?: () => void;
  ready?: boolean;
}

/** One step on the way to a new password. */
export function Step({ title, children, onNext, ready = true }: Props) {
  return (
    <Backdrop>
      <View style={fields.page}>
        <BackArrow onPress={() => ui.back()} />
        <View style={styles.body}>
          {title && (
            <Text role="heading" style={fields.heading}>
              {translate(title)}
            </Text>
          )}
          {children}
          {onNext && (
            <GoldButton text={translate('next')} disabled={!ready} onPress={onNext} style={fields.next} />
          )}
        </View>
      </View>
    </Backdrop>
  );
}

const styles = StyleSheet.create({ body: { marginTop: 40 * W, gap: 16 * W } });
