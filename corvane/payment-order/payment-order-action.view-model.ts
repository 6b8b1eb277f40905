/*
 * Prepares a stored payment order for its page. The constructor derives the flags, captions,
 * buttons and history actions once from the order, and the buttons depend on the flags set before
 * them. fromTemplate can later replace the texts with those of a template. The bank name and the
 * INN and KPP rows are computed on request from the order passed in, not from the stored one.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import type { TemplateModel } from 'corvane/template/template.model';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { PaymentOrderFormOptions } from './form/payment-order-form.options';

/**
 * Sole proprietors are treated like private persons here, as they have no KPP.
 */
const people = [ContragentTypes.FL, ContragentTypes.IP];

/** A stored payment on its page: status, payee and actions. */
export class PaymentOrderActionViewModel {
  readonly AccName: string;
  readonly Currency: string;
  readonly CorrType?: ContragentTypes;
  /** The payment waits for signatures. */
  readonly IsForSign: boolean;
  readonly StatusCaption: string;
  /** The payee is the company itself, with an account at this bank. */
  readonly IsMyAccounts: boolean;
  readonly isBankruptPayment: boolean;
  readonly buttonModels: ButtonViewModel[];
  /** The actions that the history offers for the payment. */
  readonly Actions: HistoryItemActionViewModel[];
  readonly DetailsTable: HistoryItemDetailRowViewModel[];

  IsByTemplate: boolean;
  ContragentFullname: string;
  TemplateName = '';
  TemplateDescription = '';
  TemplateAmount?: number;

  constructor(
    readonly SourceModel: DocumentPaymentOrderModel,
    readonly Product?: ProductBaseModel | null,
    buttonModels?: ButtonViewModel[],
  ) {
    const { bankruptPaymentType, Contragent, CorrDirection, Inn, Kpp, Status, TemplateId } = SourceModel;
    // A completed payment no longer waits, even if its status still asks for signatures.
    this.IsForSign = !Status.Complete && Status.ForSign;
    this.IsByTemplate = !!TemplateId;
    // INN, KPP and bank must all match. The company's own account at another bank doesn't count,
    // so a template can still be made for it.
    this.IsMyAccounts =
      Inn === Contragent.Inn &&
      Kpp === Contragent.Kpp &&
      PaymentOrderFormOptions.Instance.OwnBiks.includes(CorrDirection.CorrBankBik ?? '');
    // Must follow the three flags above, which _createButtons reads. Buttons passed in by the
    // caller are used unchanged.
    this.buttonModels = buttonModels ?? this._createButtons();
    this.AccName = Product?.Alias ?? '';
    this.Currency = SourceModel.CurrCodeIso;
    this.CorrType = SourceModel.CorrType;
    // An empty merged caption falls back to the caption of the status itself.
    this.StatusCaption = getMergedStatusCaption(Status) || Status.StatusCaption;
    this.ContragentFullname = Contragent.Fullname ?? '';
    this.isBankruptPayment = !!bankruptPaymentType;
    this.Actions = HistoryItemActionViewModel.prepareData(
      SourceModel.Actions,
      HistoryModuleOptions.Instance.HistoryList.DocumentActions,
    ).filter(({ Action }) => !this.IsByTemplate || Action !== DocumentActions.create_template);
    this.DetailsTable = SourceModel.createDetailsTable();
  }

  /** Shows a template instead of a payment. */
  fromTemplate({ DocumentDetail, TemplateDescription }: TemplateModel): void {
    // Only the texts, the amount and the template flag change; buttonModels and Actions stay as
    // the constructor built them. A template without a payment gives empty texts and no amount.
    const payment = DocumentDetail as DocumentPaymentOrderModel | undefined;
    this.IsByTemplate = true;
    this.TemplateName = TemplateDescription.Name;
    this.TemplateDescription = payment?.Description ?? '';
    this.ContragentFullname = payment?.FullName ?? '';
    this.TemplateAmount = payment?.Amount;
  }

  getBankName({ CorrDirection: { CorrBankName, CorrBankPlace } }: DocumentPaymentOrderModel): string {
    // A missing name or place is left out together with its space.
    return [CorrBankName, CorrBankPlace].filter(Boolean).join(' ');
  }

  /** Persons may have no INN and KPP, so empty ones are hidden. For a company a placeholder is shown. */
  getInnKppTable({ Contragent, CorrType }: DocumentPaymentOrderModel, placeholder: string): OfferPurchaseDetailViewModel[] {
    // A payment without a kind of payee is treated like one to a company, so its empty rows get
    // the placeholder.
    const isOfPerson = !!CorrType && people.includes(CorrType);
    const rows: [string, string | undefined][] = [
      ['ИНН', Contragent.Inn],
      ['КПП', Contragent.Kpp],
    ];
    return rows
      .filter(([, value]) => value || !isOfPerson)
      .map(([title, value]) => new OfferPurchaseDetailViewModel(title, value || placeholder));
  }

  private _createButtons(): ButtonViewModel[] {
    // Lower case makes 'PRINT' match the print action.
    const allowed = this.SourceModel.Actions.map((action) => action.toLowerCase());
    const buttons = [
      new ButtonViewModel(DocumentActions.print, 'Печать', 1),
      this.IsForSign
        ? new ButtonViewModel(DocumentActions.delete, 'Удалить', 3)
        : new ButtonViewModel(DocumentActions.request_cancel, 'Отменить', 2),
    ].filter(({ Action }) => allowed.includes(Action));
    // Added after the filter, so it doesn't depend on the actions allowed for the order.
    if (!this.IsByTemplate && !this.IsMyAccounts) buttons.push(new ButtonViewModel(DocumentActions.create_template, 'Создать шаблон', 2));
    // Cancelling and creating a template share the order 2. The sort is stable, so cancelling
    // stays first; deletion with 3 goes behind both.
    return buttons.sort((one, other) => one.Order - other.Order);
  }
}
