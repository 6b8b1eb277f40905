/*
 * Supplies the small plate of a credit product with its amount, label, currency and payment
 * warning. The getters derive everything from the view model at each read and keep no state of
 * their own. CreditModel gives the underlying model, and credit narrows it to a credit or an
 * overdraft. amount and meaning branch on the same kinds of product, so a change to one needs the
 * matching change in the other.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { HistoryService } from 'corvane/history/history.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { ProductSmallPlateComponent } from 'corvane/products/products-list/components/product-small-plate.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { MonthInTextPipe } from 'corvane/shared/pipes/month-in-text.pipe';

/** The number of days before a payment on which the warning starts. */
const warningDays = 5;

/** A credit, an overdraft or a credit line on the main page. */
@Component({
  selector: 'credit-plate-small-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, MonthInTextPipe, NotificationAlertComponent, ProductSmallPlateComponent, TranslatePipe],
  templateUrl: './credit-plates-small-item-mobile.component.html',
  styleUrl: './credit-plates-small-item-mobile.component.scss',
})
export class CreditPlatesSmallItemMobileComponent extends ProductListItemBaseComponent<
  ProductListItemViewModel<CreditModel | CreditLineModel>
> {
  constructor(
    productAction: ProductActionService,
    productService: ProductService,
    modal: IModalService,
    history: HistoryService,
    bankService: BankService,
    router: Router,
  ) {
    // The base class takes bankService before history, the reverse of the order in this
    // constructor.
    super(productAction, productService, modal, bankService, history, router);
  }

  get CreditModel(): CreditModel | CreditLineModel | undefined {
    return this.model?.Model;
  }

  get IsCreditLine(): boolean {
    return this.CreditModel instanceof CreditLineModel;
  }

  get IsOverdraft(): boolean {
    return Boolean(this.credit?.IsOverdraftCorporate);
  }

  get paymentIsSoon(): boolean {
    const date = this.credit?.NextPayment?.Date;
    // dayjs reads undefined as the present moment, so without the first check a credit with no
    // next payment would warn. The difference is cut to whole days: 4 days and 23 hours give 4 and
    // warn, exactly 5 days do not. A date already past gives zero or a negative number and warns
    // too.
    return Boolean(date) && dayjs(date).diff(getBankNow(), 'day') < warningDays;
  }

  /** Undefined for a credit line: only its tranches have payments. */
  protected get credit(): CreditModel | undefined {
    return this.CreditModel instanceof CreditModel ? this.CreditModel : undefined;
  }

  /** The debt of a credit. For an overdraft and a credit line it is the free limit. */
  protected get amount(): number | string | undefined {
    if (this.CreditModel?.IsClosed) return undefined;
    // Comes before the lines below because credit is undefined for a credit line, and they would
    // find no amount.
    if (this.CreditModel instanceof CreditLineModel) return this.CreditModel.UnusedLimit;
    // The empty object keeps the destructuring from throwing when there is no credit information;
    // the amount is then undefined.
    const { CreditCurrentDebtOnLoan, CreditCurrentLimit } = this.credit?.CreditInformation ?? {};
    return this.IsOverdraft ? CreditCurrentLimit : CreditCurrentDebtOnLoan;
  }

  protected get meaning(): string {
    return this.IsCreditLine || this.IsOverdraft ? 'Доступно' : 'Долг';
  }

  protected get currency(): string | undefined {
    // An empty currency in the balance also falls through to that of the credit, which ?? would
    // not do.
    return this.model?.Balance.Currency || this.CreditModel?.Currency;
  }
}
