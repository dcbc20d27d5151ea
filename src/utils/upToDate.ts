const mostTries = 3;

/**
 * An answer that was on its way while something changed here would undo that: it is asked for again, a few times at
 * most. Each change replaces something that `held` names.
 */
export async function upToDate<Answer>(ask: () => Promise<Answer>, held: () => unknown[]): Promise<Answer> {
  for (let tries = 1; ; tries++) {
    const before = held();
    const answer = await ask();
    const now = held();
    if (tries === mostTries || before.every((one, at) => one === now[at])) return answer;
  }
}
