export interface SlimScrollOptions {
  /** How far the bar moves at each step of the mouse wheel, in percent of its height. */
  wheelStep: number;
  /** How many pixels a finger has to move for one such step. */
  touchScrollStep: number;
  opacity: number;
  railOpacity: number;
  alwaysVisible: boolean;
  /** The bar stays visible while the pointer is over the panel. */
  disableFadeOut: boolean;
  /** When the panel has reached its top or bottom, wheel and touch scroll the page. */
  allowPageScroll: boolean;
  wrapperClass: string;
  /** "auto" or a CSS length. */
  height?: string;
}

export const slimScrollDefaults: SlimScrollOptions = {
  wheelStep: 20,
  touchScrollStep: 200,
  opacity: 0.4,
  railOpacity: 0.2,
  alwaysVisible: false,
  disableFadeOut: false,
  allowPageScroll: false,
  wrapperClass: 'slim-scroll-wrapper',
};
