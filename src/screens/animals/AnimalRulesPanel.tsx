import { StyleSheet, Text, View } from 'react-native';
import { Style, type, W } from '../../components/theme';
import { GameCard } from './GameCard';

const width = Style.Constants.windowWidth - 19;
const height = (1399 * width) / 1068;

const how = [
  '1.收到世界红包、俱乐部红包时，部分钻石将注入奖池，即“蔓云镇奖池”',
  '2.玩家在猪、兔、猫、狗、猴中任选五只动物的排序，可重复',
  '3.每日21:00系统随机抽取排序作为开奖结果',
  '4.与开奖结果排序一致即可获得钻石，猜中越多奖励越多，最高可得奖池的34%',
];
const prizes = [
  ['参与奖', 1, '50钻石'],
  ['三等奖', 2, '100钻石+奖池4%'],
  ['二等奖', 3, '100钻石+奖池8%'],
  ['一等奖', 4, '100钻石+奖池14%'],
  ['特等奖', 5, '100钻石+奖池34%'],
] as const;
const notes = ['每次竞猜消耗100钻石', '每日单人参与竞猜上限10次', '多注中同奖时，共同瓜分该奖池比例金额'];

/** How the game goes and what it pays. */
export const AnimalRulesPanel = ({ callback }: { callback: () => void }) => (
  <GameCard name="animal_rules" width={width} height={height} onClose={callback}>
    <View style={styles.text}>
      <Text style={styles.title}>玩法说明</Text>
      {how.map((line) => (
        <Text key={line} style={styles.line}>
          {line}
        </Text>
      ))}
      <Text style={styles.title}>奖励说明</Text>
      {prizes.map(([level, hits, reward]) => (
        <Text key={level} style={styles.line}>{`${level}  5中${hits}  ${reward}`}</Text>
      ))}
      <Text style={styles.title}>备注</Text>
      {notes.map((line) => (
        <Text key={line} style={styles.line}>
          {line}
        </Text>
      ))}
    </View>
  </GameCard>
);

const styles = StyleSheet.create({
  text: { paddingTop: 62 * W, paddingHorizontal: 34 },
  title: { marginTop: 7 * W, marginBottom: 2 * W, fontSize: 13 * W, fontWeight: '700', color: '#252525' },
  line: { fontSize: type.fine, lineHeight: 17 * W, color: '#252525' },
});
