import { useEffect, useState } from 'react';
import { PageFiles } from '../services/file/PageFiles';

/** Takes the temporary files that a page shows, now or later. Whoever sends them does it within `whileSending`. */
export function usePageFiles(paths: string[]): Pick<PageFiles, 'whileSending'> {
  const [files] = useState(() => new PageFiles());
  files.add(paths);
  useEffect(() => () => files.leave(), [files]);
  return files;
}
