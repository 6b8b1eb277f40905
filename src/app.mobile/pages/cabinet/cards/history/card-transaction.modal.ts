/*
 * Loads one card operation by its id and lays out its icon, signed sum, date, status and a table
 * of further parameters. ngOnInit starts the reading, the load-state wrapper is bound to it, and
 * the template draws the content once the transaction getter yields a value. Each parameter then
 * goes through asMoney, which decides between a formatted amount and translated plain text.
 */
import { ChangeDetectionStrategy, Component, Input, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { CardService } from 'corvane/products/cards/card.service';
import {
  CardTransactionMoney,
  CardTransactionParam,
  CardTransactionParamType,
} from 'corvane/products/cards/operations/card-transaction-param';
import { CardTransactionViewModel } from 'corvane/products/cards/operations/card-transaction.view-model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { TransactionIconComponent } from './transaction-icon.component';

/** The details of a card's operation. */
@Component({
  selector: 'card-transaction',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, LoadStateComponent, MoneyComponent, TransactionIconComponent, TranslatePipe],
  template: `
    <kw-load-state failedText="Не удалось загрузить операцию" [of]="operation">
      @if (transaction; as operation) {
        <header>
          <transaction-icon [type]="operation.transactionType" [logo]="operation.logoUrl" />
          <h2>{{ operation.category ?? '' | translate }}</h2>
          <p class="sum">
            <kw-money showPlusSign [amount]="operation.sumSign === '-' ? -operation.sum : operation.sum" [currency]="operation.currency" />
          </p>
          <p class="muted">{{ operation.date }}</p>
          <p class="muted">{{ operation.statusLocale ?? '' | translate }}</p>
        </header>
        @if (showParamsTable) {
          @for (param of operation.params; track param.name) {
            @if (asMoney(param); as money) {
              <app-key-value [key]="param.name">
                <kw-money [amount]="money.amount" [currency]="money.currency" [cutValue]="isCut(money)" />
              </app-key-value>
            } @else {
              <app-key-value [key]="param.name" [value]="$any(param.body) | translate" />
            }
          }
        }
      }
    </kw-load-state>
  `,
  styles: `
    header {
      display: grid;
      gap: var(--space-1);
      justify-items: center;
      margin-bottom: var(--space-4);
      overflow-wrap: anywhere;
      text-align: center;
    }

    .sum {
      font: var(--font-title);
    }

    .muted {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class CardTransactionModal implements OnInit {
  @Input({ required: true }) id!: string;

  /**
   * The id is taken inside the callback because Angular sets inputs only after construction; read
   * directly in this initializer, it would be undefined.
   */
  protected readonly operation = new Reading(() => this._cards.GetTransaction(this.id));

  constructor(private readonly _cards: CardService) {}

  get transaction(): CardTransactionViewModel | undefined {
    return this.operation.value;
  }

  get showParamsTable(): boolean {
    // One test covers two cases: no transaction yet, where the chain gives undefined, and an empty
    // list, where the length is 0. Both turn into false and leave out the table.
    return !!this.transaction?.params.length;
  }

  ngOnInit(): void {
    // By the time this hook runs the required id is set, which the constructor could not count on.
    this.operation.read();
  }

  protected asMoney({ body, rowType }: CardTransactionParam): CardTransactionMoney | undefined {
    return rowType === CardTransactionParamType.Money ? (body as CardTransactionMoney) : undefined;
  }

  /** Leaves out the kopecks, except where amounts other than whole rubles must show them. */
  protected isCut({ amount, hideFractions, showNonZeroFractions }: CardTransactionMoney): boolean {
    // The remainder of division by 1 is the fraction. With both flags set, 100.50 leaves 0.5 and
    // keeps its kopecks, while 100 leaves 0 and is cut. With hideFractions off the answer is false
    // whatever the amount.
    return hideFractions && !(showNonZeroFractions && Number(amount) % 1);
  }
}
