import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { withoutAccents } from '../../utils/text/typed';
import { Dot } from '../Badge';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { colors, hairline, row, type, W } from '../theme';
import { Field } from './Field';
import { profileFormStyles as form } from './profileFormStyles';

interface FormRow {
  /** The label at the left end of the row. */
  left: string;
  content?: string | null;
  /** With this function, the row is a field to type in, which begins empty. */
  onChangeText?: (text: string) => void;
  onPicker?: () => void;
  _placeholder?: string;
  /** Shown when `content` is missing. */
  _text?: string;
  inputMaxLength?: number;
  /** The field accepts only letters, Chinese characters and spaces. */
  isFilterText?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface ClubRow {
  left: string;
  content?: ReactNode;
  /** The most lines that the value takes. */
  lines?: 1 | 2;
  onNavigation: () => void;
  borderBottomFlag?: boolean;
  /** Whether the row ends with an arrow. */
  rightImg?: boolean;
  /** Shows a dot: something new waits behind the row. */
  clubShowRed?: boolean;
  /** The value is a number of roses. */
  isRose?: boolean;
  /** A second line, below the value. */
  note?: string;
  contentColor?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

type Props = (FormRow & { clubFlag?: false }) | (ClubRow & { clubFlag: true });

/** A labelled line: of a dark profile form, or of the white settings of a club. */
export const ProfileInfoRow = (props: Props) => (props.clubFlag ? <Club {...props} /> : <Form {...props} />);

function Form({ left, content, onChangeText, onPicker, _text, style, ...field }: FormRow) {
  const label = <Text style={form.label}>{left}</Text>;
  const arrow = (
    <View style={styles.arrow}>
      <Picture name="arrow_right_grey_icon" size={14 * W} />
    </View>
  );
  if (onChangeText)
    return (
      <View style={[form.row, style]}>
        {label}
        <TypedValue label={left} onChangeText={onChangeText} {...field} />
        {arrow}
      </View>
    );
  return (
    <Tap label={`${left} ${content || _text || ''}`} onPress={onPicker} style={[form.row, style]}>
      {label}
      <Text numberOfLines={1} style={[form.value, styles.middle, !content && styles.missing]}>
        {content || _text}
      </Text>
      {arrow}
    </Tap>
  );
}

const unwanted = /[^a-zA-Z\u4E00-\u9FA5\s]/g;

function TypedValue({
  label,
  onChangeText,
  _placeholder,
  inputMaxLength = 20,
  isFilterText = false,
}: Pick<FormRow, '_placeholder' | 'inputMaxLength' | 'isFilterText'> & {
  label: string;
  onChangeText: (text: string) => void;
}) {
  const [text, setText] = useState('');
  const accepted = (typed: string) => (isFilterText ? withoutAccents(typed).replace(unwanted, '') : typed);
  return (
    <Field
      aria-label={label}
      value={text}
      onChangeText={(typed) => {
        setText(typed);
        onChangeText(accepted(typed));
      }}
      // The text is filtered only when the field loses the focus: Chinese input methods write apostrophes
      // between the syllables until a character is chosen.
      onBlur={() => setText(accepted)}
      placeholder={_placeholder}
      maxLength={inputMaxLength}
      returnKeyType="done"
      style={[form.value, styles.middle, styles.field]}
    />
  );
}

function Club(props: ClubRow) {
  const {
    left,
    content,
    lines = 1,
    onNavigation,
    rightImg = true,
    clubShowRed,
    isRose,
    note,
    contentColor,
    style,
  } = props;
  return (
    <Tap onPress={onNavigation} style={[styles.club, props.borderBottomFlag && styles.clubLine, style]}>
      <Text style={styles.clubLabel}>{left}</Text>
      {clubShowRed && <Dot />}
      <View style={[styles.clubValue, !rightImg && styles.withoutArrow]}>
        {isRose && (
          <>
            <Picture name="rose" width={22} height={24} />
            <Text style={styles.clubText}>X</Text>
          </>
        )}
        <Text numberOfLines={lines} style={[styles.clubText, styles.shrink, contentColor]}>
          {content}
        </Text>
      </View>
      {rightImg && <Picture name="clubRightIcon" size={14 * W} />}
      {note && <Text style={[styles.note, rightImg && styles.besideArrow]}>{note}</Text>}
    </Tap>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, minWidth: 0 },
  missing: { color: colors.softWords },
  field: { height: 44, paddingVertical: 0 },
  arrow: { width: 24 * W, alignItems: 'flex-end' },

  club: {
    ...row,
    flexWrap: 'wrap',
    alignContent: 'center',
    gap: 4 * W,
    minHeight: 60 * W,
    paddingVertical: 6 * W,
    marginHorizontal: 30 * W,
    backgroundColor: colors.page,
  },
  clubLine: { borderBottomWidth: hairline, borderBottomColor: '#BFBFBF' },
  clubLabel: { fontSize: 16 * W, color: '#5C5C5C' },
  clubValue: {
    ...row,
    flex: 1,
    justifyContent: 'flex-end',
    gap: 4 * W,
    marginLeft: 8 * W,
    marginRight: 4 * W,
  },
  withoutArrow: { marginRight: 14 },
  clubText: { fontSize: 16 * W, color: colors.words },
  note: { width: '100%', fontSize: type.fine, textAlign: 'right', color: colors.softWords },
  besideArrow: { paddingRight: 22 * W },
  shrink: { flexShrink: 1, textAlign: 'right' },
});
