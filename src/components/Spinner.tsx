import { useMemo } from 'react';
import { Moving } from '../platform/moving';
import { Picture, type PictureName } from './Picture';

interface Props {
  picture?: PictureName;
  size: number;
  /** Milliseconds for one turn. */
  turn?: number;
}

/** Turns while something is under way: a gold ring, where nothing else is told. */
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
