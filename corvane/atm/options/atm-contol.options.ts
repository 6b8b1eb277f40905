/*
 * Holds the places of the map's zoom and geolocation buttons, with defaults that setOptions can
 * replace.
 */
import { groupOr } from 'corvane/core/options/option-kinds';

/** Pixels from the map's edges. */
export interface ControlPosition {
  bottom?: number;
  right?: number;
}

export interface IAtmContolOptions {
  zoomPosition?: ControlPosition;
  geolocationPosition?: ControlPosition;
}

/** Positions of the map's buttons. */
export class AtmContolOptions {
  /**
   * With the same distance from the right, the buttons stand in one column, their lower edges 200
   * - 30 = 170 pixels apart.
   */
  zoomPosition: ControlPosition = { bottom: 200, right: 30 };
  geolocationPosition: ControlPosition = { right: 30, bottom: 30 };

  setOptions(options?: IAtmContolOptions | null): void {
    if (!options) return;
    this.zoomPosition = groupOr(this.zoomPosition, options.zoomPosition);
    this.geolocationPosition = groupOr(this.geolocationPosition, options.geolocationPosition);
  }
}
