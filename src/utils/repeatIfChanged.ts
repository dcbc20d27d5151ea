const mostTries = 3;

/**
 * Repeats a request, a few times at most, when something here has changed before its response came: the
 * response would undo the change. `held` returns the objects that such changes replace.
 */
export async function repeatIfChanged<Answer>(
  ask: () => Promise<Answer>,
  held: () => unknown[],
): Promise<Answer> {
  for (let tries = 1; ; tries++) {
    const before = held();
    const answer = await ask();
    const now = held();
    if (tries === mostTries || before.every((one, at) => one === now[at])) return answer;
  }
}
