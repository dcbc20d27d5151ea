import { useEffect, useRef, useState } from 'react';
import { partyApi } from '../../../api/partyApi';
import { useRetryOnReconnect } from '../../../components/useRetryOnReconnect';
import { useTimer } from '../../../components/useTimer';
import { createStores } from '../../../core/registry';
import { getGeoLocation } from '../../../services/place/geoLocation';
import type { PartyInfo } from '../../../stores/party/PartyStore';

/** Milliseconds after the last change of the text before the search starts. */
const settled = 200;

/** The fields of a chosen place, always including its city. */
export type PartyPlace = Pick<PartyInfo, 'partyArea' | 'partyUid' | 'partyCity' | 'address'>;

export interface Area {
  /** The Chinese name of the city; `undefined` while the member's own city is unknown. */
  city?: string;
  /** Where the city lies: 1 the mainland, 2 everywhere else. */
  type: 1 | 2;
}

/** The city in which places are looked for: the member's own, until another one is chosen. */
function useArea(): [Area, (area: Area) => void] {
  const own = createStores().selfStore.userInfo?.city;
  const [area, setArea] = useState<Area>({ city: own || undefined, type: 1 });
  useEffect(() => {
    if (own) return;
    getGeoLocation(({ user_info: { city } }) => {
      if (city) setArea((old) => (old.city ? old : { ...old, city }));
    });
  }, [own]);
  return [area, setArea];
}

/** Finds places by their names while the member types. `places` is `undefined` until the first results. */
export function usePlaceSearch() {
  const [area, setArea] = useArea();
  const [text, setText] = useState('');
  const [{ places, failure }, setFound] = useState<{ places?: PartyPlace[]; failure?: unknown }>({});
  const pause = useTimer();
  /**
   * The number of the newest search; results of older ones are ignored. Emptying the search field cancels
   * all.
   */
  const newest = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new city repeats the search here
  useEffect(() => void find(text), [area]);

  const find = async (content: string) => {
    pause.stop();
    if (!content) return;
    const search = ++newest.current;
    const { city, type } = area;
    const found = await partyApi
      .getAddressList({ city, content: content.trim(), type, pos: 0, limit: 20 })
      .then(
        ({ list }) => ({
          places: list.map(({ name, uid, address }) => ({
            partyArea: name,
            partyUid: uid,
            partyCity: city ?? '',
            address,
          })),
        }),
        (reason) => ({ failure: reason }),
      );
    if (search === newest.current) setFound(found);
  };
  const type = (typed: string) => {
    setText(typed);
    if (typed) pause.start(() => find(typed), settled);
    else {
      pause.stop();
      newest.current += 1;
      setFound({});
    }
  };
  useRetryOnReconnect(failure !== undefined, () => find(text));
  return { city: area.city, setArea, text, places, failure, type, find, rest: pause.stop };
}
