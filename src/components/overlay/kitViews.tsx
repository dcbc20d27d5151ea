/** Registers the small views that belong to no feature, under their names for `ui.show`. */
import { StyleSheet, Text } from 'react-native';
import type { Pointing } from '../../services/overlay/views';
import { ActionSheetPanel } from '../ActionSheetPanel';
import { LoadingBox } from '../LoadingBox';
import { SuccessTextTip, SuccessTipCard } from '../Success';
import { colors, Style, W } from '../theme';
import { VipUpgradeTip } from '../user/VipUpgradeTip';
import type { Popover } from './layer';
import { registerView } from './views';

/** The options of a popover: a black card that points at what it explains. */
const pointing = (at: Pointing, options?: Partial<Popover>): Popover => ({
  kind: 'popover',
  ...at,
  ...options,
});

registerView('actionSheet', ActionSheetPanel, { kind: 'pull', ofPage: true, backdrop: 0.8 });
registerView('loadingBox', LoadingBox, { kind: 'pop', modal: true, animated: false, backdrop: 0.3 });
registerView('vipUpgradeTip', VipUpgradeTip, (at) => pointing(at));
registerView('successCard', SuccessTipCard, { kind: 'pop', modal: true, backdrop: 0.8 });
registerView('successLine', SuccessTextTip, { kind: 'pop', top: 0.33 * Style.Constants.windowHeight });
registerView(
  'textPopover',
  ({ text }) => <Text style={styles.text}>{text}</Text>,
  ({ from, anchor, align, direction, corner }) =>
    pointing({ from, anchor, align }, { direction, directionOffset: 6, arrowCorner: corner }),
);

const styles = StyleSheet.create({
  text: {
    width: 265 * W,
    padding: 20 * W,
    fontSize: 14 * W,
    lineHeight: 18 * W,
    color: colors.nightSoftWords,
  },
});
