import { useState } from 'react';
import { Pager } from '../../components/Pager';
import { Header } from '../../components/screen/Header';
import { Screen } from '../../components/screen/Screen';
import { useScreen, useWhileFront } from '../../components/screen/useScreen';
import { useOnOpen } from '../../components/useOnOpen';
import { createStores } from '../../core/registry';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { GlamourPrize } from './GlamourPrize';
import { RankListTab } from './RankListTab';
import { RankTabBar } from './RankTabBar';

const pages = [<RankListTab key="tab1" tab="tab1" />, <RankListTab key="tab2" tab="tab2" />];

/** The most admired women, and beside them the most generous members. */
export default function RankTab({ route: { params } }: PageProps<'RankTab'>) {
  const [index, setIndex] = useState(Number(params?.type) === 1 ? 1 : 0);
  const screen = useScreen();
  useWhileFront(() => createStores().homeTabStore.getHasNewGirl());
  useOnOpen(() => {
    if (params?.showDialog)
      screen.open((close) => <GlamourPrize close={close} />, { kind: 'pop', backdrop: 0.8 });
  });
  return (
    <Screen
      dark
      title={translate('worldRanking')}
      header={
        <Header dark>
          <RankTabBar index={index} onIndex={setIndex} />
        </Header>
      }
    >
      <Pager pages={pages} index={index} onIndex={setIndex} />
    </Screen>
  );
}
