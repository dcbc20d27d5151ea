import { useEffect, useState } from 'react';
import { PageFiles } from '../services/file/PageFiles';

/**
 * Deletes the temporary files that a page shows when the page unmounts. Send them within `whileSending`,
 * which keeps them until they have been sent.
 */
export function usePageFiles(paths: string[]): Pick<PageFiles, 'whileSending'> {
  const [files] = useState(() => new PageFiles());
  files.add(paths);
  useEffect(() => () => files.leave(), [files]);
  return files;
}
