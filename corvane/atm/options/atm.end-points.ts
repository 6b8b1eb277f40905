import { EndPoints } from 'corvane/app/app.end-points';

/** The bank's public directory of offices, read without a session. */
export class AtmEndPoints {
  /** Offices, ATMs and terminals. */
  get GetAtm(): string {
    return this.service('atms');
  }

  /** The same directory, grouped by city. */
  get GetAllCityAtms(): string {
    return this.service('atms_city');
  }

  get GetBanks(): string {
    return this.service('banks');
  }

  /** The kinds of office in which each product is available. */
  get GetOfficeAvailability(): string {
    return this.service('product_office');
  }

  private service(name: string): string {
    return `${EndPoints.BasePath}public/json?service=${name}`;
  }
}
