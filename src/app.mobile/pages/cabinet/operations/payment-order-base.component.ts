import { Directive, ElementRef, ViewChild, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { exhaustMap, Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { PaidPayeesService } from 'corvane/contragent/paid-payees.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { getPaymentForm } from 'corvane/payment-order/payment-forms';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import {
  FormRedirect,
  PaymentOrderFormConfig,
  TransferPaymentOrderFormManagerService,
} from 'corvane/payment-order/transfer-payment-order-form-manager.service';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { CompanyWork } from 'corvane/user/company-notices.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { pageAddresses } from '../page-addresses';
import { PaymentOrderContainerService } from './payment-order-container.service';
import { TransferFormPage } from './transfer-form.page';

/** What the forms of new templates are called in their addresses. */
const templateForms = { [ContragentTypes.UL]: 'ul', [ContragentTypes.NALOG]: 'nalog', [ContragentTypes.TAMOZH]: 'tamozh' };

/** A page on which a ruble payment is filled in. What it starts from stands in its address. */
@Directive()
export abstract class PaymentOrderBaseComponent
  extends TransferFormPage<TransferPaymentOrderViewModel, PaymentOrderFormConfig>
  implements OnInit
{
  /** There as soon as the form can be filled in. */
  @ViewChild('scrollAnchor', { read: ElementRef }) protected set scrollAnchorElement(form: ElementRef<HTMLElement> | undefined) {
    const { data, params } = this._route.snapshot;
    if (form && params['templateId'] && !data['editTemplate']) this.initScroll(form.nativeElement);
  }

  constructor(
    private readonly _route: ActivatedRoute,
    modalService: IModalService,
    protected override readonly _formManager: TransferPaymentOrderFormManagerService,
    private readonly _payees: PaidPayeesService,
    routing: RoutingState,
    private readonly _container: PaymentOrderContainerService,
    goBack: GoBackService,
    protected override readonly _ending: DocumentEndingService,
  ) {
    super(_formManager, _ending, modalService, routing, goBack);
  }

  ngOnInit(): void {
    const { data, params, queryParams } = this._route.snapshot;
    const corrType: ContragentTypes | undefined = data['contragent'];
    const doc = this._container.getDocumentModelAndClear();
    // What has been prepared for one kind of payee may have been opened for another.
    if (doc && corrType) doc.CorrType = corrType;
    const config: PaymentOrderFormConfig = {
      doc,
      corrType,
      isEnpPayment: data['isEnpPayment'],
      // An order that has been edited on another form is still the same one.
      editMode: Boolean(data['editMode'] || data['editTemplate'] || doc?.Id),
      contragentId: queryParams['contragentId'],
      contragentAcc: queryParams['contragentAcc'],
      chargeId: queryParams['chargeId'],
      transactionId: params['transactionId'],
      templateId: params['templateId'] ?? params['id'],
      docId: params['docId'],
      srcId: queryParams['accId'],
      amount: queryParams['amount'],
      urgentType: queryParams['urgentType'],
      tgtNumber: queryParams['tgtNumber'],
      tgtBankBik: queryParams['tgtBankBik'],
    };
    this.initialize(config, !!doc);
  }

  /** Who pays by a template knows the payee: what changes from one payment to the next is the sum. */
  private initScroll(form: HTMLElement): void {
    form.querySelector('amount-control')?.scrollIntoView({ block: 'center' });
  }

  protected createForm(): TransferPaymentOrderViewModel {
    const { createTemplate, editTemplate } = this._route.snapshot.data;
    const form = new TransferPaymentOrderViewModel(false, Boolean(createTemplate));
    form.EditTemplate = Boolean(editTemplate);
    return form;
  }

  protected override follow(form: TransferPaymentOrderViewModel): Subscription | undefined {
    // A template stays one for payees of its kind.
    if (form.EditTemplate) return undefined;
    // While the question stands, further changes ask nothing new.
    return form.PayeeAccount.Redirect.pipe(exhaustMap((kind) => this._formManager.handleFormTypeRedirect(kind))).subscribe((redirect) =>
      this.redirectToOtherTypeForm(form, redirect),
    );
  }

  /** The order goes on, as far as it is filled in, on the form that its payee belongs to. */
  private redirectToOtherTypeForm(form: TransferPaymentOrderViewModel, { directCorrType, formType }: FormRedirect): void {
    const order = form.toModel();
    order.CorrType = directCorrType;
    if (directCorrType === ContragentTypes.UL) {
      // The form for companies shows none of the fields that mark a payment to the budget.
      const { DatePay, Fullname, Inn, Kpp } = order.Contragent;
      order.Contragent = Object.assign(new ContragentRequisitesModel(), { DatePay, Fullname, Inn, Kpp });
      order.NdsTypeId = order.Uin = order.OneWindowPaymentRef = undefined;
      // Taxes have no VAT, and the form says so by itself: of a company's payment the user has to say it.
      order.Description = order.Description?.replace(form.Purpose.written.get('nds'), '');
    }
    this._container.setDocumentModel(order);
    this._drafts.end(form);
    const isCustoms = directCorrType !== ContragentTypes.UL && formType === 'tamozh';
    const payee = isCustoms ? ContragentTypes.TAMOZH : directCorrType;
    const isTemplate = this._route.snapshot.data['createTemplate'];
    this._ending.goOn(this._page, [isTemplate ? `${pageAddresses.newTemplate}/${templateForms[payee]}` : getPaymentForm(payee)]);
  }

  /** Whom the company has paid stands in its directory from now on. */
  protected override followUp(model: TransferPaymentOrderViewModel, _outcome: DocumentOutcome, work: CompanyWork): void {
    if (this._formManager.activeAction === DocumentActions.save_template) return;
    const { Contragent, CorrDirection } = model.toModel();
    this._payees.remember(Contragent, CorrDirection, work);
  }
}
