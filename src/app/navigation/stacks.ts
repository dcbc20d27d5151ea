import { everyStack, firstPages, mainTabs, type Stack } from '../../core/navigation';
import { pages } from '../../screens/routes';

const tabs: readonly string[] = mainTabs;
const inApp: readonly Stack[] = ['App'];

const holds = (stack: Stack) => (name: string) =>
  name !== firstPages[stack] && !tabs.includes(name) && (pages[name].stacks ?? inApp).includes(stack);

/** The pages of each stack, beginning with the stack's first page. */
export const stacks = Object.fromEntries(
  everyStack.map((stack) => [stack, [firstPages[stack], ...Object.keys(pages).filter(holds(stack))]]),
);

export const stackOf = (page: string): string | undefined =>
  stacks[page] ? page : everyStack.find((stack) => stacks[stack].includes(page));

/** The key of a page: pages about different members, clubs or parties have different keys. */
export const keyOf = (name: string, params: object = {}): string =>
  `${name}${pages[name]?.id?.(params) ?? ''}`;
