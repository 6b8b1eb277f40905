/*
 * Builds the addresses for reading regular payment contracts and their payment history, both under
 * the client REST path.
 */
import { EndPoints } from 'corvane/app/app.end-points';

export class RegularPaymentsEndPoint {
  static get regularPaymentContracts(): string {
    return `${EndPoints.ClientRestPath}regular-payments/contracts`;
  }

  static get regularPaymentContractHistory(): string {
    return `${EndPoints.ClientRestPath}regular-payments/history`;
  }
}
