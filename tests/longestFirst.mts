import { basename } from 'node:path';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/**
 * Runs the named test files first. Without recorded durations, Vitest begins with the largest files, and a
 * slow one that starts late would keep a single worker busy at the end.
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
