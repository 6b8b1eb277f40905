import { EndPoints } from 'corvane/app/app.end-points';

/** The bank's public directory of offices, read without a session. */
export class AtmEndPoints {
  /** Offices, ATMs and terminals. */
  get GetAtm(): string {
    return this.service('atms');
  }

  /** The same by cities. */
  get GetAllCityAtms(): string {
    return this.service('atms_city');
  }

  get GetBanks(): string {
    return this.service('banks');
  }

  /** Which product is to be had in which kind of office. */
  get GetOfficeAvailability(): string {
    return this.service('product_office');
  }

  private service(name: string): string {
    return `${EndPoints.BasePath}public/json?service=${name}`;
  }
}
