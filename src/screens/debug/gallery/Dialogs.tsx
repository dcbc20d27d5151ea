import { View } from 'react-native';
import { DialogCard } from '../../../components/dialog/DialogCard';
import { ui } from '../../../core/ui';
import { Sample } from './parts';
import { dialog } from './samples';

const layouts = Array.from({ length: 14 }, (_, index) => index + 1);

export const Dialogs = ({ look }: { look: 'light' | 'dark' }) =>
  layouts.map((layout) => (
    <Sample key={layout} name={`Layout ${layout}`} dark={look === 'light'}>
      <View style={{ alignItems: 'center' }}>
        <DialogCard
          {...dialog()}
          type={layout}
          look={look}
          content={layout === 12 ? null : dialog().content}
          onAnswer={(result) => ui.toast(JSON.stringify(result), 'success')}
        />
      </View>
    </Sample>
  ));
