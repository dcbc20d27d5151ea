import { Screen } from '../../../components/screen/Screen';
import { PaintingCanvas } from './PaintingCanvas';

export default function DemoPainting() {
  return (
    <Screen title="demo列表">
      <PaintingCanvas width={300} height={400} />
    </Screen>
  );
}
