import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { safeObserver } from '../../../components/ErrorBoundary';
import { Field, growing } from '../../../components/form/Field';
import { LocalPicture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { inChinese, translate } from '../../../i18n/translate';
import { AdventureGameTypeEnum } from '../../../models/club/adventureGame';
import { UserUtil } from '../../../services/user/UserUtil';

export const cardSize = { width: 274 * W, height: 394 * W };

interface Props {
  type: AdventureGameTypeEnum;
  content: string;
  /** Only the top card shows its whole text, and can be edited. */
  isTop: boolean;
}

export const ClubGameCard = safeObserver(({ type, content, isTop }: Props) => {
  const { clubGameStore, selfStore } = createStores();
  const [isWriting, setWriting] = useState(false);
  const isTruth = type === AdventureGameTypeEnum.Truth;
  const text = (isTop ? clubGameStore.diyContent : undefined) ?? content;
  const write = () => {
    const num = UserUtil.getLaunchGameVip();
    if ((selfStore.userInfo?.vip ?? 0) < num) ui.toast(format(translate('clubGameEditTip'), { num }));
    else setWriting(true);
  };
  return (
    <View style={styles.card} aria-hidden={!isTop}>
      <LocalPicture name={isTruth ? 'truthCard' : 'adventureCard'} {...cardSize} style={styles.face} />
      <View style={styles.words}>
        {isWriting ? (
          <Field
            autoFocus
            multiline
            submitBehavior="blurAndSubmit"
            returnKeyType="done"
            value={text}
            maxLength={inChinese() ? 40 : 100}
            onChangeText={clubGameStore.setDiyContent}
            onBlur={() => setWriting(false)}
            aria-label={translate(isTruth ? 'enterTruthStr' : 'enterAdventureStr')}
            style={[styles.text, styles.field]}
          />
        ) : (
          <Text numberOfLines={5} style={styles.text}>
            {text}
          </Text>
        )}
      </View>
      <Tap disabled={!isTop} onPress={write} style={styles.edit}>
        <Text style={styles.link}>{translate(isTruth ? 'enterTruthStr' : 'enterAdventureStr')}</Text>
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { ...cardSize, borderRadius: 16 * W, overflow: 'hidden', backgroundColor: colors.nightCard },
  face: { position: 'absolute' },
  words: {
    position: 'absolute',
    top: 113 * W,
    left: 28 * W,
    right: 28 * W,
    height: 160 * W,
    justifyContent: 'center',
  },
  text: {
    fontSize: 20 * W,
    lineHeight: 28 * W,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.nightWords,
  },
  /**
   * The text field of a card is as high as its text, so that the text stays in the middle while it is edited.
   */
  field: { ...growing, maxHeight: '100%', padding: 0 },
  edit: { position: 'absolute', bottom: 53 * W, alignSelf: 'center' },
  link: { fontSize: 14 * W, textDecorationLine: 'underline', color: colors.nightSoftWords },
});
