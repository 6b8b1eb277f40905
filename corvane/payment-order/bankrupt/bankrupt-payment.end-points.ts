/*
 * Builds the address for bankrupt payment purposes anew at each read.
 */
import { EndPoints } from 'corvane/app/app.end-points';

export class BankruptPaymentEndPoints {
  static readonly Instance = new BankruptPaymentEndPoints();

  get Purposes(): string {
    return `${EndPoints.ClientRestPath}bankrupt/purposes`;
  }
}
