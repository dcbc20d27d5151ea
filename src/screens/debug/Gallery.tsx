import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ComponentType, lazy, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { LazySuspense } from '../../components/LazySuspense';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { colors, touch, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import type { PageProps } from '../../core/ui';
import { loadDictionary } from '../../services/language/dictionary';

/**
 * A section of the gallery. Its code is loaded when it is opened, because some sections need the whole app
 * around them.
 */
const section = (load: () => Promise<ComponentType>) => lazy(async () => ({ default: await load() }));
const dialogs = (look: 'light' | 'dark') =>
  section(async () => {
    const { Dialogs } = await import('./gallery/Dialogs');
    return () => <Dialogs look={look} />;
  });
const notices = (of: 'private' | 'club' | 'world') =>
  section(async () => {
    const { Notices } = await import('./gallery/Notices');
    return () => <Notices of={of} />;
  });

const sections: Record<string, ComponentType> = {
  Basics: section(async () => (await import('./gallery/Basics')).Basics),
  Dialogs: dialogs('light'),
  'Dark dialogs': dialogs('dark'),
  Overlays: section(async () => (await import('./gallery/Overlays')).Overlays),
  People: section(async () => (await import('./gallery/People')).People),
  Lists: section(async () => (await import('./gallery/Lists')).Lists),
  'Long list': section(async () => (await import('./gallery/LongList')).LongList),
  Controls: section(async () => (await import('./gallery/Controls')).Controls),
  Forms: section(async () => (await import('./gallery/Forms')).Forms),
  Pictures: section(async () => (await import('./gallery/Pictures')).Pictures),
  Media: section(async () => (await import('./gallery/Media')).Media),
  Messages: section(async () => (await import('./gallery/Messages')).Messages),
  'Private notices': notices('private'),
  'Club notices': notices('club'),
  'World notices': notices('world'),
};

/** Switches the app to the other language, without telling the service. */
async function turnLanguage(): Promise<void> {
  const { appStore } = createStores();
  const lang = appStore.lang === 'zh' ? 'en' : 'zh';
  const texts = await loadDictionary(lang);
  runInAction(() => Object.assign(appStore, { lang, translation: texts }));
}

/** Shows every component of the UI kit in all its states, in both languages. */
export default observer(function Gallery({ route }: PageProps<'Gallery'>) {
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
              onPress={() => setName(section)}
              style={[styles.tab, section === name && styles.chosen]}
            >
              <Text style={styles.text}>{section}</Text>
            </Tap>
          ))}
        </ScrollView>
      </View>
      <ScrollView key={name + lang}>
        <LazySuspense fallback={null}>
          <Section />
        </LazySuspense>
      </ScrollView>
    </Screen>
  );
});

const styles = StyleSheet.create({
  tab: { height: touch, justifyContent: 'center', paddingHorizontal: 12 * W },
  chosen: { borderBottomWidth: 2, borderBottomColor: colors.gold },
  text: { fontSize: type.small, color: colors.words },
});
