/** Degrees, as text from the directory or as numbers from the phone. */
export interface Coords {
  Latitude?: string | number;
  Longitude?: string | number;
}

const earthRadius = 6372795;
const toRadians = (degrees?: string | number) => (parseFloat(String(degrees)) * Math.PI) / 180;

/** Whole metres over the earth's surface; NaN when coordinates are missing. */
export function calculateDistance(one: Coords, other: Coords): number {
  const [from, to] = [toRadians(one.Latitude), toRadians(other.Latitude)];
  const turn = toRadians(other.Longitude) - toRadians(one.Longitude);
  const y = Math.hypot(Math.cos(to) * Math.sin(turn), Math.cos(from) * Math.sin(to) - Math.sin(from) * Math.cos(to) * Math.cos(turn));
  const x = Math.sin(from) * Math.sin(to) + Math.cos(from) * Math.cos(to) * Math.cos(turn);
  return Math.floor(Math.atan2(y, x) * earthRadius);
}
