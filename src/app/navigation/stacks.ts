import { everyStack, firstPages, mainTabs, type Stack } from '../../core/navigation';
import { pages } from '../../screens/routes';

const tabs: readonly string[] = mainTabs;
const inApp: readonly Stack[] = ['App'];

const holds = (stack: Stack) => (name: string) =>
  name !== firstPages[stack] && !tabs.includes(name) && (pages[name].stacks ?? inApp).includes(stack);

/** The pages of each stack, the one it begins with first. */
export const stacks = Object.fromEntries(
  everyStack.map((stack) => [stack, [firstPages[stack], ...Object.keys(pages).filter(holds(stack))]]),
);

/** The stack to switch to when a page is not in the one on screen. */
export const stackOf = (page: string): string | undefined =>
  stacks[page] ? page : everyStack.find((stack) => stacks[stack].includes(page));

/** A page about another member, club or party is a page of its own. */
export const keyOf = (name: string, params: object = {}): string =>
  `${name}${pages[name]?.id?.(params) ?? ''}`;
