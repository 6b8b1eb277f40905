export interface SlimScrollOptions {
  /** Percent of the bar's height that the bar moves at a notch of the wheel. */
  wheelStep: number;
  /** Pixels that a finger travels for one such step. */
  touchScrollStep: number;
  opacity: number;
  railOpacity: number;
  alwaysVisible: boolean;
  /** The bar stays while the pointer is over the panel. */
  disableFadeOut: boolean;
  /** At its top and bottom the panel hands wheel and touch on to the page. */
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
