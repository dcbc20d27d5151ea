/** The cities of members, with latitude and longitude. */
const cities: [name: string, latitude: number, longitude: number][] = [
  ['上海市', 31.23, 121.47],
  ['北京市', 39.9, 116.4],
  ['广州市', 23.13, 113.26],
  ['深圳市', 22.54, 114.06],
  ['杭州市', 30.27, 120.15],
  ['苏州市', 31.3, 120.58],
  ['南京市', 32.06, 118.8],
  ['成都市', 30.57, 104.07],
  ['重庆市', 29.56, 106.55],
  ['武汉市', 30.59, 114.3],
  ['长沙市', 28.23, 112.94],
  ['厦门市', 24.48, 118.09],
  ['西安市', 34.34, 108.94],
  ['沈阳市', 41.8, 123.43],
  ['香港', 22.32, 114.17],
];

interface Place {
  city?: unknown;
  latitude?: unknown;
  longitude?: unknown;
}

/** Returns latitude and longitude of a position, or of the city if the position is unknown. */
function degreesOf({ city, latitude, longitude }: Place): [number, number] | undefined {
  if (typeof latitude === 'number' && typeof longitude === 'number') return [latitude, longitude];
  const home = cities.find(([name]) => name === city);
  return home && [home[1], home[2]];
}

/** Returns the rough distance between two places in degrees. Unknown places are the furthest away. */
export function distance(a: Place, b: Place): number {
  const [one, other] = [degreesOf(a), degreesOf(b)];
  if (!one || !other) return Number.MAX_VALUE;
  return Math.hypot(one[0] - other[0], (one[1] - other[1]) * Math.cos((one[0] * Math.PI) / 180));
}

export function cityAt(latitude: number, longitude: number): string | undefined {
  if (!Number.isFinite(latitude) || !Number.isFinite(longitude)) return undefined;
  const far = ([city]: (typeof cities)[number]) => distance({ latitude, longitude }, { city });
  return cities.toSorted((a, b) => far(a) - far(b))[0][0];
}
