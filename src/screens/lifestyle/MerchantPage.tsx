import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '../../components/Button';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { PageScroll } from '../../components/screen/TickerRoom';
import { Tap } from '../../components/Tap';
import { across, circle, colors, lineAbove, row, Style, type, W } from '../../components/theme';
import { MemberPicture } from '../../components/user/MemberPicture';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import {
  type LifestyleContentBlock,
  LifestyleDetailType,
  type LifestyleMerchant,
  type LifestyleMerchantDetail,
} from '../../models/lifestyle';
import { openHomePage } from '../../services/user/openHomePage';
import { BannerAutoRoll } from './BannerAutoRoll';
import { LifestyleCollectHeart } from './LifestyleCollectHeart';
import { LifestyleMerchantHeader } from './LifestyleMerchantHeader';
import { offerOf } from './offer';
import { useSwipeAway } from './useSwipeAway';

const { windowWidth } = Style.Constants;
/** The page of a place shows its interested members only if there are at least this many. */
const crowd = 10;
const faces = 12;

interface Props {
  detail: LifestyleMerchantDetail;
  /** The merchant's record in the list. Missing when the merchant was opened without a list. */
  merchant?: LifestyleMerchant;
  leave: () => void;
}

/** The details of a place, and the button to book it. */
export const MerchantPage = observer(({ detail, merchant, leave }: Props) => {
  const { top, bottom } = useSafeAreaInsets();
  const offer = offerOf(detail);
  const { collected_num: wanted, collected_list: people = [] } = detail;

  const swipe = useSwipeAway(leave);

  const order = () => {
    const dataSource = merchant ?? { ...detail, info: detail };
    const type = merchant && createStores().lifestyleListStore.currentTab;
    ui.open('ReserveScreen', { type, dataSource });
  };
  const showAll = () => ui.open('CollectionScreen', { merchantId: detail.id, detailScreen: !merchant });
  return (
    <>
      <PageScroll showsVerticalScrollIndicator={false}>
        <BannerAutoRoll files={(detail.banner ?? []).map(({ file_url }) => file_url)} />
        <View style={[styles.bar, { top }]}>
          <Tap label={translate('backApp')} onPress={leave} style={styles.corner}>
            <Picture name="icon_white_back" size={20 * W} />
          </Tap>
          <LifestyleCollectHeart
            id={detail.id}
            wants={detail.is_collect === 1}
            count={merchant ? undefined : wanted}
          />
        </View>
        <View {...(merchant && swipe)}>
          <LifestyleMerchantHeader detail={detail} />
          {wanted >= crowd && (
            <View style={styles.wanted}>
              <Tap style={styles.line} onPress={showAll}>
                <Text style={styles.wantedText}>
                  <Text style={styles.bold}>{wanted}</Text> {translate('wantToGoHere')}
                </Text>
                <Text style={styles.all}>{translate('seeEverybody')}</Text>
                <Picture name="arrow_right_grey_icon" />
              </Tap>
              <View style={styles.faces}>
                {people.slice(0, faces).map(({ user_id, avatar, nickname }) => (
                  <Tap key={user_id} label={nickname} onPress={() => openHomePage(user_id)}>
                    <MemberPicture
                      uri={avatar}
                      thumb={config.imgSize.userAvatarSize_138_138}
                      style={styles.face}
                    />
                  </Tap>
                ))}
              </View>
            </View>
          )}
          <View style={styles.content}>
            {(detail.content ?? []).map((block, at) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: blocks keep their places
              <Block key={at} {...block} />
            ))}
          </View>
        </View>
      </PageScroll>
      <View style={[styles.foot, { paddingBottom: bottom + 10 * W }]}>
        <Button text={offer.main} note={offer.side} free={offer.withCoupon} onPress={order} />
      </View>
    </>
  );
});

function Block({ type: kind, value, width, height }: LifestyleContentBlock) {
  if (kind === LifestyleDetailType.Image)
    return (
      <RemotePicture
        uri={value}
        thumb={config.imgSize.lifestyleContentImgScaleSize}
        style={{
          width: windowWidth - 40,
          height: width && height ? ((windowWidth - 40) * height) / width : 0,
        }}
      />
    );
  if (kind === LifestyleDetailType.Title) return <Text style={styles.title}>{value}</Text>;
  return kind === LifestyleDetailType.Content ? <Text style={styles.body}>{value}</Text> : null;
}

const face = (windowWidth - 100) / 6;

const styles = StyleSheet.create({
  bar: { ...row, ...across, height: 44 * W, justifyContent: 'space-between', paddingHorizontal: 16 * W },
  corner: { width: 44, height: 44, justifyContent: 'center' },
  wanted: { paddingHorizontal: 20, marginTop: 20 },
  line: { ...row, gap: 6 * W, minHeight: 44 },
  wantedText: { flex: 1, fontSize: type.body, color: colors.words },
  bold: { fontWeight: '700', color: colors.words },
  all: { fontSize: type.small, color: colors.softWords },
  faces: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  face: { ...circle(face) },
  content: { padding: 20, paddingTop: 30, gap: 14 },
  title: { fontSize: 18 * W, fontWeight: '700', color: colors.words },
  body: { fontSize: type.body, lineHeight: 24 * W, color: colors.softWords },
  foot: { ...lineAbove, paddingHorizontal: 20, paddingTop: 10 * W, backgroundColor: colors.page },
});
