/*
 * Holds the fields that belong to the whole document and a list of line forms, one for each
 * operation. `initialize` stores the loaded options, creates the first line and fills it from the
 * notice and the contract, if there are any. After that, two switches decide which fields apply:
 * another bank swaps the account for the bank's country, and a correction adds its numbers.
 * `fromModel` and `updateModel` carry the document's own fields and leave the operations to the
 * lines, except for the corrected line's number, which is kept here.
 */
import dayjs from 'dayjs';
import { merge, takeUntil } from 'rxjs';

import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import type { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import {
  PickableProduct,
  SelectProductFormControlItemViewModel,
} from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { DealPassModel } from '../contracts/deal-pass.model';
import type { EntitledPersonModel } from '../entitled-person.model';
import { CurrencyReportFormViewModel } from '../form/currency-report-form.view-model';
import type { CurrencyNoticeModel } from '../receipts/currency-notice.model';
import { DocumentCurrFormViewModel } from './document-curr-form.view-model';
import { DealOperationModel, DocumentInqCurrModel } from './document-inq-curr.model';

/** The data that the form needs. */
export interface InqCurrFormOptions {
  dealPasses: DealPassModel[];
  operCodes: DictionaryBaseModel[];
  currencies: DictionaryBaseModel[];
  countries: DictionaryBaseModel[];
  employees: EntitledPersonModel[];
  /** The accounts that can receive money from abroad; `feeAccounts` can pay the bank's fee. */
  accounts: PickableProduct[];
  feeAccounts: PickableProduct[];
  /** The notice to which the information belongs. */
  receipt?: CurrencyNoticeModel;
  limits?: AttachmentLimits;
}

type Control = 'AccId' | 'OtherBank' | 'BankCountryCode' | 'CorrectFlag' | 'CorrectNumber' | 'NumberLine';

/**
 * The values are the numbers of `DealOperationModel.PayDirection`. A line filled from a notice
 * looks for the value 1, so these can't be changed here alone.
 */
const directions = [new SelectItemModel(1, 'Зачисление'), new SelectItemModel(2, 'Списание')];

/** The legal term is 15 working days, which are three weeks with the weekends. */
const daysToTell = 21;

/** Informs currency control about operations under one or several contracts. */
export class ContractInqCurrFormViewModel extends CurrencyReportFormViewModel<DocumentInqCurrModel, Control> {
  /**
   * Set by `initialize`. `getControls` and `_createLine` read it, so neither can run earlier.
   */
  private _options!: InqCurrFormOptions;
  private readonly _lines = new LinesFormViewModel<DocumentCurrFormViewModel>(this, 'CurrDocs', () => this._createLine());

  constructor(
    readonly ContractId?: DocumentId,
    readonly ReceiptDocId?: DocumentId,
    private readonly _correctFlag?: boolean,
  ) {
    super(DocumentTypes.inq_curr_181, () => new DocumentInqCurrModel());
  }

  get CurrDocs(): DocumentCurrFormViewModel[] {
    return this._lines.Lines;
  }

  /** A warning for the user before the information is sent. */
  get ExpiredAlet(): string {
    // With 22 March as today, the last day is 1 March: an operation of 1 March gives no warning,
    // one of 28 February does. Lines without a date are passed over, and one late line is enough
    // for the warning.
    const lastDay = dayjs(getBankToday()).subtract(daysToTell, 'day');
    const isLate = this._lines.getFormValues('OperDate').some((date) => date && dayjs(date).isBefore(lastDay, 'day'));
    return isLate ? 'Сведения подают в течение 15 рабочих дней после операции. Этот срок уже прошёл' : '';
  }

  override initialize(options: InqCurrFormOptions): void {
    // The options are stored before the base class is initialized, because the controls are built
    // from them.
    this._options = options;
    super.initialize();
    this.appendLineForm();
    // The line that was just added takes the values from both the notice and the contract.
    const [line] = this.CurrDocs;
    const contract = options.dealPasses.find(({ Id }) => this.ContractId && String(Id) === String(this.ContractId));
    if (options.receipt) this._setReceipt(options.receipt);
    // This comes after the notice, so the contract for which the form was opened replaces the one
    // that the notice names.
    if (contract) line.setContract(contract);
    this._startReport();
    merge(this.valueChanges('OtherBank'), this.valueChanges('CorrectFlag'))
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._showFields());
    // The subscription reports only later changes, so the first state of the fields has to be set
    // by hand.
    this._showFields();
  }

  override getControls(): FormControlViewModel[] {
    const { accounts, countries, employees, feeAccounts, limits } = this._options;
    const items = SelectProductFormControlItemViewModel.prepareBaseData(accounts);
    const countryItems = countries.map(({ Caption, Code, Name }) => new SelectItemModel(Code, Caption ?? Name ?? ''));
    return [
      new SwitchToggleFormControlViewModel('OtherBank', false, { label: 'Операция через другой банк' }),
      new SelectProductFormControlViewModel('AccId', undefined, items, { label: 'Счёт', required: true }),
      new SelectFormControlViewModel('BankCountryCode', undefined, countryItems, {
        label: 'Страна банка',
        required: true,
        showSearch: true,
      }),
      ...this._getReportControls(employees, feeAccounts, limits),
      new SwitchToggleFormControlViewModel('CorrectFlag', !!this._correctFlag, { label: 'Корректировка' }),
      new TextFormControlViewModel('CorrectNumber', '', { label: 'Номер корректировки', required: true, maxLength: 20 }),
      new TextFormControlViewModel('NumberLine', '', { label: 'Номер строки, которую исправляете', maxLength: 10, inputMode: 'numeric' }),
    ];
  }

  appendLineForm(line?: DealOperationModel, editMode = false): void {
    this._lines.add(line, editMode);
  }

  /** The information needs at least one operation. */
  removeLineForm(index: number): void {
    if (this.CurrDocs.length > 1) this._lines.removeAt(index);
  }

  override fromModel(document: DocumentInqCurrModel, editMode = false): void {
    super.fromModel(document, editMode);
    this.setFormValue('AccId', document.AccId, true, false);
    this.setFormValue('OtherBank', document.OtherBank, true, false);
    // The model keeps an absent country as an empty string, while an empty select needs `null`.
    this.setFormValue('BankCountryCode', document.BankCountryCode || null, true, false);
    // If the document has no operations, the blank line from `initialize` stays, so the form still
    // has one.
    if (document.DealOperations.length) this._lines.fromModels(document.DealOperations, editMode);
    // A copy is new information and doesn't correct any.
    if (editMode) {
      // The constructor's flag wins whenever it was given, even as `false`; only `undefined` falls
      // back to the document's. So a saved document with `CorrectFlag` false opens as a correction
      // if the form was created with `true`.
      this.setFormValue('CorrectFlag', this._correctFlag ?? document.CorrectFlag, true, false);
      this.setFormValue('CorrectNumber', document.CorrectNumber, true, false);
      // All the lines carry the same number, so the first one is enough. It is undefined if there
      // are no operations.
      this.setFormValue('NumberLine', document.DealOperations[0]?.NumberLine, true, false);
    }
  }

  override updateModel(document: DocumentInqCurrModel): void {
    super.updateModel(document);
    document.OtherBank = !!this.getFormValue('OtherBank');
    // The account and the bank's country exclude each other, and the one that doesn't apply is
    // emptied, even if the user filled it in before turning the switch. The account's control is
    // set by an id but gives back the product, hence `Id`.
    document.AccId = document.OtherBank ? undefined : this.getFormValue('AccId')?.Id;
    document.BankCountryCode = document.OtherBank ? (this.getFormValue('BankCountryCode') ?? '') : '';
    document.CorrectFlag = !!this.getFormValue('CorrectFlag');
    document.CorrectNumber = document.CorrectFlag ? this.getFormValue('CorrectNumber') : undefined;
    document.DealOperations = this._lines.toModels();
    const numberLine = document.CorrectFlag ? this.getFormValue('NumberLine') : undefined;
    // The line forms have no field for this number, so it is written after they have made their
    // models. Without a correction it is undefined, which also removes an earlier number.
    for (const operation of document.DealOperations) operation.NumberLine = numberLine;
  }

  private _setReceipt(receipt: CurrencyNoticeModel): void {
    this.CurrDocs[0].setReceipt(receipt);
    // The check for a number keeps an account without one from matching a notice that has no
    // account number. If nothing matches, the account is left as it was.
    const account = this._options.accounts.find(({ Number }) => !!Number && Number === receipt.AccNumber);
    if (account) this.setFormValue('AccId', account.Id, true, false);
  }

  private _showFields(): void {
    const [isOther, isCorrection] = [!!this.getFormValue('OtherBank'), !!this.getFormValue('CorrectFlag')];
    this._show(!isOther, 'AccId');
    this._show(isOther, 'BankCountryCode');
    this._show(isCorrection, 'CorrectNumber', 'NumberLine');
  }

  private _createLine(): DocumentCurrFormViewModel {
    const { currencies, dealPasses, operCodes } = this._options;
    // The code is both the item's value and its text, so the form holds the code itself; the
    // caption is the description.
    const codes = operCodes.map(({ Caption, Code = '' }) => new SelectItemModel(Code, Code, Caption));
    return new DocumentCurrFormViewModel(dealPasses, directions, codes, currencies);
  }
}
