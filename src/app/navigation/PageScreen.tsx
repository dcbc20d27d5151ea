import { observer } from 'mobx-react-lite';
import { type ComponentType, lazy, useContext, useEffect, useReducer, useState } from 'react';
import { Awaited } from '../../components/Awaited';
import { Guarded } from '../../components/Guarded';
import { LoadsOfPage, noLoads } from '../../components/loadsOfPage';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useComeback } from '../../components/useComeback';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { codeUpdate } from '../../platform/codeUpdate';
import { loadPage, type Page, pages, readyPage } from '../../screens/routes';
import { underLateLoading } from '../../services/overlay/underLoading';
import { loadCode } from '../../utils/loadCode';
import { tabNames } from '../tabs/tabNames';
import { answer } from './answers';
import { Blank } from './Blank';
import { Notice } from './Notice';

// biome-ignore lint/suspicious/noExplicitAny: each page is told something else
type Loose = any;

const loaded = new Map<string, ComponentType<Loose>>();

/** A browser fetches a page's code when it is opened, and may be offline just then: the next try begins anew. */
function loadedOnce(name: string, page: Page): ComponentType<Loose> {
  const load = () =>
    loadCode(() => loadPage(page)).catch((): { default: ComponentType<Loose> } => {
      loaded.delete(name);
      return { default: ({ again }) => <NotLoaded name={name} again={again} /> };
    });
  const known = loaded.get(name) ?? readyPage(name) ?? lazy(load);
  loaded.set(name, known);
  return known;
}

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

/** Beside a page: it stands as soon as all of that page does. */
function Standing({ name }: { name: string }) {
  useEffect(() => {
    const isPage = name !== 'ForceUpdate' && loaded.has(name);
    if (isPage) codeUpdate.reportPage().catch(() => {});
  }, [name]);
  return null;
}

/** Every route's screen: its page is loaded when it is shown, and made anew when it is about somebody else. */
export function PageScreen(props: Loose) {
  const { name, params = nothing, madeAt = 0 } = props.route;
  const [, again] = useReducer((tries: number) => tries + 1, 0);
  const screen = useScreen();
  const [give] = useState(() => (value: unknown) => {
    answer(props.route.key, value);
    screen.close();
  });
  const [loads] = useState(noLoads);
  const page = pages[name];
  const Loaded = loadedOnce(name, page);
  return (
    <LoadsOfPage value={loads}>
      <Guarded item={params} otherwise={(retry) => <NotDrawn name={name} again={retry} />}>
        <Awaited fallback={<Blank />}>
          <Loaded key={`${page.id?.(params)} ${madeAt}`} again={again} answer={give} route={{ params }} />
          <Standing name={name} />
        </Awaited>
      </Guarded>
    </LoadsOfPage>
  );
}
