/** The pictures of the currency signs, on a grid of 24. Outlines are drawn in the given colour, and filled signs are filled with it. */
export interface CurrencyDrawing {
  /**
   * SVG path data in absolute coordinates, with y growing downwards. Separate strokes and pieces
   * begin with an M of their own, so one part can be moved without touching the rest.
   */
  path: string;
  /**
   * When left out, the path is the centre line of a stroke and holds no thickness. When true, the
   * path carries the thickness itself, as closed bars and bows about 1.7 units wide.
   */
  filled?: boolean;
}

/**
 * Two large arcs of radius 4, around (12, 8) and (12, 16), meet at (12, 12). Their sweep flags
 * differ, 0 and then 1, which turns the curve the other way and makes an S. The ends mirror each
 * other through the middle: (15.6, 6.3) and (8.4, 17.7) are both 3.6 and 5.7 away from it.
 */
export const usd: CurrencyDrawing = { path: 'M15.6 6.3A4 4 0 1 0 12 12A4 4 0 1 1 8.4 17.7M12 2L12 22' };
/**
 * The bow needs its large-arc flag of 1: with 0, the same two ends would be joined by a shallow
 * curve only about 2.6 deep.
 */
export const eur: CurrencyDrawing = { path: 'M18.8 6.3A7.5 7.5 0 1 0 18.8 17.7M3.5 10.3L13 10.3M3.5 13.7L12 13.7' };
/**
 * The ring of the second letter is two half circles, from x 20 to 13.4 and back, because SVG
 * leaves out an arc whose start and end are the same point.
 */
export const palladium: CurrencyDrawing = {
  path: 'M4 6L4 18M4 6L7.5 6A3.3 3.3 0 0 1 7.5 12.6L4 12.6M20 14.7A3.3 3.3 0 1 1 13.4 14.7A3.3 3.3 0 1 1 20 14.7M20 6L20 18',
};
export const platinum: CurrencyDrawing = {
  path: 'M4.9 6L4.9 18M4.9 6L8.4 6A3.3 3.3 0 0 1 8.4 12.6L4.9 12.6M16.1 8L16.1 16A2 2 0 0 0 18.1 18M14.3 11.4L18.9 11.4',
};
export const gold: CurrencyDrawing = {
  path: 'M3.5 18L7.5 6L11.5 18M4.9 14L10.1 14M14.1 11.4L14.1 14.8A3.2 3.2 0 0 0 20.5 14.8M20.5 11.4L20.5 18',
};
/**
 * The tail reaches below the baseline of 18, down to about 21.8, so this drawing has less room at
 * the bottom of the grid than gold has.
 */
export const silver: CurrencyDrawing = {
  path: 'M3.4 18L7.4 6L11.4 18M4.8 14L10 14M20.6 14.7A3.3 3.3 0 1 1 14 14.7A3.3 3.3 0 1 1 20.6 14.7M20.6 11.4L20.6 18.5A3.3 3.3 0 0 1 14.8 20.6',
};
export const amd: CurrencyDrawing = { path: 'M5 9A5 5 0 0 1 15 9L15 20M10 12L20 12M10 15.5L20 15.5' };
/**
 * The dollar is the S of usd with radius 3. It returns in brl moved left by 0.5 and in sgd by 0.8,
 * so a change of its shape has to be made in each.
 */
export const aud: CurrencyDrawing = {
  path: 'M3.5 18L7.5 6L11.5 18M4.9 14L10.1 14M19.9 7.5A3 3 0 1 0 17.3 12A3 3 0 1 1 14.7 16.5M17.3 4L17.3 20',
};
export const azn: CurrencyDrawing = { path: 'M5.5 19L5.5 14A6.5 6.5 0 0 1 18.5 14L18.5 19M12 4L12 19' };
export const bdt: CurrencyDrawing = { path: 'M5.5 7A2.5 2.5 0 0 1 10.5 7L10.5 16A4 4 0 1 0 18 14M5.5 10.5L16 10.5' };
/**
 * Each bowl is twice its radius high: 11.4 to 14.6 with radius 1.6, and 14.6 to 18 with 1.7.
 * Moving the middle bar therefore means changing both radii, or the bowls stop being half circles.
 */
export const bgn: CurrencyDrawing = {
  path: 'M5.6 18L7.6 11.4L11.2 11.4L11.2 18M13.8 11.4L13.8 18M13.8 11.4L16.6 11.4A1.6 1.6 0 0 1 16.6 14.6M13.8 14.6L16.7 14.6A1.7 1.7 0 0 1 16.7 18M13.8 18L16.7 18',
};
export const brl: CurrencyDrawing = {
  path: 'M4 6L4 18M4 6L7.5 6A3.3 3.3 0 0 1 7.5 12.6L4 12.6M7 12.6L11 18M19.4 7.5A3 3 0 1 0 16.8 12A3 3 0 1 1 14.2 16.5M16.8 4L16.8 20',
};
export const byn: CurrencyDrawing = {
  path: 'M5 6L5 18M5 6L9 6A3 3 0 0 1 9 12M5 12L9.2 12A3 3 0 0 1 9.2 18M5 18L9.2 18M14.8 11.4L14.8 18M14.8 14.7A3.3 3.3 0 0 1 19 11.5',
};
export const chf: CurrencyDrawing = { path: 'M8 20L8 4L18 4M8 11L16 11M5 16L12 16' };
/**
 * The second letter is the one of byn, moved left by 1.1.
 */
export const dkkEekNokSek: CurrencyDrawing = {
  path: 'M6.1 6L6.1 18M10.9 11.4L6.1 15.6M7.9 14L11.3 18M13.7 11.4L13.7 18M13.7 14.7A3.3 3.3 0 0 1 17.9 11.5',
};
export const gbp: CurrencyDrawing = { path: 'M16.8 6.6A4 4 0 0 0 9 8L9 16L6.5 20L17.5 20M6 12.5L14.5 12.5' };
export const kgs: CurrencyDrawing = { path: 'M15.2 5.7A5 5 0 1 0 15.2 13.3M7 18.5L17 18.5' };
export const kzt: CurrencyDrawing = { path: 'M5 4.5L19 4.5M5 8.8L19 8.8M12 8.8L12 20' };
export const lvl: CurrencyDrawing = { path: 'M5.5 6L5.5 18L11.5 18M17.7 12.2A1.6 1.6 0 1 0 16.3 14.7A1.6 1.6 0 1 1 14.9 17.2' };
export const mdl: CurrencyDrawing = { path: 'M9 6L9 18L15 18' };
export const sgd: CurrencyDrawing = {
  path: 'M10.1 7.5A3 3 0 1 0 7.5 12A3 3 0 1 1 4.9 16.5M19.1 7.5A3 3 0 1 0 16.5 12A3 3 0 1 1 13.9 16.5M16.5 4L16.5 20',
};
export const tjs: CurrencyDrawing = { path: 'M8.8 7.5A3 3 0 1 0 6.2 12A3 3 0 1 1 3.6 16.5M12 18L12 6L16.5 13L21 6L21 18' };
export const tmt: CurrencyDrawing = { path: 'M8 11.4L8 18M8 13.4A2 2 0 0 1 12 13.4L12 18M12 13.4A2 2 0 0 1 16 13.4L16 18' };
/**
 * The sweep flags are those of usd in reverse, 1 and then 0, which mirrors the S. The bars lie 1.6
 * above and below its middle at 12.
 */
export const uah: CurrencyDrawing = { path: 'M8.5 6A4 4 0 1 1 12 12A4 4 0 1 0 15.5 18M5 10.4L19 10.4M5 13.6L19 13.6' };
/**
 * The bars and the bow are separate closed pieces that overlap, and all of them run clockwise.
 * Under SVG's default nonzero fill rule the overlaps then stay filled, while a piece drawn the
 * other way would cut a hole where it crosses another.
 */
export const ruble: CurrencyDrawing = {
  filled: true,
  path: 'M7.2 3.1L8.8 3.1L8.8 20.9L7.2 20.9ZM7.2 4.8L7.2 3.1L13.8 3.1L13.8 4.8ZM13 3.2A5.3 5.3 0 0 1 13 13.8L13 12.2A3.6 3.6 0 0 0 13 4.8ZM13.8 12.2L13.8 13.8L4.2 13.8L4.2 12.2ZM4.2 17.4L4.2 15.7L13.8 15.7L13.8 17.4Z',
};
/**
 * The upright of the first letter runs from 8.7 to 15.3, though the curves it joins end at 9.5 and
 * 14.5. The overlap of 0.8 at either end keeps a thin gap from showing between the pieces.
 */
export const cad: CurrencyDrawing = {
  filled: true,
  path: 'M3.2 9.5A4.3 4.3 0 0 1 11.8 9.5L10.2 9.5A2.6 2.6 0 0 0 4.8 9.5ZM3.1 8.7L4.8 8.7L4.8 15.3L3.1 15.3ZM11.8 14.5A4.3 4.3 0 0 1 3.2 14.5L4.8 14.5A2.6 2.6 0 0 0 10.2 14.5ZM16.8 12.8A3.9 3.9 0 1 1 20.1 7.1L18.7 7.9A2.1 2.1 0 1 0 16.8 11.2ZM16.8 11.2A3.9 3.9 0 1 1 13.5 16.9L14.9 16.1A2.1 2.1 0 1 0 16.8 12.8ZM16 3.1L17.7 3.1L17.7 20.9L16 20.9Z',
};
export const czk: CurrencyDrawing = {
  filled: true,
  path: 'M3.4 5.2L5.1 5.2L5.1 18.9L3.4 18.9ZM10.8 4.8L12 6L4.3 14.2L3.1 13ZM5.4 10.4L6.9 9.5L12.5 18.3L11 19.2ZM19.9 17.9A4.1 4.1 0 1 1 19.9 11.5L18.8 12.8A2.4 2.4 0 1 0 18.8 16.6ZM14.2 7L15.4 5.8L18.4 8.8L17.2 10ZM17.2 10L16 8.8L19 5.8L20.2 7Z',
};
export const huf: CurrencyDrawing = {
  filled: true,
  path: 'M4.5 5.2L6.1 5.2L6.1 18.9L4.5 18.9ZM4.5 6.8L4.5 5.2L12.2 5.2L12.2 6.8ZM4.5 12.8L4.5 11.2L11.2 11.2L11.2 12.8ZM14.8 7.2L16.6 7.2L16.6 16.9L14.8 16.9ZM17.7 18.9A2.9 2.9 0 0 1 14.8 16L16.6 16A1.1 1.1 0 0 0 17.7 17.1ZM13 12.2L13 10.6L19.4 10.6L19.4 12.2Z',
};
/**
 * The bow is the one of ruble, moved left by 3.
 */
export const inr: CurrencyDrawing = {
  filled: true,
  path: 'M5.2 4.8L5.2 3.1L18.9 3.1L18.9 4.8ZM5.2 9.3L5.2 7.7L18.9 7.7L18.9 9.3ZM10 3.2A5.3 5.3 0 0 1 10 13.8L10 12.2A3.6 3.6 0 0 0 10 4.8ZM10.8 12.2L10.8 13.8L5.2 13.8L5.2 12.2ZM5.8 13L7 11.8L15.2 20.5L14 21.7Z',
};
export const jpyCny: CurrencyDrawing = {
  filled: true,
  path: 'M4.3 3.9L5.6 2.8L13.2 12.1L11.9 13.2ZM18.4 2.8L19.7 3.9L12.1 13.2L10.8 12.1ZM11.2 11.2L12.8 11.2L12.8 20.9L11.2 20.9ZM6.2 13.3L6.2 11.7L17.9 11.7L17.9 13.3ZM6.2 16.9L6.2 15.2L17.9 15.2L17.9 16.9Z',
};
export const krw: CurrencyDrawing = {
  filled: true,
  path: 'M2.4 4.4L4.1 3.9L8.6 19.6L6.9 20.1ZM8 20.1L6.4 19.5L11.5 4.9L13.1 5.5ZM10.9 5.5L12.5 4.9L17.6 19.5L16 20.1ZM17.1 20.1L15.4 19.6L19.9 3.9L21.6 4.4ZM2.1 10.8L2.1 9.2L21.9 9.2L21.9 10.8ZM2.1 14.3L2.1 12.7L21.9 12.7L21.9 14.3Z',
};
/**
 * The second letter is the same as in huf, point for point.
 */
export const ltl: CurrencyDrawing = {
  filled: true,
  path: 'M4.5 5.2L6.1 5.2L6.1 18.9L4.5 18.9ZM4.5 18.9L4.5 17.1L12.2 17.1L12.2 18.9ZM14.8 7.2L16.6 7.2L16.6 16.9L14.8 16.9ZM17.7 18.9A2.9 2.9 0 0 1 14.8 16L16.6 16A1.1 1.1 0 0 0 17.7 17.1ZM13 12.2L13 10.6L19.4 10.6L19.4 12.2Z',
};
export const pln: CurrencyDrawing = {
  filled: true,
  path: 'M5.9 12.2L5.9 10.6L12.5 10.6L12.5 12.2ZM11.5 10.2L12.9 11.2L6.9 19.2L5.5 18.2ZM5.9 18.9L5.9 17.1L12.5 17.1L12.5 18.9ZM15 5.2L16.7 5.2L16.7 18.9L15 18.9ZM14.1 14.2L13.1 12.8L17.5 9.8L18.5 11.2Z',
};
export const ron: CurrencyDrawing = {
  filled: true,
  path: 'M5.2 5.2L6.9 5.2L6.9 18.9L5.2 18.9ZM7.8 15.5L7.8 13.8L16.1 13.8L16.1 15.5ZM14.7 17.9A4.1 4.1 0 1 1 16.1 14.7L14.4 14.7A2.4 2.4 0 1 0 13.6 16.6ZM17 10.6L18.8 10.6L18.8 18.9L17 18.9ZM17 7.3L18.8 7.3L18.8 9.4L17 9.4Z',
};
export const sdr: CurrencyDrawing = {
  filled: true,
  path: 'M4.9 12.9A3.1 3.1 0 1 1 7.5 8.2L6.1 9.1A1.4 1.4 0 1 0 4.9 11.2ZM4.9 11.1A3.1 3.1 0 1 1 2.2 15.8L3.7 14.9A1.4 1.4 0 1 0 4.9 12.8ZM8.3 6.7L10 6.7L10 17.3L8.3 17.3ZM8.3 8.4L8.3 6.7L11.5 6.7L11.5 8.4ZM10.7 6.7A4.6 4.6 0 0 1 15.2 11.3L13.5 11.3A2.9 2.9 0 0 0 10.7 8.4ZM13.5 10.4L15.2 10.4L15.2 13.6L13.5 13.6ZM15.2 12.7A4.6 4.6 0 0 1 10.7 17.3L10.7 15.6A2.9 2.9 0 0 0 13.5 12.7ZM11.5 15.6L11.5 17.3L8.3 17.3L8.3 15.6ZM15.5 6.7L17.2 6.7L17.2 17.3L15.5 17.3ZM15.5 8.4L15.5 6.7L19.8 6.7L19.8 8.4ZM18.9 6.7A3.3 3.3 0 0 1 18.9 13.3L18.9 11.6A1.6 1.6 0 0 0 18.9 8.4ZM19.8 11.6L19.8 13.3L15.5 13.3L15.5 11.6ZM17.3 12.3L18.7 11.3L22.7 16.6L21.3 17.6Z',
};
/**
 * The lower slanted bar is the upper one moved down by 3.5, which keeps the two parallel.
 */
export const lira: CurrencyDrawing = {
  filled: true,
  path: 'M8.2 3.1L9.8 3.1L9.8 19.9L8.2 19.9ZM17.4 11.5A8.3 8.3 0 0 1 9 19.9L9 18.1A6.7 6.7 0 0 0 15.7 11.5ZM5.1 12.1L4.4 10.6L14.4 5.9L15.1 7.4ZM5.1 15.6L4.4 14.1L14.4 9.4L15.1 10.9Z',
};
/**
 * The ring is an outer circle with sweep flag 1 and an inner one with 0. Running opposite ways,
 * they cancel out inside the inner circle, so the middle stays empty under the nonzero rule as
 * well.
 */
export const uzs: CurrencyDrawing = {
  filled: true,
  path: 'M4.2 14.9A2.1 2.1 0 1 1 6 11.7L4.5 12.6A0.4 0.4 0 1 0 4.2 13.2ZM4.2 13.2A2.1 2.1 0 1 1 2.3 16.4L3.8 15.5A0.4 0.4 0 1 0 4.2 14.9ZM13.2 14.1A3.4 3.4 0 1 1 6.5 14.1A3.4 3.4 0 1 1 13.2 14.1M11.5 14.1A1.7 1.7 0 1 0 8.2 14.1A1.7 1.7 0 1 0 11.5 14.1ZM13.1 6.6L14.8 6.6L14.8 10.2L13.1 10.2ZM14.6 10.7L16.3 10.7L16.3 17.4L14.6 17.4ZM14.6 13.1A2.4 2.4 0 0 1 19.3 13.1L17.6 13.1A0.7 0.7 0 0 0 16.3 13.1ZM17.6 12.2L19.3 12.2L19.3 17.4L17.6 17.4ZM17.6 13.1A2.4 2.4 0 0 1 22.4 13.1L20.7 13.1A0.7 0.7 0 0 0 19.3 13.1ZM20.6 12.2L22.4 12.2L22.4 17.4L20.6 17.4Z',
};
export const zar: CurrencyDrawing = {
  filled: true,
  path: 'M7.7 5.2L9.3 5.2L9.3 18.9L7.7 18.9ZM7.7 6.8L7.7 5.2L12.8 5.2L12.8 6.8ZM12 5.2A4.1 4.1 0 0 1 12 13.4L12 11.8A2.4 2.4 0 0 0 12 6.9ZM12.8 11.8L12.8 13.4L7.7 13.4L7.7 11.8ZM10.3 12.4L11.7 11.4L16.7 18.2L15.3 19.2Z',
};
export const card: CurrencyDrawing = {
  path: 'M5 5H19A2 2 0 0 1 21 7V17A2 2 0 0 1 19 19H5A2 2 0 0 1 3 17V7A2 2 0 0 1 5 5ZM3 10H21M6.5 15H10',
};
export const atm: CurrencyDrawing = { path: 'M3 4H21V12H3ZM7 8H17M7 12V20H17V12M12 14.5V17.5' };
/**
 * A bare path and not a CurrencyDrawing, as no currency code leads to it. The second part is the
 * folded corner, drawn as an open line.
 */
export const documentPage = 'M6 3H14L19 8V21H6ZM14 3V8H19M9 12.5H16M9 16.5H14';
