import type { ReactNode } from 'react';
import { Waiting } from '../../components/list/Waiting';
import { Header } from '../../components/screen/Header';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { translate } from '../../i18n/translate';

interface Props<Record> {
  /** The result of `useLoaded`. */
  loaded: [record: Record | undefined, failure: Error | undefined, again: () => void];
  title?: string;
  /** Replaces the title. */
  heading?: ReactNode;
  children: (record: Record) => ReactNode;
}

/** The page frame of a questionnaire's results, with a close button at the top right. */
export function RecordPage<Record>({ loaded, title, heading, children }: Props<Record>) {
  const screen = useScreen();
  const [record, failure, again] = loaded;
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
      {record ? children(record) : <Waiting failure={failure} onRetry={again} />}
    </Screen>
  );
}
