import { EndPoints } from 'corvane/app/app.end-points';

/** Checks of people and checks of companies are two separate services of the bank, each with its own offer and reports. */
export class LumerantEndPoints {
  static get LumerantIndividual(): string {
    return `${EndPoints.ClientRestPath}velmora/lumerant_emp`;
  }

  static get LumerantEntity(): string {
    return `${EndPoints.ClientRestPath}velmora/lumerant_fc`;
  }

  static get LumerantIndividualDocLink(): string {
    return `${this.LumerantIndividual}/report/{requestId}`;
  }

  static get LumerantEntityDocLink(): string {
    return `${this.LumerantEntity}/report/{requestId}`;
  }

  static get Settings(): string {
    return `${EndPoints.ClientRestPath}velmora/lumerant/settings`;
  }

  static get CheckPayment(): string {
    return `${this.LumerantEntity}/check/payment`;
  }

  static get CheckCompany(): string {
    return `${this.LumerantEntity}/check/company`;
  }

  static get StopProlongation(): string {
    return `${this.LumerantEntity}/prolongation/stop`;
  }
}
