/*
 * Builds the addresses of the banner requests. Each getter joins its path when it is read, so a
 * base path that changes later is picked up by the next call.
 */
import { EndPoints } from 'corvane/app/app.end-points';

export class BannersEndPoints {
  static get Crm(): string {
    return `${EndPoints.ClientRestPath}velmora/banners/crm`;
  }

  static get Corporate(): string {
    return `${EndPoints.ClientRestPath}velmora/banners/corporate`;
  }

  static get Rebound(): string {
    return `${EndPoints.ClientRestPath}velmora/banners/rebound`;
  }

  static get Mobile(): string {
    return `${EndPoints.ClientRestPath}velmora/banners/mobile`;
  }

  /** Read without a session. */
  static get Pictures(): string {
    return `${EndPoints.PublicPath}banners/`;
  }
}
