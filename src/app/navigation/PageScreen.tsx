import { observer } from 'mobx-react-lite';
import { useContext, useEffect, useReducer, useState } from 'react';
import { Guarded } from '../../components/Guarded';
import { LoadsOfPage, noLoads } from '../../components/loadsOfPage';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useComeback } from '../../components/useComeback';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { codeUpdate } from '../../platform/codeUpdate';
import { loadPage, pages, readyPage } from '../../screens/routes';
import { underLateLoading } from '../../services/overlay/underLoading';
import { loadCode } from '../../utils/loadCode';
import { tabNames } from '../tabs/tabNames';
import { answer } from './answers';
import { Coming } from './Coming';
import { Notice } from './Notice';

// biome-ignore lint/suspicious/noExplicitAny: each page is told something else
type Loose = any;

/** Nothing of a page is there: the rest of the app stays as it is, and the member goes back, or tries again. */
const missing = (text: TextKey, name: string, again: () => void) => (
  <Screen dark left={name in tabNames ? null : undefined}>
    <Notice text={translate(text)} button={translate('tryAgain')} onPress={again} />
  </Screen>
);

const NotLoaded = observer(({ name, again }: { name: string; again: () => void }) => {
  useComeback(true, again);
  return missing('networkUnconnected', name, again);
});

/** What the page had begun to load leaves with it: it is read while this is drawn for the first time. */
function NotDrawn({ name, again }: { name: string; again: () => void }) {
  const loads = useContext(LoadsOfPage)!;
  const [begun] = useState(() => [...loads]);
  const retry = async () => {
    await underLateLoading(() => Promise.allSettled(begun.map(async (load) => load.current())));
    loads.clear();
    again();
  };
  return missing('pageNotShown', name, retry);
}

const nothing = {};

/** A browser fetches a page's code when it is opened, and may be offline just then: the next try begins anew. */
function useCode(name: string) {
  const [tries, again] = useReducer((tries: number) => tries + 1, 0);
  const [state, setState] = useState({ tries, isMissing: false });
  const page = readyPage(name);
  const isThere = page !== undefined;
  useEffect(() => {
    if (isThere) return;
    let isAsked = true;
    const settle = (isMissing: boolean) => isAsked && setState({ tries, isMissing });
    loadCode(() => loadPage(name)).then(
      () => settle(false),
      () => settle(true),
    );
    return () => {
      isAsked = false;
    };
  }, [name, isThere, tries]);
  return { page, isMissing: state.isMissing && state.tries === tries, isFirstTry: tries === 0, again };
}

/** Beside a page: it stands as soon as all of that page does. */
function Standing({ name }: { name: string }) {
  useEffect(() => {
    if (name !== 'ForceUpdate') codeUpdate.reportPage().catch(() => {});
  }, [name]);
  return null;
}

/** Every route's screen: its page is loaded when it is shown, and made anew when it is about somebody else. */
export function PageScreen(props: Loose) {
  const { name, params = nothing, madeAt = 0 } = props.route;
  const screen = useScreen();
  const [give] = useState(() => (value: unknown) => {
    answer(props.route.key, value);
    screen.close();
  });
  const [loads] = useState(noLoads);
  const { id, dark } = pages[name];
  const { page: Loaded, isMissing, isFirstTry, again } = useCode(name);
  if (isMissing) return <NotLoaded name={name} again={again} />;
  if (!Loaded) return <Coming dark={dark} atOnce={!isFirstTry} />;
  return (
    <LoadsOfPage value={loads}>
      <Guarded item={params} otherwise={(retry) => <NotDrawn name={name} again={retry} />}>
        <Loaded key={`${id?.(params)} ${madeAt}`} answer={give} route={{ params }} />
        <Standing name={name} />
      </Guarded>
    </LoadsOfPage>
  );
}
