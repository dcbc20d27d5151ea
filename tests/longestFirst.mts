import { basename } from 'node:path';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/**
 * A machine that runs the tests for the first time begins with the largest files, and may end with one worker busy.
 * Those named here begin first.
 */
export const longestFirst = (...names: string[]) =>
  class extends BaseSequencer {
    override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
      const place = ({ moduleId }: TestSpecification) => {
        const at = names.indexOf(basename(moduleId).replace(/\..*/, ''));
        return at < 0 ? names.length : at;
      };
      return [...files].sort((a, b) => place(a) - place(b));
    }
  };
