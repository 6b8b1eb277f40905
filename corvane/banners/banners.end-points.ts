import { EndPoints } from 'corvane/app/app.end-points';

export class BannersEndPoints {
  static get Crm(): string {
    return `${EndPoints.ClientRestPath}velmora/banners/crm`;
  }

  static get Mobile(): string {
    return `${EndPoints.ClientRestPath}velmora/banners/mobile`;
  }

  /** Anybody may see them. */
  static get Pictures(): string {
    return `${EndPoints.PublicPath}banners/`;
  }
}
