import { reaction } from 'mobx';
import { useEffect, useRef, useState } from 'react';
import { partyApi } from '../../../api/partyApi';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { inChinese } from '../../../i18n/translate';
import type { Place } from '../../../models/party';
import { cityMapping } from '../../../utils/place/cityMapping';
import { getCity } from '../../../utils/place/getCity';
import { getGeoLocation } from '../../../utils/place/updateGeoLocation';

/** A text that was left alone for so long is searched for. */
const settled = 200;

interface Area {
  /** As the member reads it. */
  shown: string;
  /** As the service knows it. */
  city?: string;
  /** 1 the mainland, 2 everywhere else. */
  type: 1 | 2;
}

/** The city in which places are looked for: the member's own, until another one is chosen. */
function useArea(): Area {
  const { selfStore, partyStore } = createStores();
  const own = selfStore.userInfo?.city;
  const [area, setArea] = useState<Area>({ shown: own ? getCity(own) : '', city: own ?? undefined, type: 1 });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    let isOpen = true;
    const { partyInfo } = partyStore;
    if (own) partyInfo.set({ partyCity: own });
    else
      getGeoLocation(({ user_info: { city } }) => {
        if (!isOpen || !city) return;
        setArea({ shown: getCity(city), type: 1 });
        partyInfo.set({ partyCity: city });
      });
    const stop = reaction(
      () => eventConfig.setpartyCity,
      (chosen) => {
        if (!chosen) return;
        const { city, tab } = chosen;
        setArea({ shown: city, city: inChinese() ? city : cityMapping[city], type: tab === 'tab1' ? 1 : 2 });
        partyInfo.set({ partyCity: city });
      },
    );
    return () => {
      isOpen = false;
      stop();
    };
  }, []);
  return area;
}

/** Finds places by their names while the member types. `places` is missing until there is an answer. */
export function usePlaceSearch() {
  const area = useArea();
  const [text, setText] = useState('');
  const [places, setPlaces] = useState<Place[]>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The newest search wins; an emptied field wants none. */
  const newest = useRef(0);
  useEffect(() => () => clearTimeout(timer.current), []);

  const rest = () => clearTimeout(timer.current);
  const find = async (content: string) => {
    rest();
    if (!content) return;
    const search = ++newest.current;
    const { city, type } = area;
    const found = await partyApi.getAddressList({ city, content, type, pos: 0, limit: 20 }).then(
      ({ list }) => list,
      () => [], // the page says that nothing was found
    );
    if (search === newest.current) setPlaces(found);
  };
  const type = (typed: string) => {
    setText(typed);
    rest();
    if (typed) timer.current = setTimeout(() => find(typed), settled);
    else {
      newest.current += 1;
      setPlaces(undefined);
    }
  };
  return { area, text, places, type, find, rest };
}
