import { expect, test } from 'vitest';
import { QueueUtil } from './QueueUtil';

test('tasks of one name run one after another, whatever becomes of them', async () => {
  const seen: string[] = [];
  const run = (name: string, text: string, wait: number) =>
    QueueUtil.executeQueue({
      name,
      args: [text],
      handler: async (value: string) => {
        seen.push(`+${value}`);
        await new Promise((done) => setTimeout(done, wait));
        seen.push(`-${value}`);
        if (value === 'b') throw new Error('broken');
        return value;
      },
    });

  const results = await Promise.all([
    run('one', 'a', 20),
    run('one', 'b', 0),
    run('one', 'c', 0),
    run('other', 'x', 0),
  ]);

  expect(results).toEqual(['a', undefined, 'c', 'x']);
  expect(seen.filter((step) => !step.endsWith('x'))).toEqual(['+a', '-a', '+b', '-b', '+c', '-c']);
  expect(seen.indexOf('+x')).toBeLessThan(seen.indexOf('-a'));
});
