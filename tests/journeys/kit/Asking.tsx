import { useState } from 'react';
import { Pressable, Text } from 'react-native';
import { useLoaded } from '../../../src/components/useLoad';

const requests: { about: number; answer(text: string): void; fail(): void }[] = [];

const Press = ({ text, onPress }: { text: string; onPress(): void }) => (
  <Pressable role="button" onPress={onPress}>
    <Text>{text}</Text>
  </Pressable>
);

/** Loads a text about a number with `useLoaded`. The test settles each request with a button. */
export default function Asking() {
  const [about, setAbout] = useState(1);
  const ask = () =>
    new Promise<string>((answer, fail) => {
      requests.push({ about, answer, fail: () => fail(new Error()) });
    });
  const [value, failure, again] = useLoaded(ask, [about]);
  const first = (number: number) =>
    requests.splice(
      requests.findIndex((question) => question.about === number),
      1,
    )[0];
  return (
    <>
      <Text testID="shown">{failure ? 'failed' : (value ?? 'nothing')}</Text>
      <Press text="Ask about 2" onPress={() => setAbout(2)} />
      <Press text="Ask again" onPress={again} />
      {[1, 2].map((number) => (
        <Press
          key={number}
          text={`Answer ${number}`}
          onPress={() => first(number).answer(`about ${number}`)}
        />
      ))}
      <Press text="Fail 1" onPress={() => first(1).fail()} />
    </>
  );
}
