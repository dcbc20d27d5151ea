import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { translate } from '../../i18n/translate';
import { Picture } from '../Picture';
import { colors } from '../theme';

export enum EmptyListIconType {
  People = 1,
  File = 2,
  Cup = 3,
  Chat = 4,
  Apply = 5,
  Bell = 6,
  Network = 7,
  RegisterCard = 8,
  Task = 9,
  Video = 10,
  Activity = 11,
  PurchaseHistory = 12,
  worldWallBell = 13,
}

const icons = {
  [EmptyListIconType.People]: ['icon_empty_people_grey', 53, 48],
  [EmptyListIconType.File]: ['icon_empty_file_grey', 38, 47],
  [EmptyListIconType.Cup]: ['icon_empty_cup_grey', 30, 51],
  [EmptyListIconType.Chat]: ['icon_empty_chat_grey', 52, 46],
  [EmptyListIconType.Apply]: ['icon_empty_apply_grey', 51, 52],
  [EmptyListIconType.Bell]: ['icon_empty_bell_grey', 41, 42],
  [EmptyListIconType.Network]: ['icon_empty_network_grey', 50, 36],
  [EmptyListIconType.RegisterCard]: ['icon_empty_register_card_grey', 66, 59],
  [EmptyListIconType.Task]: ['icon_empty_task_grey', 42, 48],
  [EmptyListIconType.Video]: ['icon_empty_video_grey', 52, 32],
  [EmptyListIconType.Activity]: ['icon_empty_activity_grey', 73, 70],
  [EmptyListIconType.PurchaseHistory]: ['icon_empty_purchase_history', 49, 31],
  [EmptyListIconType.worldWallBell]: ['worldWallBell', 41, 42],
} as const;

interface Props {
  type?: EmptyListIconType;
  title?: string;
  text: ReactNode;
  tight?: boolean;
  dark?: boolean;
  /** Shown below the text, such as a button that helps. */
  children?: ReactNode;
}

/** Shown by a list without rows. Without a `type`, there is no picture. */
export function EmptyList({ type, title, text, tight, dark, children }: Props) {
  const [name, width, height] = icons[type ?? EmptyListIconType.People] ?? icons[EmptyListIconType.People];
  return (
    <View style={[styles.box, tight && styles.tight]}>
      {type !== undefined && <Picture name={name} width={width} height={height} />}
      {title && <Text style={[styles.title, dark && styles.white]}>{title}</Text>}
      <Text style={[styles.text, dark && styles.soft]}>{text}</Text>
      {children}
    </View>
  );
}

export const NoContacts = observer(() => (
  <EmptyList type={EmptyListIconType.People} text={translate('noContact').trim()} />
));

const styles = StyleSheet.create({
  box: { alignItems: 'center', paddingTop: 120, paddingBottom: 32, paddingHorizontal: 32 },
  tight: { paddingTop: 24, paddingBottom: 24 },
  title: { fontSize: 18, fontWeight: '700', textAlign: 'center', color: colors.words },
  white: { color: colors.nightWords },
  soft: { color: colors.nightSoftWords },
  text: { marginTop: 16, fontSize: 15, lineHeight: 21, textAlign: 'center', color: colors.quiet },
});
