import { useEffect, useState } from 'react';
import { PageFiles } from '../services/file/PageFiles';

/**
 * When a page unmounts, deletes the temporary files that it has shown. Send them within `whileSending`, which
 * keeps them until they have been sent.
 */
export function usePageFiles(paths: string[]): Pick<PageFiles, 'whileSending'> {
  const [files] = useState(() => new PageFiles());
  files.add(paths);
  useEffect(() => () => files.leave(), [files]);
  return files;
}
