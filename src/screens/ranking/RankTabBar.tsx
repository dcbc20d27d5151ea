import { observer } from 'mobx-react-lite';
import { TabBar } from '../../components/controls/TabBar';
import { Picture, type PictureName } from '../../components/Picture';
import { W } from '../../components/theme';
import { inChinese, translate } from '../../i18n/translate';

const tabs = [
  { name: 'womenRank', picture: 'Glamour' },
  { name: 'powerRank', picture: 'Fortune' },
] as const;

interface Props {
  index: number;
  onIndex: (index: number) => void;
}

export const RankTabBar = observer(({ index, onIndex }: Props) => {
  const language = inChinese() ? 'Zh' : 'En';
  const drawn = tabs.map(({ name, picture }, at) => {
    const icon = `icTab${language}${picture}${at === index ? 'Active' : 'InActive'}` as PictureName;
    return { text: translate(name).trim(), view: <Picture name={icon} width={68 * W} /> };
  });
  return <TabBar tabs={drawn} active={index} onChange={onIndex} width={108 * W} line={48 * W} />;
});
