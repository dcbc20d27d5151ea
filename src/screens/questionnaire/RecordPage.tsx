import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { LoadingLayer } from '../../components/LoadingBox';
import { Waiting } from '../../components/list/Waiting';
import { Header } from '../../components/screen/Header';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { translate } from '../../i18n/translate';

interface Loaded<Record> {
  record: Record | undefined;
  isLoading: boolean;
  load: () => void;
}

/** Asks when the page opens. A later answer that never comes leaves what was there. */
export function useRecord<Record>(ask: () => Promise<Record>): Loaded<Record> {
  const [record, setRecord] = useState<Record>();
  const [isLoading, setLoading] = useState(true);
  const latest = useRef(ask);
  latest.current = ask;
  const load = useCallback(() => {
    setLoading(true);
    latest
      .current()
      .then(setRecord, () => {}) // the page offers to try again
      .finally(() => setLoading(false));
  }, []);
  useEffect(load, [load]);
  return { record, isLoading, load };
}

interface Props<Record> extends Loaded<Record> {
  title?: string;
  /** In place of the title. */
  heading?: ReactNode;
  children: (record: Record) => ReactNode;
}

/** What came of a questionnaire, with the way out at the top right. */
export function RecordPage<Record>({ record, isLoading, load, title, heading, children }: Props<Record>) {
  const screen = useScreen();
  return (
    <Screen
      header={
        <Header
          left={null}
          title={title}
          right={{ icon: 'dismiss_icon', label: translate('cancel'), onPress: () => screen.close() }}
        >
          {heading}
        </Header>
      }
    >
      {record ? children(record) : !isLoading && <Waiting failure onRetry={load} />}
      <LoadingLayer loading={isLoading} />
    </Screen>
  );
}
