/*
 * Builds the address from which CardTransferService reads the keys and order.
 */
import { EndPoints } from 'corvane/app/app.end-points';

export class CardTransferEndPoints {
  static readonly Instance = new CardTransferEndPoints();

  get Keys(): string {
    return `${EndPoints.ClientRestPath}card-transfers/keys`;
  }
}
