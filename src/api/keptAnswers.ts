import { forgetAnswers, kept } from '../core/kept';
import { quietQueue } from '../utils/serialQueue';

/** Characters that all answers may take together: the small store of a phone holds a few million. */
const room = 1_000_000;

const inTurn = quietQueue();

/** Keeps an answer for times without a network. The newest stay; older ones give way to them. */
export const keepAnswer = (key: string, answer: unknown): Promise<void> =>
  inTurn(async () => {
    const known = await kept.answerSizes.get();
    if (!known) await forgetAnswers(); // earlier versions kept them all, and counted none
    const others = (known?.list ?? []).filter((one) => one.key !== key);
    const list = [{ key, size: JSON.stringify(answer).length }, ...others];
    let left = room;
    const staying = list.filter(({ size }) => {
      left -= size;
      return left >= 0;
    });
    for (const one of list.slice(staying.length)) await kept.answer(one.key).remove();
    await kept.answerSizes.note({ list: staying });
    if (staying.length) await kept.answer(key).note(answer);
  });
