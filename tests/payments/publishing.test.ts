import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { goToTomorrow } from '../../service/testing/tomorrow';
import { service } from '../world';
import { leo, loadSpend, testPayments } from './situations';

testPayments({
  bets: {
    route: 'POST /guess/*',
    price: 300,
    addsUp: true,
    async open() {
      goToTomorrow(service, 2);
      const { bets } = await import('../../src/services/spending/games');
      const spend = await loadSpend();
      return async () => (await spend(bets, ['12345', '54321', '11111'], 300)).paid;
    },
  },
  'a questionnaire': {
    route: 'POST /question/release',
    price: 10_000,
    once: true,
    async open() {
      const { worldQuestionApi } = await import('../../src/api/worldQuestionApi');
      const { questionnaire } = await import('../../src/services/spending/games');
      for (let draft = await worldQuestionApi.choiceQuestion(1); draft.subject; ) {
        const { subject_id, answer } = draft.subject;
        draft = await worldQuestionApi.doChoiceQuestion({ subject_id, language: 1, answer_id: answer[0].id });
      }
      const spend = await loadSpend();
      return async () => (await spend(questionnaire, { money: 1000 }, 10_000)).paid;
    },
  },
  'an event': {
    route: 'POST /party',
    price: 300,
    async open() {
      const { PartyInfo } = await import('../../src/stores/party/PartyStore');
      const { publish } = await import('../../src/screens/party/form/partyForm');
      const tea = { partyName: 'Tea', partyTimesNum: 0, partyArea: 'Here', partyRedEnvelops: '300' };
      return () => publish(new PartyInfo(tea), { type: 1 });
    },
  },
  "a higher reward for an event's guests": {
    route: 'PUT /party/*',
    price: 100,
    once: true,
    async open() {
      const { partyApi } = await import('../../src/api/partyApi');
      const { PartyInfo } = await import('../../src/stores/party/PartyStore');
      const { change, fromParty, publish } = await import('../../src/screens/party/form/partyForm');
      const tea = { partyName: 'Tea', partyTimesNum: 0, partyArea: 'Here', partyRedEnvelops: '300' };
      await publish(new PartyInfo(tea), { type: 1 });
      const { list } = await partyApi.getPartyList({ pos: 0, limit: 20, type: 2 });
      const { id } = list.find(({ name }) => name === 'Tea')!;
      const party = await partyApi.getPartyDetail(id);
      const info = fromParty(party);
      info.partyRedEnvelops = '400';
      return () => change(party, info);
    },
  },
  'a post': {
    route: 'POST /world_moment',
    price: 20,
    async open({ folder }) {
      const { worldWallApi } = await import('../../src/api/worldWallApi');
      const { worldWallService } = await import('../../src/services/world/worldWallService');
      await worldWallApi.createWorldWall({ user_id: leo, context: 'The free one', file_num: 0 });
      const photo = join(folder, 'a.png');
      writeFileSync(photo, 'a picture');
      // Two presses send one post, as on the page: the second one waits for the first.
      let sending: Promise<boolean> | undefined;
      return () => {
        sending ??= worldWallService
          .startWorldWall({ context: 'Look' }, { photos: [photo] }, 20)
          .finally(() => {
            sending = undefined;
          });
        return sending;
      };
    },
  },
});
