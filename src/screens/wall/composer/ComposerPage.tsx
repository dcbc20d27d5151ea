import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Heading } from '../../../components/Heading';
import { Screen, type ScreenProps } from '../../../components/screen/Screen';
import { edge } from '../../../components/theme';

interface Props extends Pick<ScreenProps, 'right' | 'question'> {
  heading: string;
  children: ReactNode;
}

/** The white page frame for composing a post, also used by the pages that choose its place. */
export const ComposerPage = ({ heading, children, ...screen }: Props) => (
  <Screen {...screen}>
    <View style={styles.page}>
      <Heading text={heading} edge={0} />
      {children}
    </View>
  </Screen>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: edge },
});
