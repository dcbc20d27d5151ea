import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import type { Id } from '../../api/types';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { Screen } from '../../components/screen/Screen';
import { useWhileFront } from '../../components/screen/useScreen';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';
import { diamondsAsYuan } from '../../services/wallet/amounts';
import { RefreshState } from '../../stores/paging/PagedList';
import { CompetitionVideoItem } from './CompetitionVideoItem';
import { LikesOfPage, useLikes } from './likes/useLikes';

/** Tells a member who has just entered a video that friends outside the app can like it for free. */
async function inviteToShare(submitId: Id): Promise<void> {
  const price = createStores().appStore.backendConfig?.competition_like_prices;
  const text = format(translate('uploadVideoSuccessfullyContent'), { money: diamondsAsYuan(price) });
  const dialog = dialogOf('uploadVideoSuccessfullyTitle', { text }, 'inviteNowBtn');
  const { type } = await ui.ask({ ...dialog, closeBtn: true });
  if (type === 'confirm') ui.open('ActivityDetailScreen', { submit_id: submitId, needShare: true });
}

/** All videos of the competition. */
export default observer(function WorldActivityAllScreen({
  route: { params = {} },
}: PageProps<'WorldActivityAllScreen'>) {
  const { worldActivityAllStore: store } = createStores();
  const { competitionInfo, needShare, submit_id } = params;
  const likes = useLikes({ onLiked: store.updateThisDiamonds });

  useWhileFront(() => {
    if (competitionInfo) store.getCompetitionSubList(RefreshState.FirstLoad, competitionInfo.id);
    else ui.toast(translate('outTimeContent'));
  });
  useEffect(() => {
    if (needShare && submit_id !== undefined) inviteToShare(submit_id);
  }, [needShare, submit_id]);

  return (
    <Screen dark title={translate('allCompetitionVideo')}>
      <LikesOfPage value={likes}>
        <PagedListView
          paged={store.result}
          Row={CompetitionVideoItem}
          keyOf={({ submit_id: id }) => id}
          onScroll={likes.moveOn}
          empty={<EmptyList dark type={EmptyListIconType.Activity} text={translate('noCompetitionVideo')} />}
        />
      </LikesOfPage>
    </Screen>
  );
});
