import { type Refusals, shortBalance, tellRefusal } from '../../../services/refusal/tellRefusal';
import { frozen } from '../refusals';

const rows: Refusals = {
  ...frozen,
  'Diamond Not Enough': shortBalance('hongbaoAmount', 'purchaseNow'),
  'Game Exists': { title: 'AdventureDoing', content: 'AdventureDoingContent', button: 'waitAgain' },
  'Muti People Unable Pass': 'advTaskDeliverErrorText',
};

/** Why the club did not get a packet that stands in for a task. */
export const tellPacketRefusal = (failure: unknown) => tellRefusal(failure, rows, 'outTimeContent');
