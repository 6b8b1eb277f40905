/**
 * Builds the map's pictures as SVG text inside data addresses, so they need no requests of their
 * own. A sign goes into a round marker or a colour into a pin, and image wraps the result. The
 * encoding is needed because a bare # in a colour would end the address.
 */
const image = (width: number, height: number, body: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${body}</svg>`)}`;

const house = '<path d="M11 15l6-4 6 4v1H11zM13 17v5m4-5v5m4-5v5M11 23h12" fill="none" stroke="#fff" stroke-width="1.6"/>';
const note = '<path d="M11 13h12v8H11z" fill="none" stroke="#fff" stroke-width="1.6"/><circle cx="17" cy="17" r="2" fill="#fff"/>';
/**
 * The radius of 15 and half the stroke reach 16 from the centre at 17, which leaves a margin of 1
 * on each side.
 */
const marker = (color: string, sign: string) =>
  image(34, 34, `<circle cx="17" cy="17" r="15" fill="${color}" stroke="#fff" stroke-width="2"/>${sign}`);
const cluster = (color: string) =>
  image(
    33,
    43,
    `<path d="M16.5 42C9 32 2 25 2 16a14.5 14.5 0 0 1 29 0c0 9-7 16-14.5 26z" fill="${color}" stroke="#fff" stroke-width="2"/>`,
  );

const brand = '#472682';
const green = '#1d7561';
const gray = '#666270';
const amber = '#8a5200';

/** The map can't use the theme's variables: these colours repeat those of `variables.scss`. */
export const markerImages = {
  gray: marker(gray, house),
  green: marker(green, house),
  active: marker(brand, house),
  atm: marker(green, note),
  atmActive: marker(brand, note),
  cluster: cluster(amber),
  clusterActive: cluster(brand),
};
