import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { parseAst } from 'vitest/node';

/**
 * Checks a rule that no type can: after a wait, a page, a dialog or a sheet opens only if the page that asked
 * for it is still in front, `if (isHere()) ui.open(…)`. So does a question about a price. Waiting for the
 * member's own answer doesn't count.
 */
const opens =
  /^(ui\.(open|openAbove|show|reset|ask|choose)|openHomePage|OverlayUtil\.(?!showToast|showPaySuccess)\w+|(ask|confirm)InChat|confirm|isAgreed|tellGradeTooLow)$/;
const asksToPay = /^spend\(.*\bquestion\b/s;
const member =
  /^(ui\.(ask|show|choose)|\w+\.open|confirmIrreversible|askInChat|showDialogInChat|confirmInChat|confirm|isAgreed|priceBy|sheet|dialog)$/;
const asks = /\b(isHere|isFront|waitForMissedMessages|preloadChat)\(/;
const ends = /^(Return|Throw)Statement$/;

/** Files that lead the member from page to page themselves, or that belong to no page. */
const leading = [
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

/** The lines of a source that open something too late. */
function lateOpenings(code: string, lang: 'ts' | 'tsx' = 'ts'): string[] {
  const found: string[] = [];
  const text = (node: Node): string => code.slice(node.start, node.end);
  const leaves = (node: Node): boolean =>
    !!node && (ends.test(node.type) || (node.type === 'BlockStatement' && leaves(node.body.at(-1))));
  const nameOf = (node: Node): string => text(node.type === 'CallExpression' ? node.callee : node);

  /** Walks in the order of the source. Returns whether the code behind the node runs after a wait. */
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
  ['in front still', 'async () => { await api.order(); if (isHere()) ui.open("Bill"); }', 0],
  [
    'in front still, or nothing',
    'async () => { await api.order(); return isHere() ? ui.open("Bill") : 0; }',
    0,
  ],
  ['gone already', 'async () => { await api.order(); if (!isHere()) return; ui.open("Bill"); }', 0],
  ['with what it waits for', 'async () => { ui.open("Bill", await api.order()); }', 1],
  ['after a refusal', 'async () => { try { await api.order(); } catch { ui.ask({}); } }', 1],
  ['in a callback', 'api.order().then(() => ui.open("Bill"))', 1],
  ['asked for money late', 'async () => { await api.price(); spend(likes, {}, 1, { question }); }', 1],
  ['at a later touch', 'async () => { await api.order(); draw({ onPress: () => ui.open("Bill") }); }', 0],
  ['as the member wants it', 'async () => { await ui.ask({}); ui.open("Bill"); }', 0],
])('%s', (_, code, count) => {
  expect(lateOpenings(code)).toHaveLength(count);
});

test('a late response opens nothing over another page', () => {
  const late = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\./.test(file))
    .filter((file) => !leading.some((place) => file.startsWith(place)))
    .flatMap((file) =>
      lateOpenings(readFileSync(`src/${file}`, 'utf8'), file.endsWith('x') ? 'tsx' : 'ts').map(
        (line) => `${file}: ${line}`,
      ),
    );
  expect(late).toEqual([]);
});
