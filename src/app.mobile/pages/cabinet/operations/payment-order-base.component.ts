import { Directive, ElementRef, ViewChild } from '@angular/core';
import { exhaustMap, Subscription } from 'rxjs';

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
import { CompanyWork } from 'corvane/user/company-notices.service';
import { pageAddresses } from '../page-addresses';
import { PaymentOrderContainerService } from './payment-order-container.service';
import { TransferFormPage } from './transfer-form.page';

/** The names of the forms in the addresses of new templates. */
const templateForms = { [ContragentTypes.UL]: 'ul', [ContragentTypes.NALOG]: 'nalog', [ContragentTypes.TAMOZH]: 'tamozh' };

/** The base of the pages for ruble payments. The address names the document or template that the payment starts from. */
@Directive()
export abstract class PaymentOrderBaseComponent extends TransferFormPage<TransferPaymentOrderViewModel, PaymentOrderFormConfig> {
  /** Set as soon as the form is shown. */
  @ViewChild('scrollAnchor', { read: ElementRef }) protected set scrollAnchorElement(form: ElementRef<HTMLElement> | undefined) {
    const { data, params } = this._route.snapshot;
    if (form && params['templateId'] && !data['editTemplate']) this.initScroll(form.nativeElement);
  }

  constructor(
    protected override readonly _formManager: TransferPaymentOrderFormManagerService,
    private readonly _payees: PaidPayeesService,
    private readonly _container: PaymentOrderContainerService,
  ) {
    super(_formManager);
  }

  override begin(): void {
    const { data, params, queryParams } = this._route.snapshot;
    const corrType: ContragentTypes | undefined = data['contragent'];
    const doc = this._container.getDocumentModelAndClear();
    // The order may have been prepared for another kind of payee than that of this form.
    if (doc && corrType) doc.CorrType = corrType;
    const config: PaymentOrderFormConfig = {
      doc,
      corrType,
      isEnpPayment: data['isEnpPayment'],
      // An order that was edited in another form keeps its id and is changed, not created.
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

  /** With a template the payee is known, so the form scrolls to the sum, which changes most often. */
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
    // A template keeps its kind of payee.
    if (form.EditTemplate) return undefined;
    // While the question is open, further changes are ignored.
    return form.PayeeAccount.Redirect.pipe(exhaustMap((kind) => this._formManager.handleFormTypeRedirect(kind))).subscribe((redirect) =>
      this.redirectToOtherTypeForm(form, redirect),
    );
  }

  /** Takes the entered data over to the form for this kind of payee. */
  private redirectToOtherTypeForm(form: TransferPaymentOrderViewModel, { directCorrType, formType }: FormRedirect): void {
    const order = form.toModel();
    order.CorrType = directCorrType;
    // What this form has saved for a signature is deleted with it.
    if (!form.isEditMode) order.Id = undefined;
    if (directCorrType === ContragentTypes.UL) {
      // The form for companies doesn't show the fields of a payment to the budget, so these are cleared.
      const { DatePay, Fullname, Inn, Kpp } = order.Contragent;
      order.Contragent = Object.assign(new ContragentRequisitesModel(), { DatePay, Fullname, Inn, Kpp });
      order.NdsTypeId = order.Uin = order.OneWindowPaymentRef = undefined;
      // Taxes have no VAT, and the budget form adds that text by itself. In a payment to a company the user states the VAT.
      order.Description = order.Description?.replace(form.Purpose.written.get('nds'), '');
    }
    this._container.setDocumentModel(order);
    this._drafts.end(form);
    const isCustoms = directCorrType !== ContragentTypes.UL && formType === 'tamozh';
    const payee = isCustoms ? ContragentTypes.TAMOZH : directCorrType;
    const isTemplate = this._route.snapshot.data['createTemplate'];
    this._ending.goOn(this._page, [isTemplate ? `${pageAddresses.newTemplate}/${templateForms[payee]}` : getPaymentForm(payee)]);
  }

  /** Saves the payee in the company's directory. */
  protected override followUp(model: TransferPaymentOrderViewModel, _outcome: DocumentOutcome, work: CompanyWork): void {
    if (model.run.action === DocumentActions.save_template) return;
    const { Contragent, CorrDirection } = model.toModel();
    this._payees.remember(Contragent, CorrDirection, work);
  }
}
