import { readFileSync } from 'node:fs';
import { seededRandom } from '../seededRandom';

type Json = unknown;
interface Sample {
  event: string;
  data: Json;
}

/**
 * One event of each kind, as the service sends it. Names like "$club" are replaced by ids of the test's data.
 */
const samples: Sample[] = readFileSync(new URL('./events.jsonl', import.meta.url), 'utf8')
  .trim()
  .split('\n')
  .map((line) => JSON.parse(line));

/** The events with which the service sends what was missed during an absence, and the form of their items. */
const batches: Record<string, (sample: Sample) => Json> = {
  'msg offline': ({ data }) => data,
  'club offline': ({ event, data }) => ({ cmd: event === 'club msg' ? undefined : event, data, datetime: 1 }),
  'party:offline': ({ event, data }) => ({ ...(data as object), cmd: event, timestamp: 1 }),
  'event offline': (sample) => sample,
  'space offline': ({ data }) => data,
  'rtc:offline': ({ data }) => data,
};

export const eventNames = new Set([...samples.map(({ event }) => event), ...Object.keys(batches)]);

const deep = (levels: number): Json => (levels ? { user: deep(levels - 1) } : 'ground');

const strangeNames = ['__proto__', 'constructor', 'toString', 'hasOwnProperty', 'length', 'then'];

const oddities: Json[] = [
  ...strangeNames,
  null,
  true,
  0,
  -1,
  7,
  1.5e308,
  '',
  ' ',
  '7',
  'undefined',
  '[object Object]',
  '2026-13-45 99:99:99',
  '🙂',
  [],
  {},
  [null],
  [[]],
  [7, 'x', {}],
  { id: null },
  { list: 'none' },
  deep(30),
  'x'.repeat(50_000),
  Array(2000).fill({ id: 1 }),
];

const isNode = (value: Json): value is Record<string, Json> => typeof value === 'object' && value !== null;

/** Makes malformed events and responses. `places`: the ids that replace names like "$club". */
export function oddity(seed: number, places: Record<string, string>) {
  const { chance, pick } = seededRandom(seed);
  const odd = () => structuredClone(pick(oddities));

  /** Changes one value inside `whole`, at any depth. */
  function change(whole: Json): Json {
    if (!isNode(whole) || chance(0.02)) return odd();
    let place = whole;
    for (;;) {
      const names = Object.keys(place);
      if (!names.length) return whole;
      const name = pick(names);
      const inside = place[name];
      if (isNode(inside) && chance(0.8)) {
        place = inside;
        continue;
      }
      const changed = !Array.isArray(place) && chance(0.1) ? pick(strangeNames) : name;
      // Defines the field as `JSON.parse` does: assigning to "__proto__" would change the object's prototype.
      const given = { value: odd(), enumerable: true, writable: true, configurable: true };
      if (chance(0.3)) delete place[name];
      else Object.defineProperty(place, changed, given);
      return whole;
    }
  }

  function spoil(value: Json): Json {
    let spoilt = structuredClone(value);
    do spoilt = change(spoilt);
    while (chance(0.5));
    return spoilt;
  }

  /** Makes a response or another JSON text malformed. */
  function spoilText(text: string): string {
    try {
      return JSON.stringify(spoil(JSON.parse(text))) ?? text;
    } catch {
      return text;
    }
  }

  let made = 0;
  const here = (sample: Sample): Sample => {
    made += 1;
    const values: Record<string, string> = { ...places, event: `odd ${seed} ${made}` };
    return JSON.parse(JSON.stringify(sample).replace(/\$(\w+)/g, (_, name) => values[name]));
  };

  /** If an event is a notice, usually replaces its type with a random number, perhaps another valid type. */
  function otherKind(data: Json): void {
    const { message, data: inside } = data as {
      message?: Record<string, Json>;
      data?: { data?: { type?: Json } };
    };
    if (message && chance(0.7)) message.type = pick([...Array(32).keys()]);
    if (inside?.data?.type && chance(0.7)) inside.data.type = pick([...Array(18).keys()]);
  }

  return {
    chance,
    pick,
    spoilText,
    event(): Sample {
      const sample = here(pick(samples));
      if (isNode(sample.data)) otherKind(sample.data);
      const data = typeof sample.data === 'string' ? spoilText(sample.data) : spoil(sample.data);
      return { event: sample.event, data };
    },
    batch(): Sample {
      const event = pick(Object.keys(batches));
      return {
        event,
        data: chance(0.1) ? odd() : Array.from({ length: 5 }, () => batches[event](this.event())),
      };
    },
  };
}
