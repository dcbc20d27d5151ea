import { expect, vi } from 'vitest';
import { PackType } from '../../src/models/chat';
import { testPayments, yueran } from './situations';

const grace = '10003';
const stranger = '10030';

testPayments({
  'a gift': {
    route: 'POST /gifts/send2',
    price: 3,
    async open({ stores, sendGift }) {
      await stores.giftStore.getGiftList(true);
      const [giftItem] = stores.giftStore.localGiftList;
      return () => sendGift({ giftItem, num: 3, receiver_id: yueran, isPrivate: false });
    },
  },
  'a gift for a stranger': {
    route: 'POST /gifts/send2',
    price: 5,
    async open({ stores, sendGift }) {
      await stores.giftStore.getGiftList(true);
      const giftItem = stores.giftStore.localGiftList[1];
      return () => sendGift({ giftItem, num: 1, receiver_id: stranger, isPrivate: false, note: 'Hi' });
    },
  },
  'a gift during a call': {
    route: 'POST /gifts/video',
    price: 10,
    addsUp: true,
    async open({ stores }) {
      const { VideoSession } = await import('../../src/services/call/VideoSession');
      const { sendCallGift } = await import('../../src/screens/call/sendCallGift');
      await stores.giftStore.getGiftList(true);
      stores.videoCallStore.setSession(new VideoSession(yueran, 'talking'));
      return () => sendCallGift(stores.giftStore.localGiftList[2], false);
    },
  },
  'a packet for a club': {
    route: 'POST /clubs/packet',
    price: 500,
    async open({ stores }) {
      const { sendPacket } = await import('../../src/screens/packet/sendPacket');
      await vi.waitFor(() => expect(stores.selfStore.allClubList).not.toEqual([]));
      const params = { type: PackType.Reward, clubId: stores.selfStore.allClubList[0].id } as const;
      return () => sendPacket({ params, money: '50', count: '2', remark: '', punished: 1 }, () => {});
    },
  },
  'likes for a post': {
    route: 'POST /world_moment/*',
    price: 60,
    addsUp: true,
    async open({ stores, switchOffQuestion }) {
      await switchOffQuestion('world_wall_like', 'world_moment_like_prices');
      const { worldWallApi } = await import('../../src/api/worldWallApi');
      const { WorldWallLikeService } = await import('../../src/screens/wall/likes/WorldWallLikeService');
      const [post] = (await worldWallApi.getWorldWallListWithUserId(0, 1, grace)).list;
      const price = Number(stores.appStore.backendConfig?.world_moment_like_prices);
      return () => WorldWallLikeService.like(post, 60 / price);
    },
  },
  'likes for an entry': {
    route: 'POST /competition/like',
    price: 20,
    addsUp: true,
    async open() {
      const { competitionApi } = await import('../../src/api/competitionApi');
      const { giveLikes } = await import('../../src/screens/competition/giveLikes');
      const { list } = await competitionApi.getCompetitionRanking('', 0, 1);
      return () => giveLikes(list[0].submit_id, 2, false);
    },
  },
});
