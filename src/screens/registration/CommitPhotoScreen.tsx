import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { Button } from '../../components/Button';
import { useWhileFront } from '../../components/screen/useScreen';
import { usePageFiles } from '../../components/usePageFiles';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { VideoHandle } from '../../platform/video/types';
import { underLoading } from '../../services/overlay/underLoading';
import { FilmFrame } from './FilmFrame';
import { recordCode, sendVideo } from './pictures';
import { RegistrationPage } from './RegistrationPage';

/**
 * The preview of the verification video, which is sent or recorded again with the same code. The file is
 * deleted with the page.
 */
export default observer(function CommitPhotoScreen({ route }: PageProps<'CommitPhotoScreen'>) {
  const { code } = route.params;
  const [path, setPath] = useState(route.params.path);
  const [paused, setPaused] = useState(false);
  const film = useRef<VideoHandle>(null);
  useWhileFront(() => {
    setPaused(false);
    return () => setPaused(true);
  });

  const { whileSending } = usePageFiles([path]);

  const submit = () => underLoading(() => whileSending(() => sendVideo(path)), translate('loading'));
  const again = async () => {
    setPaused(true);
    const other = await recordCode(code);
    if (other) setPath(other);
    setPaused(false);
  };

  return (
    <RegistrationPage
      title={translate('auditionScreeningWillBeFinished')}
      footer={
        <>
          <Button dark text={translate('submitVideo')} onPress={submit} />
          <Button dark outlined text={translate('redo')} onPress={again} />
        </>
      }
    >
      <FilmFrame key={path} ref={film} source={path} paused={paused} onLoad={() => film.current?.seek(0.1)} />
    </RegistrationPage>
  );
});
