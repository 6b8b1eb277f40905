import { EndPoints } from 'corvane/app/app.end-points';

/** The addresses for cards that are not in `ProductEndPoints`. */
export class CardEndPoints {
  static get Cashback(): string {
    return client('card/cashback');
  }

  static get CashbackInfo(): string {
    return client('card/cashback/info');
  }

  static get Transaction(): string {
    return client('card/transaction');
  }

  /** The conditions under which a card is free of charge. */
  static get FreeConditions(): string {
    return client('card/free_conditions');
  }

  static get Discount(): string {
    return client('velmora/request/card/discount');
  }

  static get Info(): string {
    return client('velmora/request/card/info');
  }

  static get Limits(): string {
    return client('velmora/request/card/limits');
  }

  /** The public list with the description of each limit. */
  static get LimitInfo(): string {
    return `${EndPoints.PublicWithoutRestPath}json?service=${cardLimitInfoService}`;
  }

  static get OpenCard(): string {
    return client('card/open');
  }
}

export const cardLimitInfoService = 'card_limit_info';

function client(path: string): string {
  return `${EndPoints.ClientRestPath}${path}`;
}
