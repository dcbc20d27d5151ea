import { observer } from 'mobx-react-lite';
import { Activity, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture, type PictureName } from '../../../../components/Picture';
import { Tap } from '../../../../components/Tap';
import { centred, colors, W } from '../../../../components/theme';
import type { FileType } from '../../../../core/enums';
import { createStores } from '../../../../core/registry';
import type { TextKey } from '../../../../i18n/keys';
import { translate } from '../../../../i18n/translate';
import { EmojiTab } from '../../../../stores/chat/SelfEmoIconStore';
import { getBananaIcons, getBigEmoList, getWywEmoIcons } from '../../../../utils/emoji/emoticons';
import { BigEmoji } from './BigEmoji';
import { SmallEmoji } from './SmallEmoji';
import { StoredEmoticonPanel } from './StoredEmoticonPanel';

/** The callbacks of the emoji panel. They must stay the same functions while the panel is mounted. */
interface EmojiKeys {
  insert(emoji: string): void;
  deleteLast(): void;
  /** Sends `text` at once and leaves the draft in the input bar alone. */
  send(text: string): void;
  /** Sends a sticker; `undefined` in chats without pictures. */
  sendPic?(url: string, type: FileType, id: string): void;
}

interface Tab {
  tab: EmojiTab;
  icon: PictureName;
  width: number;
  height: number;
  label: TextKey;
  draw(keys: EmojiKeys): ReactNode;
}

const allTabs: Tab[] = [
  {
    tab: EmojiTab.Big,
    icon: 'bigEmoIcon',
    width: 21,
    height: 21,
    label: 'animatedEmoji',
    draw: ({ send }) => <BigEmoji list={getBigEmoList} slot={0} onSend={send} />,
  },
  {
    tab: EmojiTab.Stickers,
    icon: 'storeEmoIcon',
    width: 22,
    height: 19,
    label: 'emojTitile',
    draw: ({ sendPic }) => sendPic && <StoredEmoticonPanel slot={4} sendFunc={sendPic} />,
  },
  {
    tab: EmojiTab.Wyw,
    icon: 'wywEmoIcon',
    width: 25,
    height: 25,
    label: 'bunnyEmoji',
    draw: ({ send }) => <BigEmoji list={getWywEmoIcons} slot={1} onSend={send} />,
  },
  {
    tab: EmojiTab.Banana,
    icon: 'bananaEmoIcon',
    width: 23,
    height: 23,
    label: 'bananaEmoji',
    draw: ({ send }) => <BigEmoji list={getBananaIcons} slot={2} onSend={send} />,
  },
  {
    tab: EmojiTab.Small,
    icon: 'smallEmoIcon',
    width: 23,
    height: 23,
    label: 'faceEmoji',
    draw: ({ insert, deleteLast }) => <SmallEmoji slot={3} onInsert={insert} onDelete={deleteLast} />,
  },
];

/** The tabs of emoji and stickers. Hidden tabs stay mounted and keep their state. */
export const EmojiPanel = observer(function EmojiPanel({ keys }: { keys: EmojiKeys }) {
  const { selfEmoIconStore } = createStores();
  const tabs = keys.sendPic ? allTabs : allTabs.filter(({ tab }) => tab !== EmojiTab.Stickers);
  const { tab: current } = tabs.find(({ tab }) => tab === selfEmoIconStore.emoTabIndex) ?? tabs[0];
  return (
    <View style={styles.panel}>
      <View style={styles.content}>
        {tabs.map(({ tab, draw }) => (
          <Activity key={tab} mode={tab === current ? 'visible' : 'hidden'}>
            {draw(keys)}
          </Activity>
        ))}
      </View>
      <View role="tablist" style={styles.tabs}>
        {tabs.map(({ tab, icon, width, height, label }) => (
          <Tap
            key={tab}
            role="tab"
            aria-selected={tab === current}
            label={translate(label)}
            onPress={() => selfEmoIconStore.setEmoTabIndx(tab)}
            style={[styles.tab, tab === current && styles.current]}
          >
            <Picture name={icon} width={width * W} height={height * W} />
          </Tap>
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { height: 204 * W, backgroundColor: colors.page },
  content: { height: 170 * W },
  tabs: { height: 34 * W, flexDirection: 'row', backgroundColor: colors.card },
  tab: { ...centred, width: 48 * W },
  current: { backgroundColor: colors.page },
});
