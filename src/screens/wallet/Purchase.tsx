import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { RechargeOption } from '../../api/rechargeApi';
import { Waiting } from '../../components/list/Waiting';
import type { ViewProps } from '../../components/overlay/views';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { useLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { Gender } from '../../models/user';
import { device } from '../../platform/device';
import { getPackages } from '../../services/spending/orders';
import { buyDiamonds } from '../../services/spending/purchase';
import { yuan } from '../../services/wallet/amounts';
import { Balance } from './Balance';
import { Package, Packages } from './Packages';
import { PaySheetFrame } from './PaySheetFrame';

const bankTransferFrom = 10;

const isIos = device.facts().platform === 'ios';

/** The sheet on which members buy diamond packages. */
export default observer(function Purchase({
  showLarge,
  isInCall,
  onLarge,
  onLargeByAccount,
  close,
}: ViewProps<'purchase'>) {
  const [packages, setPackages] = useState<RechargeOption[]>([]);
  const self = createStores().selfStore.userInfo;
  const large = isIos || (showLarge && (self?.vip ?? 0) > bankTransferFrom && self?.gender === Gender.man);

  const [failed, again] = useLoad(async () => {
    // Refresh the balance, which may have changed on another phone.
    createStores().selfStore.refresh();
    setPackages(await getPackages());
  }, []);

  const privileges = (
    <Tap
      onPress={() => {
        close();
        ui.open('RankPrivilegeScreen');
      }}
    >
      <Text numberOfLines={2} style={styles.link}>
        {translate('vipPrivilege')}
      </Text>
    </Tap>
  );
  return (
    <PaySheetFrame title={translate('purchase')} left={privileges} onClose={close}>
      {!packages.length && <Waiting tight failure={failed} onRetry={again} />}
      <ScrollView style={styles.list}>
        <Packages>
          {packages.map((option) => (
            <Package
              key={option.id}
              diamonds={option.currency}
              price={yuan(option.money)}
              extra={option.reward_currency}
              onPress={() => {
                close();
                buyDiamonds(option, isInCall);
              }}
            />
          ))}
          {large && (
            <Package badge={isIos ? '30%' : undefined} onPress={isIos ? onLargeByAccount : onLarge}>
              <Text style={styles.large}>{translate('large')}</Text>
            </Package>
          )}
        </Packages>
      </ScrollView>
      <Balance help={!isInCall} />
    </PaySheetFrame>
  );
});

const styles = StyleSheet.create({
  list: { maxHeight: 360 * W },
  link: { fontSize: type.small, color: colors.goldInk },
  large: {
    paddingHorizontal: 10 * W,
    fontSize: 16 * W,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.words,
  },
});
