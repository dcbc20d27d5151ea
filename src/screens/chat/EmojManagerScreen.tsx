import { FlashList } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LoadingLayer } from '../../components/LoadingBox';
import { RowCell } from '../../components/list/RowCell';
import { Waiting } from '../../components/list/Waiting';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { centred, circle, colors, hairline, lineAbove, row, Style, type, W } from '../../components/theme';
import { useLoad } from '../../components/useLoad';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { EmojItem } from '../../models/chat';
import { toggled } from '../../utils/collections';
import { addStickers, deletionDialog } from './addStickers';
import { Sticker, stickerName } from './Sticker';

const cell = Style.Constants.scrolledWidth / 5;

/** The member's sticker collection: adds stickers from the album, and deletes selected ones. */
export default observer(function EmojManagerScreen({ route }: PageProps<'EmojManagerScreen'>) {
  const { bottom } = useSafeAreaInsets();
  const { selfEmoIconStore: store } = createStores();
  const [editing, setEditing] = useState(route.params?.editing ?? false);
  const [selects, setSelects] = useState<readonly string[]>([]);
  /** The progress text, while stickers are being added or deleted. */
  const [busy, setBusy] = useState<string>();
  const [failure, again] = useLoad(() => store.getSelfEmoIconList(), [store]);

  const add = async () => {
    if ((await addStickers(setBusy)) === 'full') setEditing(true);
  };
  const remove = async () => {
    if ((await ui.ask(deletionDialog('emojCannotResume'))).type !== 'confirm') return;
    setBusy(translate('_loading'));
    await store.removeEmoIcon(selects.map((id) => store.list.findIndex(({ file_id }) => file_id === id)));
    setBusy(undefined);
    setEditing(false);
    setSelects([]);
  };
  const toggle = ({ file_id }: EmojItem) => setSelects(toggled(selects, file_id));

  return (
    <Screen
      title={translate('emojTitile') + (store.count === undefined ? '' : `(${store.count})`)}
      right={{
        text: translate(editing ? 'cancel' : 'emojEdit'),
        onPress: () => busy === undefined && setEditing(!editing),
      }}
    >
      <FlashList
        CellRendererComponent={RowCell}
        data={[...(config.canAddEmoj ? [undefined] : []), ...store.list]}
        numColumns={5}
        ListFooterComponent={
          store.count === undefined ? <Waiting tight failure={failure} onRetry={again} /> : null
        }
        extraData={[editing, selects]}
        keyExtractor={(item) => item?.file_id ?? 'add'}
        renderItem={({ item, index }) =>
          item ? (
            <Tap
              role={editing ? 'checkbox' : 'img'}
              aria-checked={editing ? selects.includes(item.file_id) : undefined}
              label={stickerName(index)}
              disabled={!editing}
              onPress={() => toggle(item)}
              style={styles.cell}
            >
              <Sticker item={item} size={50 * W} />
              {editing &&
                (selects.includes(item.file_id) ? (
                  <Picture name="icon_yellow_right" size={18 * W} style={styles.mark} />
                ) : (
                  <View style={[styles.mark, styles.free]} />
                ))}
            </Tap>
          ) : (
            <Tap
              label={translate('onlyAdd')}
              disabled={editing || busy !== undefined}
              onPress={add}
              style={styles.cell}
            >
              <Picture name="icon_club_add" />
            </Tap>
          )
        }
      />
      {editing && (
        <View style={[styles.foot, { marginBottom: bottom }]}>
          <Text style={styles.text}>{format(translate('emojSelectedLength'), { 0: selects.length })}</Text>
          <Tap disabled={!selects.length} onPress={remove} style={!selects.length && styles.dim}>
            <Text style={styles.delete}>{translate('del')}</Text>
          </Tap>
        </View>
      )}
      <LoadingLayer loading={busy !== undefined} text={busy} />
    </Screen>
  );
});

const styles = StyleSheet.create({
  cell: {
    ...centred,
    width: cell,
    height: cell,
    borderRightWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: colors.line,
  },
  mark: { position: 'absolute', top: 5 * W, right: 5 * W },
  free: {
    ...circle(18 * W),
    borderWidth: 1,
    borderColor: colors.softWords,
    backgroundColor: 'rgba(255,255,255,0.6)',
  },
  foot: { ...row, ...lineAbove, height: 50 * W, justifyContent: 'space-between', paddingHorizontal: 16 * W },
  text: { fontSize: type.body, color: colors.words },
  delete: { fontSize: type.body, fontWeight: '600', color: colors.danger },
  dim: { opacity: 0.5 },
});
