import { StyleSheet, Text, View } from 'react-native';
import { RemotePicture } from '../../../components/RemotePicture';
import { Tap } from '../../../components/Tap';
import { colors, type, W } from '../../../components/theme';
import { config } from '../../../core/config';
import { FileCacheType } from '../../../core/enums';
import { translate } from '../../../i18n/translate';
import type { LifestylePlace } from '../../../models/lifestyle';

const themeHeight = 39 * W;

/** A merchant that offers members privileges, as a place for a party. */
export function MerchantPlace({ merchant, onPress }: { merchant: LifestylePlace; onPress: () => void }) {
  const { banner, theme, evaluate, privilege, location } = merchant;
  const shape = theme.file_width / theme.file_height || 1;
  return (
    <Tap rest={1000} label={location} onPress={onPress} style={styles.row}>
      <RemotePicture
        uri={banner.file_url}
        thumb={config.imgSize.userAvatarSize_138_138}
        cacheType={FileCacheType.Common}
        style={styles.banner}
      />
      <View style={styles.words}>
        <RemotePicture
          uri={theme.file_url}
          contentFit="contain"
          contentPosition="left"
          style={[styles.theme, { width: Math.min(themeHeight * shape, 200 * W) }]}
        />
        <Text numberOfLines={2} style={styles.text}>
          {evaluate}
        </Text>
        {privilege.length > 0 && (
          <Text style={styles.perk}>{[translate('perksForMembers'), ...privilege].join('  ')}</Text>
        )}
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 14 * W, paddingVertical: 12 * W },
  banner: { width: 100 * W, height: 100 * W, borderRadius: 8 * W },
  words: { flex: 1, justifyContent: 'center', gap: 5 * W },
  theme: { height: themeHeight, backgroundColor: 'transparent' },
  text: { fontSize: 13 * W, lineHeight: 18 * W, color: colors.words },
  perk: { fontSize: type.fine, color: colors.goldInk },
});
