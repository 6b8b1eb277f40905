/*
 * Joins the popup's switch, off by default, with the addresses of its requests. One shared
 * instance owns both objects, and its setOptions hands each of them its own part.
 */
import { takeAll } from 'corvane/core/options/option-kinds';
import { IPopupEndPoints, PopupEndPoints } from './popup.end-points';

export interface IPopupOptions {
  showPopupModal?: boolean;
}

export class PopupOptions {
  private _showPopupModal = false;

  get ShowPopupModal(): boolean {
    return this._showPopupModal;
  }

  setOptions(options?: IPopupOptions): void {
    if (options) takeAll(this, options);
  }
}

export interface IPopupModuleOptions {
  popupEndpoints?: IPopupEndPoints;
  popupOptions?: IPopupOptions;
}

export class PopupModuleOptions {
  static readonly Instance = new PopupModuleOptions();

  readonly PopupEndPoints = new PopupEndPoints();
  readonly PopupOptions = new PopupOptions();

  static setOptions(options?: IPopupModuleOptions): void {
    PopupModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: IPopupModuleOptions): void {
    // Without options both nested objects get undefined and keep what they have by their own
    // checks, so none is needed here.
    this.PopupEndPoints.setOptions(options?.popupEndpoints);
    this.PopupOptions.setOptions(options?.popupOptions);
  }
}
