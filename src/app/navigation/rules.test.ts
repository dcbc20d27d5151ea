import { expect, test } from 'vitest';
import { mainTabs } from '../../core/navigation';
import { type StackAction, type StackState, stackRules } from './rules';

const tabs = { index: 0, routes: mainTabs.map((name) => ({ key: `tab-${name}`, name })) };
const page = (name: string) => ({ key: name, name });
const stack = (...names: string[]): StackState => ({
  routes: names.map((name) => (name === 'Root' ? { ...page(name), state: tabs } : page(name))),
  index: names.length - 1,
  routeNames: ['Root', 'WorldWallScreen', 'ChatMain', 'HomePage'],
});

/** Writes a navigation state as a short text, in which "Root:3" is the tabs with the fourth one selected. */
const summary = (state: StackState | null | undefined) =>
  state?.routes.map((route) => (route.name === 'Root' ? `Root:${route.state.index}` : route.name)) ?? state;

const open = (name: string, key?: string): StackAction => ({ type: 'OPEN', payload: { name, key } });
const close = (source: string, count = 1): StackAction => ({ type: 'POP', source, payload: { count } });

test.each<[string, StackState, StackAction, ReturnType<typeof summary>]>([
  ['back on a tab closes the app', stack('Root'), { type: 'GO_BACK' }, null],
  [
    'back closes the page in front',
    stack('Root', 'ChatMain', 'HomePage'),
    { type: 'GO_BACK' },
    ['Root:0', 'ChatMain'],
  ],
  [
    'a page closes itself below another',
    stack('Root', 'ChatMain', 'HomePage'),
    close('ChatMain'),
    ['Root:0', 'HomePage'],
  ],
  [
    'a page that has gone closes nothing',
    stack('Root', 'ChatMain'),
    close('HomePage', 2),
    ['Root:0', 'ChatMain'],
  ],
  [
    'a page closes with those that led to it',
    stack('Root', 'A', 'B', 'C', 'HomePage'),
    close('C', 2),
    ['Root:0', 'A', 'HomePage'],
  ],
  [
    'no number of pages takes the tabs away',
    stack('WorldWallScreen', 'Root', 'A'),
    close('A', 3),
    ['WorldWallScreen', 'Root:0'],
  ],
  [
    'no number of pages takes away the wall above the tabs',
    stack('BlankScreen', 'Root', 'WorldWallScreen', 'A'),
    close('A', 2),
    ['BlankScreen', 'Root:0', 'WorldWallScreen'],
  ],
  [
    'back from the wall leads to the Discover tab',
    stack('BlankScreen', 'Root', 'WorldWallScreen'),
    { type: 'GO_BACK' },
    ['WorldWallScreen', 'Root:3'],
  ],
  [
    'the wall opens above the Discover tab',
    stack('Root'),
    open('WorldWallScreen'),
    ['BlankScreen', 'Root:3', 'WorldWallScreen'],
  ],
  [
    'opening a page that is in the stack returns to it',
    stack('Root', 'ChatMain', 'HomePage'),
    open('ChatMain', 'ChatMain'),
    ['Root:0', 'ChatMain'],
  ],
  [
    'a double tap opens one page',
    stack('Root', 'HomePage10002_1700000000000'),
    open('HomePage', 'HomePage10002_1700000000300'),
    ['Root:0', 'HomePage10002_1700000000000'],
  ],
  [
    'the same page opens a second time when it is not a double tap',
    stack('Root', 'HomePage10002_1700000000000'),
    open('HomePage', 'HomePage10002_1700000009000'),
    ['Root:0', 'HomePage10002_1700000000000', 'HomePage'],
  ],
  [
    'a page that a push has opened is found again',
    stack('Root', 'ChatMain_1700000000000', 'HomePage'),
    open('ChatMain', 'ChatMain'),
    ['Root:0', 'ChatMain_1700000000000'],
  ],
  [
    'two ids that look like timestamps mean two pages',
    stack('Root', 'HomePage1700000000001'),
    open('HomePage', 'HomePage1700000000002'),
    ['Root:0', 'HomePage1700000000001', 'HomePage'],
  ],
  ['a page of another stack is left to the navigator above', stack('Root'), open('SignIn'), undefined],
  [
    'a reset to Messages closes the pages above the tabs',
    stack('Root', 'HomePage'),
    { type: 'Message' },
    ['WorldWallScreen', 'Root:1'],
  ],
  [
    'leaving a club leads to the Club tab',
    stack('Root', 'ClubMainScreen', 'ClubSetting'),
    { type: 'popToTop', index: 2 },
    ['WorldWallScreen', 'Root:2'],
  ],
  [
    'the Android back key on the feed leads to Home',
    stack('WorldWallScreen', 'Root'),
    { type: 'androidBack' },
    ['Root:0'],
  ],
  [
    'the first choice of secretaries leads back to their page in the club',
    stack('Root'),
    { type: 'FirstCompleteClubSecretarySet', params: { clubId: '7', clubType: 'self' } },
    ['WorldWallScreen', 'Root:2', 'ClubMainScreen', 'ClubSetting', 'ClubSecretaryScreen'],
  ],
  ['an unknown action is left to the library', stack('Root'), { type: 'NAVIGATE' }, undefined],
])('%s', (_, state, action, expected) => {
  expect(summary(stackRules(state, action))).toEqual(expected);
});
