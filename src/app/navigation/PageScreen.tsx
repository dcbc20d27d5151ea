import { observer } from 'mobx-react-lite';
import { useContext, useEffect, useReducer, useState } from 'react';
import { ErrorBoundary } from '../../components/ErrorBoundary';
import { LoadsOfPage, noLoads } from '../../components/loadsOfPage';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useRetryOnReconnect } from '../../components/useRetryOnReconnect';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { codeUpdate } from '../../platform/codeUpdate';
import { loadCode } from '../../platform/codeUpdate/loadCode';
import { loadPage, pages, readyPage } from '../../screens/routes';
import { underLateLoading } from '../../services/overlay/underLoading';
import { tabNames } from '../tabs/tabNames';
import { answer } from './answers';
import { Notice } from './Notice';
import { PagePlaceholder } from './PagePlaceholder';

// biome-ignore lint/suspicious/noExplicitAny: each page has params of its own
type Loose = any;

/**
 * Replaces a page that could not be loaded or rendered. The rest of the app keeps working; the member can go
 * back or try again.
 */
const missing = (text: TextKey, name: string, again: () => void) => (
  <Screen dark left={name in tabNames ? null : undefined}>
    <Notice text={translate(text)} button={translate('tryAgain')} onPress={again} />
  </Screen>
);

const NotLoaded = observer(({ name, again }: { name: string; again: () => void }) => {
  useRetryOnReconnect(true, again);
  return missing('notLoaded', name, again);
});

/**
 * Shown when a page threw an error while it rendered. The button first calls the functions that load the
 * page's data. They are copied in the first render, because they are removed when the page unmounts.
 */
function NotRendered({ name, again }: { name: string; again: () => void }) {
  const loads = useContext(LoadsOfPage)!;
  const [copied] = useState(() => [...loads]);
  const retry = async () => {
    await underLateLoading(() => Promise.allSettled(copied.map(async (load) => load.current())));
    loads.clear();
    again();
  };
  return missing('pageNotShown', name, retry);
}

const nothing = {};

/** Loads the code of a page. If that fails, as in a browser that is offline, `again` starts a new attempt. */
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

/** Rendered beside a page: its effect only runs once the whole page has rendered without an error. */
function ReportRendered({ name }: { name: string }) {
  useEffect(() => {
    if (name !== 'ForceUpdate') codeUpdate.reportPage().catch(() => {});
  }, [name]);
  return null;
}

/**
 * The screen of every route. Loads the page's code, and remounts the page when it is about another member,
 * club or chat.
 */
export function PageScreen(props: Loose) {
  const { name, params = nothing, madeAt = 0 } = props.route;
  const screen = useScreen();
  const [answerWith] = useState(() => (value: unknown) => {
    answer(props.route.key, value);
    screen.close();
  });
  const [loads] = useState(noLoads);
  const { id, dark } = pages[name];
  const { page: Loaded, isMissing, isFirstTry, again } = useCode(name);
  if (isMissing) return <NotLoaded name={name} again={again} />;
  if (!Loaded) return <PagePlaceholder dark={dark} atOnce={!isFirstTry} />;
  return (
    <LoadsOfPage value={loads}>
      <ErrorBoundary item={params} otherwise={(retry) => <NotRendered name={name} again={retry} />}>
        <Loaded key={`${id?.(params)} ${madeAt}`} answer={answerWith} route={{ params }} />
        <ReportRendered name={name} />
      </ErrorBoundary>
    </LoadsOfPage>
  );
}
