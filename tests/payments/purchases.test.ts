import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, vi } from 'vitest';
import { AvatarFrame } from '../../src/models/user';
import { service } from '../world';
import { leo, loadSpend, testPayments } from './situations';

testPayments({
  'a new name for a club': {
    route: 'PUT /clubs/*',
    price: 200,
    once: true,
    async open({ stores }) {
      const { clubApi } = await import('../../src/api/clubApi');
      const { clubName } = await import('../../src/services/spending/clubs');
      await vi.waitFor(() => expect(stores.selfStore.createClubList).not.toEqual([]));
      const [{ id: clubId }] = stores.selfStore.createClubList;
      await clubApi.renameClub(clubId, 'The first one is free');
      const spend = await loadSpend();
      return async () => (await spend(clubName, { clubId, name: 'Night Owls' }, 200)).paid;
    },
  },
  'a frame': {
    route: 'POST /avatarframe',
    price: 13_000,
    once: true,
    async open() {
      const { frame } = await import('../../src/services/spending/own');
      const spend = await loadSpend();
      const wish = { id: 1, type: AvatarFrame.Christmas2019 };
      return async () => (await spend(frame, wish, 13_000)).paid;
    },
  },
  'a change of the nickname': {
    route: 'POST /users/changenickname',
    price: 100,
    async open() {
      const { nicknameChance } = await import('../../src/services/spending/own');
      const spend = await loadSpend();
      return async () => (await spend(nicknameChance, {}, 100)).paid;
    },
  },
  'a super club': {
    route: 'PUT /clubs/upgrade_super_club',
    price: 10_000,
    once: true,
    async open({ stores }) {
      const { superClub } = await import('../../src/services/spending/clubs');
      service.control.change(leo, { vip: 200 });
      await vi.waitFor(() => expect(stores.selfStore.createClubList).not.toEqual([]));
      const [{ id: clubId }] = stores.selfStore.createClubList;
      const spend = await loadSpend();
      return async () => (await spend(superClub, { clubId }, 10_000)).paid;
    },
  },
  'a withdrawal': {
    route: 'POST /withdraw',
    price: 4000,
    purse: 'ticket',
    once: true,
    async open({ folder }) {
      const { uploadApi } = await import('../../src/api/uploadApi');
      const { withdraw } = await import('../../src/screens/wallet/withdraw/withdraw');
      const card = join(folder, 'card.png');
      writeFileSync(card, 'a picture');
      const { id } = await uploadApi.uploadIdentityFront(card, 'AB1234567');
      await uploadApi.uploadIdentityBack(card, id);
      service.control.review({ approved: true });
      const { withdrawApi } = await import('../../src/api/withdrawApi');
      await withdrawApi.bindAlipayAccount({ alipay_account: 'leo@corvida.example', true_name: 'Leo' });
      return () => withdraw(4000, 200);
    },
  },
});
