import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Backdrop } from '../../components/Backdrop';
import { PagedListView } from '../../components/list/PagedListView';
import { useSharedList } from '../../components/list/useSharedList';
import { Header } from '../../components/screen/Header';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { across, colors, edge, row, Style, type, W } from '../../components/theme';
import { useOnOpen } from '../../components/useOnOpen';
import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { RefreshState } from '../../stores/paging/PagedList';
import { AnimatePopOver } from './entry/AnimatePopOver';
import { LikerRow } from './entry/LikerRow';
import { ShareSheet } from './entry/ShareSheet';
import { SubmissionVideoPlayer } from './entry/SubmissionVideoPlayer';
import { LikeButton } from './likes/LikeButton';
import { LikesOfPage, useLikes } from './likes/useLikes';

/** A video of the competition, and the members who like it. */
export default observer(function ActivityDetailScreen({
  route: { params = {} },
}: PageProps<'ActivityDetailScreen'>) {
  const { submit_id, needShare } = params;
  const { worldActivityDetailStore: store } = createStores();
  const page = useScreen();
  const [hasTip, setHasTip] = useState(false);
  const likes = useLikes({ onLiked: store.updateThisDiamonds, again: true });

  const openSheet = () => page.open((close) => <ShareSheet close={close} />, { kind: 'pull', backdrop: 0.5 });

  useSharedList(store.result, submit_id);
  useOnOpen(() => {
    if (submit_id === undefined) ui.toast(translate('outTimeContent'));
    if (needShare) openSheet();
    persisted
      .hasSharedEntry()
      .get()
      .then((seen) => setHasTip(!seen));
  });

  const share = () => {
    persisted.hasSharedEntry().trySet(true);
    setHasTip(false);
    const status = store.activityDetail?.check_status;
    if (status === 1 || status === 2) openSheet();
    else if (status) ui.ask(dialogOf('cannotShareTitleText', 'videoStatusReject', 'onlyConfirm'));
  };

  return (
    <Screen dark header={null}>
      <LikesOfPage value={likes}>
        <PagedListView
          paged={store.result}
          Row={LikerRow}
          keyOf={({ user, ranking }) => user.id || `${ranking} ${user.nickname}`}
          pull={false}
          footerTexts={{ noMoreData: '' }}
          onScroll={likes.moveOn}
          ListHeaderComponent={<Film />}
        />
        <Backdrop name="detailFill" height={112 * W} stretch />
        <View style={styles.bar} pointerEvents="box-none">
          <Header
            over
            title={translate('competitionEntry')}
            right={{ icon: 'icon_share', text: translate('shareText'), onPress: share }}
          />
          {hasTip && store.activityDetail && <AnimatePopOver />}
        </View>
      </LikesOfPage>
    </Screen>
  );
});

const Film = observer(() => {
  const { activityDetail: entry, result } = createStores().worldActivityDetailStore;
  // Show no entry if loading it has failed: the list of likes shows the failure.
  if (!entry && result.refreshState === RefreshState.Failure) return <View style={styles.none} />;
  return (
    <View>
      {entry ? (
        <SubmissionVideoPlayer key={entry.file.file_url} data={entry} />
      ) : (
        <View style={styles.film} />
      )}
      <View style={styles.likes}>
        <Text style={styles.heading}>{translate('competitionLikesRank')}</Text>
        {entry && (
          <>
            <View style={styles.hint}>
              <Text style={styles.hintText}>{translate('clickAssistText')}</Text>
            </View>
            <LikeButton entry={entry} />
          </>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { ...across, top: 0 },
  film: {
    height: (496 * Style.Constants.scrolledWidth) / 375,
    backgroundColor: colors.nightField,
  },
  none: { height: 112 * W },
  likes: { ...row, height: 60 * W, columnGap: 10 * W, paddingHorizontal: edge },
  heading: { flex: 1, fontSize: 17 * W, fontWeight: '700', color: colors.gold },
  hint: {
    paddingVertical: 4 * W,
    paddingHorizontal: 8 * W,
    borderRadius: 4,
    borderBottomRightRadius: 0,
    backgroundColor: colors.danger,
  },
  hintText: { fontSize: type.tiny, color: colors.nightWords },
});
