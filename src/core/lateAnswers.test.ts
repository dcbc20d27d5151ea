import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { parseAst } from 'vitest/node';

/**
 * Checks a rule that types can't: after an `await`, a page, dialog, sheet or question about a price opens
 * only if the page that asked for it is still in front, `if (isHere()) ui.open(…)`. Waiting for the member's
 * own answer doesn't count.
 */
const opens =
  /^(ui\.(open|openAbove|show|reset|ask|choose)|openHomePage|OverlayUtil\.(?!showToast|showPaySuccess)\w+|(ask|confirm)InChat|confirm|isAgreed|tellGradeTooLow)$/;
const asksToPay = /^spend\(.*\bquestion\b/s;
const member =
  /^(ui\.(ask|show|choose)|\w+\.open|confirmIrreversible|askInChat|showDialogInChat|confirmInChat|confirm|isAgreed|priceBy|sheet|dialog)$/;
const asks = /\b(isHere|isFront|waitForMissedMessages|preloadChat)\(/;
const ends = /^(Return|Throw)Statement$/;

/** Files that needn't check which page is in front: they choose that page, or belong to no page. */
const exempt = [
  'app/',
  'screens/call/',
  'screens/debug/',
  'screens/home/popups/',
  'screens/registration/audit.ts',
  'screens/registration/basicInformation.ts',
  'screens/shell/',
  'services/entrance/',
  'services/spending/journal.ts',
];

// biome-ignore lint/suspicious/noExplicitAny: a syntax tree, of which little is read
type Node = any;

/** Returns the lines of a source file that may open a page or dialog after the member has left the page. */
function lateOpenings(code: string, lang: 'ts' | 'tsx' = 'ts'): string[] {
  const found: string[] = [];
  const text = (node: Node): string => code.slice(node.start, node.end);
  const leaves = (node: Node): boolean =>
    !!node && (ends.test(node.type) || (node.type === 'BlockStatement' && leaves(node.body.at(-1))));
  const nameOf = (node: Node): string => text(node.type === 'CallExpression' ? node.callee : node);

  /** Walks through a syntax tree in source order. Returns whether code behind `node` runs after a wait. */
  function walk(node: Node, late: boolean): boolean {
    if (!node || typeof node !== 'object') return late;
    if (Array.isArray(node)) return node.reduce((after, one) => walk(one, after), late);
    switch (node.type) {
      case 'FunctionDeclaration':
      case 'FunctionExpression':
      case 'ArrowFunctionExpression':
        walk(node.body, false); // a function runs at another time, such as when a button is pressed
        return late;
      case 'AwaitExpression':
        walk(node.argument, late);
        return !member.test(nameOf(node.argument));
      case 'TryStatement': {
        const after = walk(node.block, late);
        walk(node.handler?.body, true);
        return walk(node.finalizer, after);
      }
      case 'IfStatement':
      case 'ConditionalExpression': {
        const before = walk(node.test, late);
        const isAsked = asks.test(text(node.test));
        const then = walk(node.consequent, before && !isAsked);
        const otherwise = walk(node.alternate, before && !(isAsked && leaves(node.consequent)));
        return (then && !leaves(node.consequent)) || (otherwise && !leaves(node.alternate));
      }
      case 'CallExpression':
        if (/\.(then|catch|finally)$/.test(text(node.callee)))
          for (const { type, body } of node.arguments) if (/Function/.test(type)) walk(body, true);
    }
    const after = Object.values(node).reduce((before: boolean, part) => walk(part, before), late);
    if (after && node.type === 'CallExpression' && (opens.test(nameOf(node)) || asksToPay.test(text(node))))
      found.push(text(node).split('\n')[0]);
    return after;
  }
  walk(parseAst(code, { lang }), false);
  return found;
}

test.each([
  ['opened at once', 'async () => { ui.open("Bill"); await api.order(); }', 0],
  ['opened late', 'async () => { await api.order(); ui.open("Bill"); }', 1],
  ['the page is still in front', 'async () => { await api.order(); if (isHere()) ui.open("Bill"); }', 0],
  [
    'opened only if the page is still in front',
    'async () => { await api.order(); return isHere() ? ui.open("Bill") : 0; }',
    0,
  ],
  [
    'stopped if the page has gone',
    'async () => { await api.order(); if (!isHere()) return; ui.open("Bill"); }',
    0,
  ],
  ['opened with the response', 'async () => { ui.open("Bill", await api.order()); }', 1],
  ['opened after a refusal', 'async () => { try { await api.order(); } catch { ui.ask({}); } }', 1],
  ['opened in a callback', 'api.order().then(() => ui.open("Bill"))', 1],
  ['asked for money late', 'async () => { await api.price(); spend(likes, {}, 1, { question }); }', 1],
  [
    'opened by a later press',
    'async () => { await api.order(); draw({ onPress: () => ui.open("Bill") }); }',
    0,
  ],
  ["opened after the member's own answer", 'async () => { await ui.ask({}); ui.open("Bill"); }', 0],
])('finds what opens too late: %s', (_, code, count) => {
  expect(lateOpenings(code)).toHaveLength(count);
});

test('a late response opens nothing over another page', () => {
  const late = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\./.test(file))
    .filter((file) => !exempt.some((place) => file.startsWith(place)))
    .flatMap((file) =>
      lateOpenings(readFileSync(`src/${file}`, 'utf8'), file.endsWith('x') ? 'tsx' : 'ts').map(
        (line) => `${file}: ${line}`,
      ),
    );
  expect(late).toEqual([]);
});
