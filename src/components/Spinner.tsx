import { useMemo } from 'react';
import { Moving } from '../platform/moving';
import { Picture, type PictureName } from './Picture';

interface Props {
  picture?: PictureName;
  size: number;
  /** Milliseconds for one turn. */
  turn?: number;
}

/** A picture that turns while something is under way; by default a gold ring. */
export function Spinner({ picture = 'gold_loading', size, turn = 1000 }: Props) {
  const path = useMemo(
    () => ({ from: { turn: 0 }, to: { turn: 360 }, duration: turn, repeat: true }),
    [turn],
  );
  return (
    <Moving path={path}>
      <Picture name={picture} size={size} />
    </Moving>
  );
}
