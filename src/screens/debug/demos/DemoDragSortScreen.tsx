import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture, type PictureName } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { centred, colors } from '../../../components/theme';
import { moved } from '../../wall/composer/order';
import { SortableGrid } from '../../wall/composer/SortableGrid';

const pictures: PictureName[] = ['animal_dog', 'animal_rabbit', 'animal_pig', 'animal_cat', 'animal_monkey'];

export default function DemoDragSortScreen() {
  const [items, setItems] = useState<string[]>(pictures);
  return (
    <Screen>
      <View style={styles.page}>
        <SortableGrid
          items={items}
          cell={100}
          columns={3}
          onMove={(from, to) => setItems((old) => moved(old, from, to))}
          onPress={() => {}}
          render={(item) => (
            <View style={styles.item}>
              <Picture name={item as PictureName} size={70} />
            </View>
          )}
        />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { ...centred, flex: 1 },
  item: {
    ...centred,
    width: 90,
    height: 90,
    borderWidth: 1,
    borderRadius: 5,
    backgroundColor: colors.danger,
    pointerEvents: 'none',
  },
});
