import { View } from 'react-native';
import { MemberRow } from '../../../components/user/MemberRow';
import { NewTag, NewUserTag, VipBadge, VipShortBadge } from '../../../components/user/Tags';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { UserNameLine } from '../../../components/user/UserNameLine';
import { ui } from '../../../core/ui';
import { Row, Sample } from './parts';
import { people } from './samples';

const [anna, lin, max] = people;
const greet = () => ui.toast('Hello', 'success');

export const People = () => (
  <>
    <Sample name="Members: sizes, ring, square">
      <Row>
        <UserAvatar user={anna} size={66} onPress={greet} />
        <UserAvatar user={lin} size={46} ring />
        <UserAvatar user={max} size={46} square />
      </Row>
    </Sample>
    <Sample name="Known by id alone">
      <UserAvatar user={{ id: '7' }} size={46} />
    </Sample>
    <Sample name="Owner and secretary">
      <Row>
        <UserAvatar user={anna} size={66} role="owner" />
        <UserAvatar user={lin} size={66} role="secretary" />
        <UserAvatar user={anna} size={40} role="owner" />
        <UserAvatar user={lin} size={40} role="secretary" />
      </Row>
    </Sample>
    <Sample name="With the VIP grade: 68, 48, 36, 30, 24">
      <Row>
        {[68, 48, 36, 30, 24].map((size, index) => (
          <UserAvatar key={size} user={people[index % 3]} size={size} vip="right" />
        ))}
      </Row>
    </Sample>
    <Sample name="Names" dark>
      <View style={{ gap: 16 }}>
        <UserNameLine user={anna} isNew />
        <UserNameLine user={{ ...lin, flag_address: -1 }} />
        <UserNameLine user={{ ...max, city: undefined, zodiac: undefined, age: undefined }} quietVip />
      </View>
    </Sample>
    <Sample name="Tags">
      <Row>
        <VipBadge vip={12} />
        <VipShortBadge vip={7} />
        <NewTag />
        <NewUserTag />
      </Row>
    </Sample>
    <Sample name="To choose from">
      <MemberRow user={anna} selected onPress={greet} />
      <MemberRow user={max} selected={false} onPress={greet} />
    </Sample>
  </>
);
