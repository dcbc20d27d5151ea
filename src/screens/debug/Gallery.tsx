import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ComponentType, lazy, Suspense, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { colors, touch, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { loadDictionary } from '../../i18n/dictionary';
import { Basics } from './gallery/Basics';
import { Controls } from './gallery/Controls';
import { Dialogs } from './gallery/Dialogs';
import { Lists } from './gallery/Lists';
import { LongList } from './gallery/LongList';
import { Media } from './gallery/Media';
import { Overlays } from './gallery/Overlays';
import { People } from './gallery/People';
import { Pictures } from './gallery/Pictures';

/** These need the whole app around them; the other sections also run by themselves. */
const Messages = lazy(async () => ({ default: (await import('./gallery/Messages')).Messages }));
const Notices = lazy(async () => ({ default: (await import('./gallery/Notices')).Notices }));

const sections: Record<string, ComponentType> = {
  Basics,
  Dialogs: () => <Dialogs look="light" />,
  'Dark dialogs': () => <Dialogs look="dark" />,
  Overlays,
  People,
  Lists,
  'Long list': LongList,
  Controls,
  Pictures,
  Media,
  Messages,
  'Private notices': () => <Notices of="private" />,
  'Club notices': () => <Notices of="club" />,
  'World notices': () => <Notices of="world" />,
};

/** Speaks the other language here and now, without telling the service. */
async function turnLanguage(): Promise<void> {
  const { appStore } = createStores();
  const lang = appStore.lang === 'zh' ? 'en' : 'zh';
  const texts = await loadDictionary(lang);
  runInAction(() => Object.assign(appStore, { lang, translation: texts }));
}

/** Every part of the kit in its states, in both languages. */
export default observer(function Gallery({ route }: { route?: { params?: { section?: string } } }) {
  const [name, setName] = useState(route?.params?.section ?? 'Basics');
  const Section = sections[name];
  const { lang } = createStores().appStore;
  return (
    <Screen title="Gallery" right={{ text: lang === 'zh' ? 'English' : '中文', onPress: turnLanguage }}>
      <View>
        <ScrollView horizontal role="tablist" showsHorizontalScrollIndicator={false}>
          {Object.keys(sections).map((section) => (
            <Tap
              key={section}
              role="tab"
              aria-selected={section === name}
              hitSlop={0}
              onPress={() => setName(section)}
              style={[styles.tab, section === name && styles.chosen]}
            >
              <Text style={styles.text}>{section}</Text>
            </Tap>
          ))}
        </ScrollView>
      </View>
      <ScrollView key={name + lang}>
        <Suspense>
          <Section />
        </Suspense>
      </ScrollView>
    </Screen>
  );
});

const styles = StyleSheet.create({
  tab: { height: touch, justifyContent: 'center', paddingHorizontal: 12 * W },
  chosen: { borderBottomWidth: 2, borderBottomColor: colors.gold },
  text: { fontSize: type.small, color: colors.inkSoft },
});
