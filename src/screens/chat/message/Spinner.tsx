import { useMemo } from 'react';
import { Picture, type PictureName } from '../../../components/Picture';
import { Moving } from '../../../platform/moving';

interface Props {
  picture: PictureName;
  size: number;
  /** Milliseconds for one turn. */
  turn?: number;
}

export function Spinner({ picture, size, turn = 1000 }: Props) {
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
