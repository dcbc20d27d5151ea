import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Tap } from '../../../components/Tap';
import { centred, colors, type, W } from '../../../components/theme';
import { pickPhotos } from '../../registration/pictures';

interface Props {
  label: string;
  photo: string | undefined;
  onPick: (photo: string) => void;
}

/** A tile that picks a picture from the album, or replaces it. */
export function PhotoTile({ label, photo, onPick }: Props) {
  const pick = async () => {
    const [picked] = await pickPhotos(1);
    if (picked) onPick(picked);
  };
  return (
    <View style={styles.tile}>
      <Text style={styles.label}>{label}</Text>
      <Tap label={label} onPress={pick} style={styles.frame}>
        {photo ? (
          <RemotePicture uri={photo} contentFit="contain" style={styles.photo} />
        ) : (
          <Picture name="worldwall_add_grey_icon" size={60 * W} />
        )}
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { margin: 16 * W, marginBottom: 0 },
  label: { marginBottom: 10 * W, fontSize: type.body, color: colors.words },
  frame: {
    ...centred,
    width: 238 * W,
    height: 148 * W,
    borderRadius: 8 * W,
    backgroundColor: colors.card,
    overflow: 'hidden',
  },
  photo: { width: 238 * W, height: 148 * W },
});
