import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Heading } from '../../components/Heading';
import { Row } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { useScrolled } from '../../components/screen/useScrolled';
import { colors, W } from '../../components/theme';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { Gender, type SelfInfo } from '../../models/user';
import { confirmLeaving } from '../../services/overlay/leaving';
import type { Draft } from './useDraft';
import type { PickedField, Pickers } from './usePickers';

interface Props {
  title: TextKey;
  draft: Draft;
  /** Called by the save button, which otherwise saves the draft directly. */
  onSave?: () => void;
  children: ReactNode;
}

const confirmDiscardChanges = confirmLeaving('leaveConfirmation', 'profileEditedHasNotBeenSaved');

/**
 * The frame of pages on which members edit their profile. The title moves into the header when it is scrolled
 * away.
 */
export const DraftScreen = observer(({ title, draft, onSave = draft.save, children }: Props) => {
  const [scrolled, onScroll] = useScrolled();
  return (
    <Screen
      title={scrolled ? translate(title) : ''}
      question={draft.isChanged && confirmDiscardChanges}
      right={{ text: translate('save'), onPress: onSave, disabled: !draft.isChanged, gold: true }}
      form={{ scrollEventThrottle: 16, onScroll }}
    >
      <Heading text={translate(title)} />
      {children}
    </Screen>
  );
});

interface FieldProps {
  label: TextKey;
  value: string | null | undefined;
  /** The golden text that is shown while the field has no value. */
  missing?: TextKey;
  onPress?: () => void;
}

export const ValueRow = observer(({ label, value, missing = 'unfilledLong', onPress }: FieldProps) => (
  <Row
    text={translate(label)}
    value={
      <Text numberOfLines={1} style={[styles.value, !value && styles.missing]}>
        {value || translate(missing).trim()}
      </Text>
    }
    onPress={onPress}
  />
));

export const PickRow = ({ ask, ...row }: PickedField & Partial<FieldProps>) => (
  <ValueRow missing="unselected" onPress={ask} {...row} />
);

/** The first rows of both profile editors. Only women are asked for their weight and measurements. */
export const BodyRows = observer(({ gender, pick }: { gender: SelfInfo['gender']; pick: Pickers }) => (
  <>
    <ValueRow label="gender" value={translate(gender === Gender.man ? 'male' : 'female')} />
    <PickRow {...pick.birthday} />
    <PickRow {...pick.stature} />
    {gender === Gender.woman && <PickRow {...pick.weight} />}
    {gender === Gender.woman && <PickRow {...pick.bwh} />}
  </>
));

const styles = StyleSheet.create({
  value: { maxWidth: 180 * W, textAlign: 'right', fontSize: 16 * W, color: colors.words },
  missing: { fontSize: 15 * W, color: colors.goldInk },
});
