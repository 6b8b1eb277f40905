/*
 * Gives the full addresses of three popup requests from paths stored in the object. The paths can
 * be replaced through setOptions, and atServer completes them when a getter is read.
 */
import { takeAll } from 'corvane/core/options/option-kinds';
import { EndPoints } from 'corvane/app/app.end-points';

export interface IPopupEndPoints {
  getPopupNotifications?: string;
  getPopupNotificationsTypes?: string;
  postPopupNotificationsAnswer?: string;
}

/** The options replace the paths after the server's address. */
export class PopupEndPoints {
  /**
   * ClientRestPath is read once, when the object is created, while BasePath is read anew by each
   * getter that needs it.
   */
  private _getPopupNotifications = `${EndPoints.ClientRestPath}velmora/pop_up/active`;
  private _getPopupNotificationsTypes = 'public/json?service=pop_up_type';
  private _postPopupNotificationsAnswer = `${EndPoints.ClientRestPath}velmora/pop_up/answer`;

  get GetPopupNotifications(): string {
    return atServer(this._getPopupNotifications);
  }

  get GetPopupNotificationsTypes(): string {
    return atServer(this._getPopupNotificationsTypes);
  }

  get PostPopupNotificationsAnswer(): string {
    return atServer(this._postPopupNotificationsAnswer);
  }

  setOptions(options?: IPopupEndPoints): void {
    if (options) takeAll(this, options);
  }
}

/** On a phone the client's path already contains the server's address. */
function atServer(path: string): string {
  // A full URL is returned unchanged. 'public/json?service=pop_up_type' has no scheme, so it
  // doesn't parse and gets BasePath in front.
  return URL.canParse(path) ? path : EndPoints.BasePath + path;
}
