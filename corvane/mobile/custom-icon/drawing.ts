/** Stands for the colour that the page sets. */
export const chosen = 'chosen';

export interface Shape {
  d: string;
  fill?: string;
  stroke?: string;
}

export interface Drawing {
  width: number;
  height: number;
  /** The page can't change its size. */
  fixed?: boolean;
  /** By default the middle of the grid is shown in its own size, or the whole grid in a larger one. */
  view?: string;
  fill?: string;
  stroke?: string;
  shapes: Shape[];
}

export const outline = (width: number, height: number, d: string): Drawing => ({ width, height, shapes: [{ d, stroke: chosen }] });
export const solid = (width: number, height: number, d: string): Drawing => ({ width, height, shapes: [{ d, fill: chosen }] });
export const picture = (width: number, height: number, shapes: Shape[], view?: string): Drawing => ({ width, height, shapes, view });
