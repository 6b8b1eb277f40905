import { ChangeDetectionStrategy, Component, Input, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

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

/** Everything about one operation of a card. */
@Component({
  selector: 'card-transaction',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, LoadStateComponent, MoneyComponent, TransactionIconComponent, TranslatePipe],
  template: `
    <kw-load-state failedText="Не удалось загрузить операцию" [loading]="!transaction" [failed]="failed" (retry)="read()">
      @if (transaction; as operation) {
        <header>
          <transaction-icon [type]="operation.transactionType" [logo]="operation.logoUrl" />
          <h2>{{ operation.category }}</h2>
          <p class="sum">
            {{ operation.sumSign === '-' ? '-' : '+' }}<kw-money [amount]="operation.sum" [currency]="operation.currency" />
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
export class CardTransactionModal implements OnInit, OnDestroy {
  @Input({ required: true }) id!: string;

  transaction?: CardTransactionViewModel;
  showParamsTable = false;
  failed = false;

  private _reading?: Subscription;

  constructor(private readonly _cards: CardService) {}

  ngOnInit(): void {
    this.read();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  read(): void {
    this.failed = false;
    this._reading = this._cards.GetTransaction(this.id).subscribe({
      next: (transaction) => {
        this.transaction = transaction;
        this.showParamsTable = transaction.params.length > 0;
      },
      error: () => (this.failed = true),
    });
  }

  protected asMoney({ body, rowType }: CardTransactionParam): CardTransactionMoney | undefined {
    return rowType === CardTransactionParamType.Money ? (body as CardTransactionMoney) : undefined;
  }

  /** Kopecks are left out where there are none. */
  protected isCut({ amount, hideFractions, showNonZeroFractions }: CardTransactionMoney): boolean {
    return hideFractions && !(showNonZeroFractions && Number(amount) % 1);
  }
}
