import { EndPoints } from 'corvane/app/app.end-points';

/** What the cards ask beyond the table of the products' end points. */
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

  /** What a card must do to be free of charge, and how far it is. */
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

  /** The public list of what each limit means. */
  static get LimitInfo(): string {
    return `${EndPoints.PublicWithoutRestPath}json?service=${cardLimitInfoService}`;
  }

  /** Which cards the company may order. */
  static get IssueTerms(): string {
    return client('card/issue_terms');
  }

  static get OpenCard(): string {
    return client('card/open');
  }
}

export const cardLimitInfoService = 'card_limit_info';

function client(path: string): string {
  return `${EndPoints.ClientRestPath}${path}`;
}
