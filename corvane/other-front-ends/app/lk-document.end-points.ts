/*
 * Builds the addresses of marketplace requests for documents and their files by appending a fixed
 * path to EndPoints.MarketPlacePath. That value is read at each call, so a change to it shows in
 * the next address. No separator is added, so it has to end with its own slash.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/** The documents of the marketplace. */
export class LkDocumentEndPoints {
  static get List(): string {
    return `${EndPoints.MarketPlacePath}api/document/list`;
  }

  static get DownloadFile(): string {
    return `${EndPoints.MarketPlacePath}api/file/download`;
  }

  static get Details(): string {
    return `${EndPoints.MarketPlacePath}api/document/details`;
  }

  static get GetFiles(): string {
    return `${EndPoints.MarketPlacePath}api/file/getlist`;
  }

  static get Create(): string {
    return `${EndPoints.MarketPlacePath}api/document/create`;
  }

  static get Update(): string {
    return `${EndPoints.MarketPlacePath}api/document/update`;
  }

  static get ChangeStep(): string {
    return `${EndPoints.MarketPlacePath}api/document/changestep`;
  }

  static get UploadFile(): string {
    return `${EndPoints.MarketPlacePath}api/file/upload`;
  }
}
