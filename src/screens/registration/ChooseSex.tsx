import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { move, useAnimatedValue } from '../../components/motion';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { centred, colors, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { Gender } from '../../models/user';
import { underLoading } from '../../services/overlay/underLoading';
import { saveGender } from './gender';
import { RegistrationPage } from './RegistrationPage';

const sides = [
  [Gender.man, 'male', 'register_man_hover'],
  [Gender.woman, 'female', 'register_female_hover'],
] as const;

const width = 180 * W;
const figure = 64 * W;
const margin = 4 * W;

/** The first step of the registration: the gender. */
export default observer(function ChooseSex() {
  const [gender, setGender] = useState(Gender.man);
  const place = useAnimatedValue();

  const choose = (next: Gender) => {
    setGender(next);
    move(place, next === Gender.man ? 0 : 1, 300);
  };
  // A failure needs no handling here: the app reports it, and the button can be pressed again.
  const confirm = () => underLoading(() => saveGender(gender).catch(() => {}));

  const translateX = place.interpolate({
    inputRange: [0, 1],
    outputRange: [margin, width - figure - margin],
  });
  const [, , picture] = sides.find(([side]) => side === gender)!;
  return (
    <RegistrationPage
      footer={
        <>
          <Button dark text={translate('sureBtnText')} onPress={confirm} />
          <Text style={styles.tip}>{translate('genderCouldNotBeChanged')}</Text>
        </>
      }
    >
      <View style={styles.page}>
        <Text role="heading" style={styles.title}>
          {translate('selectYourGender')}
        </Text>
        <Tap
          aria-hidden
          tabIndex={-1}
          onPress={() => choose(gender === Gender.man ? Gender.woman : Gender.man)}
          style={styles.pill}
        >
          <Picture name="register_genderbg" width={width} />
          <Animated.View style={[styles.figure, { transform: [{ translateX }] }]}>
            <Picture name={picture} size={figure} />
          </Animated.View>
        </Tap>
        <View role="radiogroup" aria-label={translate('selectYourGender')} style={styles.labels}>
          {sides.map(([side, label]) => (
            <Tap
              key={side}
              role="radio"
              aria-checked={side === gender}
              onPress={() => choose(side)}
              style={styles.label}
            >
              <Text style={[styles.word, side === gender && styles.chosen]}>{translate(label)}</Text>
            </Tap>
          ))}
        </View>
      </View>
    </RegistrationPage>
  );
});

const styles = StyleSheet.create({
  page: { ...centred, flex: 1 },
  title: { marginBottom: 48 * W, fontSize: 22 * W, fontWeight: '700', color: colors.nightWords },
  pill: { width },
  figure: { position: 'absolute', top: margin, left: 0 },
  labels: { width, flexDirection: 'row', justifyContent: 'space-between', marginTop: 16 * W },
  label: { width: figure + 2 * margin, alignItems: 'center' },
  word: { fontSize: type.title, color: colors.nightWords },
  chosen: { color: colors.goldLight, fontWeight: '700' },
  tip: { fontSize: type.small, textAlign: 'center', color: colors.nightSoftWords },
});
