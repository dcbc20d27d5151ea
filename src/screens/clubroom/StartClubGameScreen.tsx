import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { TabBar } from '../../components/controls/TabBar';
import { Waiting } from '../../components/list/Waiting';
import { Header } from '../../components/screen/Header';
import { Screen } from '../../components/screen/Screen';
import { colors, W } from '../../components/theme';
import { useLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PackType } from '../../models/chat/enums';
import { AdventureGameTypeEnum } from '../../models/club/adventureGame';
import { CardStack, type CardStackHandle } from './game/CardStack';

const { Risk, Truth } = AdventureGameTypeEnum;
const decks = [Risk, Truth];

/**
 * The choice of the truth-or-dare card for a club's game. The next page sends the card with a red packet;
 * those who draw the luckiest shares have to answer the card.
 */
export default observer(function StartClubGameScreen({ route }: PageProps<'StartClubGameScreen'>) {
  const { clubId } = route.params;
  const { clubGameStore: game } = createStores();
  const [chosen, setChosen] = useState(Risk);
  /**
   * The visible deck: truth cards or dare cards. A new deck appears once the old deck's top card has left.
   */
  const [type, setType] = useState(Risk);
  const stack = useRef<CardStackHandle>(null);
  const cards = type === Truth ? game.showTruthList : game.showAdventureList;

  const hasDecks = useRef(false);
  const [failure, again] = useLoad(async () => {
    if (hasDecks.current) return; // the card that she has chosen stays on top
    await Promise.all([game.getAdventureList(), game.getTruthList()]);
    hasDecks.current = true;
  }, [game]);
  useEffect(() => game.clear, [game]);

  const changeDeck = (next: AdventureGameTypeEnum) => {
    if (next === chosen) return;
    setChosen(next);
    if (!stack.current) return setType(next);
    stack.current.discard(() => {
      game.updateList(type);
      setType(next);
    });
  };

  const choose = () => {
    const diyContent = game.diyContent?.trim();
    if (diyContent === '') return ui.toast(translate('diyContentNull'));
    const isDiy = diyContent !== undefined;
    const { id, content } = cards[0];
    const card = isDiy ? { content: diyContent } : { content, id };
    ui.open('SendPacket', { type: PackType.Adventure, adventureType: type, clubId, isDiy, ...card });
  };

  return (
    <Screen dark title={translate('adventureGame')} header={null} backdrop="clubGameBg">
      <Header over>
        <TabBar
          dark
          width={110 * W}
          tabs={[{ text: translate('bigAdventure') }, { text: translate('truthGame') }]}
          active={decks.indexOf(chosen)}
          onChange={(at) => changeDeck(decks[at])}
        />
      </Header>
      <View style={styles.tips}>
        <Text style={styles.tip}>{translate('selectClubGameTip1').trim()}</Text>
        <Text style={styles.tip}>{translate('selectClubGameTip2').trim()}</Text>
      </View>
      {cards.length > 0 ? (
        <>
          <CardStack ref={stack} type={type} cards={cards} onDiscard={() => game.updateList(type)} />
          <Button dark text={translate('clubGameNext')} onPress={choose} style={styles.button} />
        </>
      ) : (
        <Waiting dark failure={failure} onRetry={again} />
      )}
    </Screen>
  );
});

const styles = StyleSheet.create({
  tips: { height: 71 * W, justifyContent: 'center' },
  tip: { fontSize: 13 * W, lineHeight: 19 * W, textAlign: 'center', color: colors.nightSoftWords },
  button: { alignSelf: 'center', width: 315 * W, marginTop: 36 * W },
});
