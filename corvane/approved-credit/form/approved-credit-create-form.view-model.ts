/*
 * Drives the three-step form in which a company claims a pre-approved credit, from the bank's
 * record to the model of the claim. The constructor turns the record into limits, contacts and a
 * nested borrower form, and getControls starts the fields with what the company chose earlier.
 * getStep hands out the controls of one step. On the way back, updateModel reads the controls and
 * the nested form into the claim, together with the status that setDraft or setFilling set last.
 */
import {
  ApprovedCreditCorpInfoModel,
  ApprovedCreditIndividualInfoModel,
} from 'corvane/approved-credit/data/approved-credit-borrower.models';
import { ApprovedCreditCreateCorporateModel } from 'corvane/approved-credit/data/approved-credit-create-corporate.model';
import { ApprovedCreditCreateOrderModel } from 'corvane/approved-credit/data/approved-credit-create-order.model';
import { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { SubjectRefModel } from 'corvane/approved-credit/data/subject-ref.model';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { OfficeFormControlViewModel } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { ApprovedCreditCorpInfoViewModel } from './approved-credit-corp-info.view-model';
import { ApprovedCreditIndividualInfoViewModel } from './approved-credit-individual-info.view-model';
import { email, phone } from './borrower-form.view-model';

/**
 * These names are the keys for ControlsMap and getFormValue, so they must match the names given in
 * getControls. The borrower's fields aren't among them, as the nested form has a map of its own.
 */
export type ApprovedCreditField = 'Amount' | 'Term' | 'AccId' | 'AccBranchId' | 'Email' | 'Phone' | 'ConfirmationClientWorksheet';

/** The fields of each step. */
const fieldsOfSteps: ApprovedCreditField[][] = [
  ['Amount', 'Term', 'AccId', 'AccBranchId'],
  ['Email', 'Phone'],
  ['ConfirmationClientWorksheet'],
];

/** The claim for a credit that the bank has approved in advance. */
export class ApprovedCreditCreateFormViewModel extends DocumentCreateFormViewModel<ApprovedCreditCreateOrderModel, ApprovedCreditField> {
  readonly offer: ApprovedCreditCreateCorporateModel;
  readonly company: SubjectRefModel;
  readonly CorpInfo: ApprovedCreditCorpInfoViewModel | ApprovedCreditIndividualInfoViewModel;

  /**
   * Reaches the claim only in updateModel, so setDraft or setFilling has to be called before the
   * model is filled.
   */
  private _status = DocumentStatuses.draft;

  constructor(
    readonly record: ApprovedCreditDto,
    private readonly _accounts: AccountModel[],
  ) {
    super(DocumentTypes.approved_credit, DocumentModules.rozuvoz, () => new ApprovedCreditCreateOrderModel());
    this.offer = new ApprovedCreditCreateCorporateModel(record);
    this.company = new SubjectRefModel(record);
    // The choice also decides the consents of the last step: two for a legal entity, one for a
    // proprietor.
    this.CorpInfo = this.offer.isUL
      ? new ApprovedCreditCorpInfoViewModel(new ApprovedCreditCorpInfoModel(record.borrower))
      : new ApprovedCreditIndividualInfoViewModel(new ApprovedCreditIndividualInfoModel(record.borrower));
    this.NeedButtons = this.ButtonModels = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 0),
      new ButtonViewModel(DocumentActions.save_draft, 'Сохранить черновик', 1),
    ];
  }

  get IsUL(): boolean {
    return this.offer.isUL;
  }

  get office(): OfficeFormControlViewModel {
    return this.ControlsMap.AccBranchId as OfficeFormControlViewModel;
  }

  override initialize(): void {
    super.initialize();
    // Attaches the borrower's controls to this form under one name. CorpInfo must exist by now, so
    // initialize can't run before the constructor has set it.
    this.Form.setControl('CorpInfo', this.CorpInfo.Form);
    this.Id = this.record.id;
  }

  override getControls(): FormControlViewModel[] {
    const { accBranchId, accNumber, loanTerm, requestedAmount } = this.record.orderInfo ?? {};
    const accounts = SelectProductFormControlItemViewModel.prepareBaseData(this._accounts);
    // The record keeps only the account's number, so the item is looked up by it. If none of the
    // accounts has that number, nothing is chosen beforehand.
    const account = accounts.find(({ Number: number }) => number === accNumber);
    const required = { required: true, floatLabelMode: true };
    // A limit of 0 becomes undefined in the two maxValue options below, since a maximum of 0 would
    // lie under the minimum of 1 and leave no valid value.
    const controls = [
      new AmountFormControlViewModel('Amount', requestedAmount, {
        ...required,
        label: 'Сумма кредита',
        currency: 'RUB',
        minValue: 1,
        maxValue: this.offer.MaxAmount || undefined,
      }),
      new AmountFormControlViewModel('Term', loanTerm, {
        ...required,
        label: 'Срок в месяцах',
        fractionSize: 0,
        minValue: 1,
        maxValue: this.offer.MaxMonths || undefined,
      }),
      new SelectProductFormControlViewModel('AccId', account, accounts, { ...required, label: 'Счет для зачисления' }),
      new OfficeFormControlViewModel('AccBranchId', accBranchId, { ...required, label: 'Отделение банка' }, true),
      email('Email', 'Электронная почта компании'),
      phone('Phone'),
      new CheckboxFormControlViewModel('ConfirmationClientWorksheet', false, { label: '', errorTitle: 'Анкета клиента', required: true }),
    ];
    // The contacts are addressed by position: counting from Amount at 0, Email is 4 and Phone is
    // 5. A control inserted before them shifts both numbers.
    controls[4].setValue(this.company.Email, false, false);
    controls[5].setValue(this.company.Phone, false, false);
    return controls;
  }

  /** The fields of a step; the borrower's data belongs to the second, the consents to the last. */
  getStep(step: number): FormControlViewModel[] {
    // Steps count from 1 to 3, so step 2 takes fieldsOfSteps[1], that is Email and Phone, and adds
    // the borrower's data. For a proprietor that list depends on a checkbox, so it has to be asked
    // for again when the checkbox changes.
    const { consents, data } = this.CorpInfo;
    const borrower = step === 2 ? data : step === 3 ? consents : [];
    return [...fieldsOfSteps[step - 1].map((name) => this.ControlsMap[name]), ...borrower];
  }

  setDraft(): void {
    this._status = DocumentStatuses.draft;
  }

  setFilling(): void {
    this._status = DocumentStatuses.filling_send;
  }

  /** Undefined in a draft that has no amount yet. */
  get wantedAmount(): number | undefined {
    return parseNumber(this.getFormValue('Amount')) || undefined;
  }
  get wantedMonths(): number | undefined {
    return parseNumber(this.getFormValue('Term')) || undefined;
  }

  /** The sum for which the bank has named its commission. For another one only the bank knows it, as it has a minimum. */
  get pricedAmount(): number {
    // A requested amount of 0 counts as none: with a MaxAmount of 3000000 the result is then
    // 3000000, while a request for 500000 gives 500000.
    return this.record.orderInfo?.requestedAmount || this.offer.MaxAmount;
  }

  override unsubscribeFromChanges(): void {
    // The nested form subscribes to its own controls, so its subscriptions are ended along with
    // those of this form.
    this.CorpInfo.unsubscribeFromChanges();
    super.unsubscribeFromChanges();
  }

  override updateModel(claim: ApprovedCreditCreateOrderModel): void {
    claim.LoanTerm = this.wantedMonths;
    claim.Amount = this.wantedAmount;
    claim.AccNumber = this.getFormValue('AccId')?.Number;
    // Without a chosen office the claim takes the department of the chosen account; without an
    // account, too, the field is undefined.
    claim.AccBranchId = this.getFormValue('AccBranchId')?.Value ?? this.getFormValue('AccId')?.ProductModel?.OperDepCode;
    // Only these two are copied, because SubjectRefModel.toDto sends nothing else of the company.
    claim.SubjectRef = Object.assign(new SubjectRefModel(), { Email: this.getFormValue('Email'), Phone: this.getFormValue('Phone') });
    claim.CorpInfo = this.CorpInfo.toModel();
    claim.Status.Status = this._status;
  }
}
