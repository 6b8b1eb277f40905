/*
 * Builds the request paths for contact persons; getters read the client path anew on each access.
 */
import { EndPoints } from 'corvane/app/app.end-points';

export class EntitledPersonsEndPoints {
  get ClientRestPath(): string {
    return EndPoints.ClientRestPath;
  }

  get GetList(): string {
    return `${this.ClientRestPath}cur_rko_entitled_person`;
  }

  get Create(): string {
    return `${this.ClientRestPath}cur_rko_entitled_person`;
  }
}
