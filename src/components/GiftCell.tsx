import { StyleSheet, Text, View } from 'react-native';
import { config } from '../core/config';
import { thousands } from '../i18n/thousands';
import { inChinese } from '../i18n/translate';
import type { GiftItem } from '../models/gift';
import { Picture } from './Picture';
import { RemotePicture } from './RemotePicture';
import { Tap } from './Tap';
import { colors, row, Style, type, W } from './theme';

interface Props {
  gift: GiftItem;
  /** Marks the gift as new if the member hasn't seen it before. */
  hasMark?: boolean;
  /** Whether this gift is the chosen one, where the member picks one. */
  selected?: boolean;
  onPress: () => void;
}

export const giftCell = Style.Constants.windowWidth / 4;

/** A gift with its price, four to a row. */
export const GiftCell = ({ gift, hasMark, selected, onPress }: Props) => (
  <Tap
    label={`${inChinese() ? gift.name : gift.name_en}, ${gift.value}`}
    aria-selected={selected}
    onPress={onPress}
    style={[styles.gift, selected && styles.selected]}
  >
    <View>
      <RemotePicture uri={gift.image} thumb={config.imgSize.userAvatarSize_138_138} style={styles.picture} />
      {hasMark && gift.isNew && <Text style={styles.fresh}>New</Text>}
    </View>
    <View style={styles.price}>
      <Text style={styles.value}>{thousands(gift.value)}</Text>
      <Picture name="icon_diamonds" size={11 * W} />
    </View>
  </Tap>
);

const styles = StyleSheet.create({
  gift: {
    width: giftCell,
    height: giftCell,
    paddingVertical: 5 * W,
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  selected: {
    outlineWidth: 1.5,
    outlineColor: colors.goldLight,
    outlineStyle: 'solid',
    outlineOffset: -3,
    borderRadius: 10 * W,
  },
  picture: { width: 65 * W, height: 65 * W, backgroundColor: 'transparent' },
  fresh: {
    position: 'absolute',
    top: -3,
    right: -10,
    paddingHorizontal: 6 * W,
    borderRadius: 9 * W,
    overflow: 'hidden',
    fontSize: type.tiny,
    lineHeight: 16 * W,
    color: colors.nightWords,
    backgroundColor: colors.danger,
  },
  price: { ...row, gap: 4 * W },
  value: { fontSize: type.small, color: colors.nightSoftWords },
});
