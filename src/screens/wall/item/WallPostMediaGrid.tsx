import { StyleSheet, View } from 'react-native';
import { RemotePicture } from '../../../components/RemotePicture';
import { Tap } from '../../../components/Tap';
import { Style, W } from '../../../components/theme';
import { config } from '../../../core/config';
import { translate } from '../../../i18n/translate';
import type { WallFile } from '../../../models/worldWall';
import { mosaicOf } from './mosaic';

interface Props {
  files: WallFile[];
  worldWallId: string;
  /** The width available for the photos; by default that of the window without its margins. */
  width?: number;
  imageClickCallback: (index: number) => void;
}

export const mediaWidth = Style.Constants.scrolledWidth - 30 * W;

export function WallPostMediaGrid({ files, worldWallId, width = mediaWidth, imageClickCallback }: Props) {
  const cells = mosaicOf(files, worldWallId, width);
  return (
    <View style={{ height: Math.max(0, ...cells.map(({ top, height }) => top + height)) }}>
      {cells.map((cell, index) => (
        <Tap
          key={files[index].sort}
          rest={1000}
          label={`${translate('photo1')} ${index + 1}`}
          onPress={() => imageClickCallback(index)}
          style={[styles.cell, cell]}
        >
          <RemotePicture
            uri={files[index].file_url}
            thumb={config.imgSize.worldWallImgScaleSize}
            style={styles.photo}
          />
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { position: 'absolute', overflow: 'hidden', backgroundColor: 'rgba(255,255,255,0.08)' },
  photo: { flex: 1 },
});
