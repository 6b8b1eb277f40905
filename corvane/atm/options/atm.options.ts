import { flagOr, listOr, numberOr, textOr } from 'corvane/core/options/option-kinds';

export interface IAtmOptions {
  YandexApiUrl?: string;
  DefaultCoords?: number[];
  DefaultZoom?: number;
  CustomBehavior?: string[];
  MultipleTypes?: boolean;
  CheckWorking?: boolean;
}

export class AtmOptions {
  /** The script of the map service. Without it the offices are only shown as a list. */
  YandexApiUrl = '';
  /** Latitude and longitude of the map while the user's position is unknown: the middle of Moscow. */
  DefaultCoords = [55.7558, 37.6173];
  DefaultZoom = 10;
  /** The gestures that the map allows; empty for the usual ones. */
  CustomBehavior: string[] = [];
  /** Offices and ATMs may be shown together. */
  MultipleTypes = false;
  /** Whether offices show if they are open now. */
  CheckWorking = true;

  setOptions(options?: IAtmOptions | null): void {
    if (!options) return;
    this.YandexApiUrl = textOr(this.YandexApiUrl, options.YandexApiUrl);
    this.DefaultCoords = listOr(this.DefaultCoords, options.DefaultCoords);
    this.DefaultZoom = numberOr(this.DefaultZoom, options.DefaultZoom);
    this.CustomBehavior = listOr(this.CustomBehavior, options.CustomBehavior);
    this.MultipleTypes = flagOr(this.MultipleTypes, options.MultipleTypes);
    this.CheckWorking = flagOr(this.CheckWorking, options.CheckWorking);
  }
}
