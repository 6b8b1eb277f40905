/*
 * Reads one stored ruble payment, finds the account it is paid from and shows its requisites as
 * tables. The reading starts or resumes when the page is entered and ends when it is left. Each
 * result passes through fillReqsModel, which rebuilds the tables from the order. Actions are
 * handed to DocumentActionService, which also tells whether one is running for this order.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable, switchMap, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { HistoryService } from 'corvane/history/history.service';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderActionViewModel } from 'corvane/payment-order/payment-order-action.view-model';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { OfferPurchaseDetailMobileComponent } from 'corvane/shared/components/detail-rows/offer-purchase-detail-mobile.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { DetailBody, OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { DocumentActionService } from 'src/app.mobile/custom.module/document/details/document-action.service';
import { AwaitedRevocationComponent } from 'src/app.mobile/custom.module/document/details/awaited-revocation.component';

/** A stored ruble payment with its requisites and actions. */
@Component({
  selector: 'payment-order-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AwaitedRevocationComponent,
    ContainerWithShadowComponent,
    CurrencyIconComponent,
    DetailsActionMobileComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    MoneyComponent,
    NotificationAlertComponent,
    OfferPurchaseDetailMobileComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './payment-order-info.component.html',
  styleUrl: './payment-order-info.component.scss',
})
export class PaymentOrderInfoComponent {
  /**
   * Both callbacks are arrow functions, so the injected services are looked up when a reading runs
   * and not while the fields are being set up.
   */
  readonly payment = new Reading(() => this._read(), { show: ({ SourceModel }) => this.fillReqsModel(SourceModel) });
  tables: OfferPurchaseDetailViewModel[] = [];

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _history: HistoryService,
    private readonly _products: ProductService,
    private readonly _actions: DocumentActionService,
    private readonly _routing: RoutingState,
  ) {}

  /**
   * Until the first reading has succeeded there is no payment, and the service is asked about
   * undefined.
   */
  get isActing(): boolean {
    return this._actions.isRunning(this.payment.value?.SourceModel);
  }

  /**
   * Ionic keeps a page alive while another lies on top of it. This hook also runs on the way back,
   * when ngOnInit would not, so the payment can be brought up to date.
   */
  ionViewWillEnter(): void {
    this.payment.resume();
  }

  ionViewWillLeave(): void {
    this.payment.end();
  }

  /**
   * Replaces all the tables at once, so no row of an earlier reading remains. The order must have
   * both CorrDirection and Contragent, as their fields are read without a check.
   */
  fillReqsModel(order: DocumentPaymentOrderModel): void {
    const { CorrAccNumber, CorrBankBik, CorrBankCorrAccount, CorrBankName, CorrInn, CorrKpp } = order.CorrDirection;
    this.tables = [
      createTable('Кому', [
        ['Наименование получателя', order.Contragent.Fullname],
        ['ИНН', CorrInn],
        ['КПП', CorrKpp],
        ['Расчетный счёт', CorrAccNumber],
        ['БИК Банка', CorrBankBik],
        ['Название банка', CorrBankName],
        ['Корр. счёт банка', CorrBankCorrAccount],
      ]),
      createTable('Сколько', [
        ['Сумма', { amount: order.Amount ?? 0, currencyISO: order.CorrAccCurrIso ?? order.CurrCodeIso }],
        this.getAccNumberField(order),
        ['НДС', order.NdsText],
      ]),
      createTable('За что', [['Назначение платежа', order.Description]]),
    ];
  }

  /** The account that pays, or the credit that pays instead, whose number may still be missing. */
  getAccNumberField({ AccNumber, CreditContractNum }: DocumentPaymentOrderModel): [string, DetailBody] {
    // The credit is named only if the order has a contract number and the option is on. With
    // number "17" the row reads "За счет кредита: 17"; with the option off the same order shows
    // its account. The FutureCredit marker isn't a real number, so "Да" is shown in its place.
    if (!CreditContractNum || !DocumentModuleOptions.Instance.DocumentOptions.UsePaymentByCredit) return ['Счёт списания', AccNumber];
    return CreditContractNum === DocumentPaymentOrderModel.FutureCredit
      ? ['За счет кредитных средств', 'Да']
      : ['За счет кредита', CreditContractNum];
  }

  /**
   * The service takes an item of the transaction list, so the order and its account are wrapped as
   * one.
   */
  toAction({ Product, SourceModel }: PaymentOrderActionViewModel, action: string): void {
    this._actions.toAction(new TransactionListItemViewModel(new TransactionItemModel(SourceModel, null, Product)), action);
  }

  /** Without the payment the page has nothing to show, so it closes if the first reading fails. */
  private _read(): Observable<PaymentOrderActionViewModel> {
    const { data, params } = this._route.snapshot;
    const identity = new DocumentIdentity(data['docModule'], data['docType'], params['docId']);
    return this._history.getDocument(identity, false).pipe(
      switchMap((order) => {
        // Thrown inside switchMap, this becomes an error of the stream and is handled like a
        // failed request.
        if (!(order instanceof DocumentPaymentOrderModel)) throw ErrorModel.create('Документ не найден');
        // The accounts are read after the order, because its AccId picks the account. Ids are
        // compared as text: an AccId of 42 finds the account with Id "42".
        return this._products.getProductListSeparately().pipe(
          map(({ Accounts }) => Accounts.find(({ Id }) => Id === String(order.AccId))),
          map((account) => {
            // A number that came with the order is kept. If the account isn't in the list, the
            // number stays empty and the view model gets no account.
            order.AccNumber ||= account?.Number;
            return new PaymentOrderActionViewModel(order, account);
          }),
        );
      }),
      tap({ error: () => this.payment.isWaiting && this._routing.toBack() }),
    );
  }
}

function createTable(title: string, rows: [string, DetailBody][]): OfferPurchaseDetailViewModel {
  // Rows without a value are left out, so a payee without a KPP has no such row. The sum is an
  // object and therefore stays even when the amount is 0.
  const filled = rows.filter(([, body]) => !!body);
  // Objects are shown as money, all else as plain text. The filter has to come first, since typeof
  // null is "object" too.
  const toRow = ([caption, body]: [string, DetailBody]) =>
    new OfferPurchaseDetailViewModel(caption, body, typeof body === 'object' ? DetailTypes.Money : DetailTypes.PlainText);
  // A table is a row whose body is the list of its own rows.
  return new OfferPurchaseDetailViewModel(title, filled.map(toRow), DetailTypes.Table);
}
