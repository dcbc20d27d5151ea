import { type Refusals, shortBalance, tellRefusal } from '../../../services/refusal/tellRefusal';

const rows: Refusals = {
  'Diamond Not Enough': shortBalance('hongbaoAmount', 'purchaseNow'),
};

/** Why the club did not get a packet that stands in for a task. */
export const tellPacketRefusal = (failure: unknown) => tellRefusal(failure, rows, 'outTimeContent');
