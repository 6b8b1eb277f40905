import { EndPoints } from 'corvane/app/app.end-points';

export class CardEndPoints {
  static get Cashback(): string {
    return `${EndPoints.ClientRestPath}card/cashback`;
  }

  static get CashbackInfo(): string {
    return `${EndPoints.ClientRestPath}card/cashback/info`;
  }
}
