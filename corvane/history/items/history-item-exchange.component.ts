/*
 * Prepares a currency exchange for its template: the two amounts with their currencies, the name
 * of the sign status and a test for amounts still missing. Everything is derived from the base
 * class's `Model` on each access, so nothing here needs updating when the model changes.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { getFadeInAnimation } from 'corvane/shared/animations/animations';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';
import { HistoryItemViewComponent } from './history-item-view.component';

/** The two amounts of a currency exchange; one is empty until the rate is known. */
interface Exchange {
  AmountCredit?: number;
  CreditAccCurrIso?: string;
  AmountDebit?: number;
  DebitAccCurrIso?: string;
}

/** An order to buy, sell or convert currency. */
@Component({
  selector: 'history-item-exchange',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CheckboxFormControlMobileComponent, HistoryItemViewComponent, MoneyComponent, StatusComponent, TranslatePipe],
  animations: [getFadeInAnimation()],
  templateUrl: './history-item-exchange.component.html',
  styleUrl: './history-item-view.component.scss',
})
export class HistoryItemExchangeCorporateComponent extends HistoryItemTransactionCorporateBaseComponent {
  /**
   * Only views the document under another type, without copying or checking it. With no `Model` it
   * yields `undefined`, so a model must be set before fields are read.
   */
  protected get exchange(): Exchange {
    return this.Model?.Model as Exchange;
  }

  /** The name of the status, which the styles use. */
  protected get signStatus(): string {
    // Looks up the enum's name by its number; a missing status gives 'unknown', while a status of
    // 0 keeps its own name.
    return DocumentSignStatuses[this.Model?.SignStatus ?? DocumentSignStatuses.unknown];
  }

  /**
   * An amount of 0 counts as known, which a plain truth test would reject; `undefined` and `null`
   * don't.
   */
  protected isKnown(amount?: number): amount is number {
    return amount !== undefined && amount !== null;
  }
}
