import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { HeaderProps } from '../../../components/screen/Header';
import { Screen } from '../../../components/screen/Screen';
import { colors, W } from '../../../components/theme';

interface Props extends Pick<HeaderProps, 'right'> {
  heading: string;
  children: ReactNode;
}

/** One of the white pages on which a post is written. */
export const ComposerPage = ({ heading, right, children }: Props) => (
  <Screen right={right}>
    <View style={styles.page}>
      <Text role="heading" style={styles.heading}>
        {heading}
      </Text>
      {children}
    </View>
  </Screen>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 30 * W },
  heading: { marginVertical: 16 * W, fontSize: 24 * W, fontWeight: '700', color: colors.words },
});
