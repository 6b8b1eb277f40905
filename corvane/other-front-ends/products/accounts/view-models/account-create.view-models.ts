/*
 * Turns account programmes into items for display and collects them under headings by currency
 * code. The items keep their incoming order within a group, while the groups follow their own
 * fixed order.
 */
import { ProgAccModel } from 'corvane/products/accounts/models/prog-acc.model';

/** A kind of account that can be opened. */
export class AccountCreateViewModel {
  readonly Id?: string | number;
  readonly Title: string;
  readonly Caption: string;
  readonly Currency: string;
  readonly CurrIsoCode: string;
  readonly CssClass: string;
  readonly Percent?: number | string;

  constructor({ Caption = '', CurrIsoCode = '', Id, PercentValue }: ProgAccModel) {
    this.Id = Id;
    this.Title = this.Caption = Caption;
    this.Currency = this.CurrIsoCode = CurrIsoCode;
    // "USD" gives the class "currency_usd".
    this.CssClass = `currency_${CurrIsoCode.toLowerCase()}`;
    this.Percent = PercentValue;
  }

  toRequisites(): { Title: string } {
    return { Title: `Заявление на открытие счёта (${this.Currency})` };
  }
}

/**
 * The first matching pattern wins, so roubles must stand before the general three-letter pattern,
 * which "RUB" also fits. The position here decides the match, and `order` decides the place on the
 * screen.
 */
const groups = [
  { pattern: /^RU[BR]$/, title: 'Счета в рублях', order: 1 },
  { pattern: /^A\d+$/, title: 'Металлические счета', order: 3 },
  { pattern: /^[A-Z]{3}$/, title: 'Валютные счета', order: 2 },
];

/** The kinds of accounts under one heading. */
export class AccountCreateGroupViewModel {
  readonly Items: AccountCreateViewModel[] = [];

  constructor(
    readonly Title: string,
    readonly Order = 0,
  ) {}

  /** Leaves out programmes whose currency belongs to no group. */
  static prepareData(programs: ProgAccModel[]): AccountCreateGroupViewModel[] {
    // A group is created with its first item, so a heading without accounts does not appear.
    // "USD", "A98", "RUB" come out as roubles, currencies, metals.
    const found = new Map<string, AccountCreateGroupViewModel>();
    for (const item of programs.map((program) => new AccountCreateViewModel(program))) {
      const known = groups.find(({ pattern }) => pattern.test(item.CurrIsoCode));
      if (!known) continue;
      const group = found.get(known.title) ?? new AccountCreateGroupViewModel(known.title, known.order);
      found.set(known.title, group);
      group.Items.push(item);
    }
    return [...found.values()].sort((one, other) => one.Order - other.Order);
  }
}
