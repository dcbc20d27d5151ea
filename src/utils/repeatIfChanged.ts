const mostTries = 3;

/**
 * Repeats a request, up to three times in all, if local data changed before the response came: an outdated
 * response would undo the change. `current` returns a list of local data; its items are compared with `===`.
 */
export async function repeatIfChanged<Answer>(
  ask: () => Promise<Answer>,
  current: () => unknown[],
): Promise<Answer> {
  for (let tries = 1; ; tries++) {
    const before = current();
    const answer = await ask();
    const now = current();
    if (tries === mostTries || before.every((one, at) => one === now[at])) return answer;
  }
}
