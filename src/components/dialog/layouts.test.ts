import { expect, test } from 'vitest';
import type { Dialog } from '../../core/ui';
import { planOf } from './layouts';

/** The parts of a card in one line: content, cross, checkbox and buttons, the filled one in capitals. */
function summary(dialog: Dialog): string {
  const plan = planOf({ btnString: 'yes', cancelString: 'no', ...dialog });
  if (!plan) return 'nothing';
  return [
    ...plan.parts,
    plan.cross && '×',
    plan.box && `☐ ${plan.box.text ?? plan.box.key}`,
    ...plan.buttons.map(({ text, answer, outlined }) => `${outlined ? text : text?.toUpperCase()}→${answer}`),
  ]
    .filter(Boolean)
    .join(' ');
}

const everything = { closeBtn: true, notShowAgainText: 'Private' };

test.each<[Dialog, string]>([
  [{}, 'title content YES→confirm'],
  [{ type: 0, closeBtn: true }, 'title content × YES→confirm'],
  [{ type: 2, ...everything }, 'title content no→cancel YES→confirm'],
  [{ type: 5 }, 'title content × no→cancel YES→confirm'],
  [{ type: 5, withoutCloseBtn: true }, 'title content no→cancel YES→confirm'],
  [{ type: 6, ...everything }, 'title content price ☐ Private no→cancel YES→confirm'],
  [{ type: 6, notShowAgainText: '' }, 'title content price ☐ NoLongerDisplay no→cancel YES→confirm'],
  [{ type: 6, showCheckBox: false }, 'title content price no→cancel YES→confirm'],
  [{ type: 7, withoutCloseBtn: true }, 'title content bigPrice × YES→confirm'],
  [{ type: 11, ...everything }, 'title content × ☐ notShowAgain YES→confirm'],
  [{ type: 12 }, 'title content meeting yes→confirm NO→cancel'],
  [{ type: 13, showCheckBox: false }, 'title content ☐ NoLongerDisplay no→cancel YES→confirm'],
  [{ type: 15 }, 'nothing'],
  [{ look: 'dark', type: 5, withoutCloseBtn: true }, 'title content × no→cancel YES→confirm'],
  [
    { look: 'dark', type: 6, showCheckBox: false, ...everything },
    'title content price ☐ NoLongerDisplay no→cancel YES→confirm',
  ],
  [{ look: 'dark', type: 13 }, 'content yes→confirm NO→cancel'],
  [{ look: 'dark', type: 14 }, 'nothing'],
])('the card for the dialog %o', (dialog, expected) => {
  expect(summary(dialog)).toBe(expected);
});
