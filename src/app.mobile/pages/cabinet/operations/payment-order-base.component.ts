import { Directive, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { catchError, EMPTY, switchMap, timer } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { runNow } from 'corvane/core/utils/run-now';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import {
  PaymentOrderFormConfig,
  TransferPaymentOrderFormManagerService,
} from 'corvane/payment-order/transfer-payment-order-form-manager.service';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { ExistingPagesService } from '../existing-pages.service';
import { pageAddresses } from '../page-addresses';
import { paymentNotices } from './payment-notices';
import { PaymentOrderContainerService } from './payment-order-container.service';

const readingTime = 3000;

/** A page on which a ruble payment is filled in. What it starts from stands in its address. */
@Directive()
export abstract class PaymentOrderBaseComponent
  extends DocumentFormPage<TransferPaymentOrderViewModel, PaymentOrderFormConfig>
  implements OnInit, OnDestroy
{
  /** Whoever makes a template finds it in a list of its own. */
  hasTemplates = false;

  protected override readonly notices = paymentNotices;

  constructor(
    private readonly _route: ActivatedRoute,
    modalService: IModalService,
    protected override readonly _formManager: TransferPaymentOrderFormManagerService,
    private readonly _contragentService: ContragentService,
    routingState: RoutingState,
    private readonly _container: PaymentOrderContainerService,
    goBack: GoBackService,
    ending: DocumentEndingService,
    private readonly _pages: ExistingPagesService,
  ) {
    super(_formManager, ending, modalService, routingState, goBack);
  }

  ngOnInit(): void {
    const { data, params, queryParams } = this._route.snapshot;
    const corrType: ContragentTypes | undefined = data['contragent'];
    const doc = this._container.getDocumentModelAndClear();
    // What has been prepared for one kind of payee may have been opened for another.
    if (doc && corrType) doc.CorrType = corrType;
    this.initialize({
      doc,
      corrType,
      editMode: Boolean(data['editMode']),
      contragentId: queryParams['contragentId'],
      contragentAcc: queryParams['contragentAcc'],
      transactionId: params['transactionId'],
      templateId: params['templateId'],
      docId: params['docId'],
      srcId: queryParams['accId'],
      amount: queryParams['amount'],
      urgentType: queryParams['urgentType'],
      tgtNumber: queryParams['tgtNumber'],
      tgtBankBik: queryParams['tgtBankBik'],
    });
    void this._pages.has(pageAddresses.templates).then((isThere) => (this.hasTemplates = isThere));
  }

  override ngOnDestroy(): void {
    if (this.Model) this._formManager.dropPriced(this.Model);
    super.ngOnDestroy();
  }

  protected createForm(): TransferPaymentOrderViewModel {
    return new TransferPaymentOrderViewModel();
  }

  /** Whom the company has paid stands in its directory from now on. The notice of that would drive the payment's own away. */
  protected override finish(model: TransferPaymentOrderViewModel, outcome: DocumentOutcome): void {
    super.finish(model, outcome);
    const { Contragent, CorrDirection } = model.toModel();
    const remember = () => this._contragentService.createContragentIfNotExist(Contragent, CorrDirection);
    runNow(
      timer(readingTime).pipe(
        switchMap(remember),
        catchError(() => EMPTY),
      ),
    );
  }
}
