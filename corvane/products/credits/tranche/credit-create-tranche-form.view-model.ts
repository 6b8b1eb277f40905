/*
 * Builds the form with which a company claims a tranche of its credit line, and turns the input
 * into the claim. The line sets the currency, the highest amount, the longest term and the lowest
 * fixed rate, while the accounts and file limits come in with the same data. One field,
 * InterestRate, serves both kinds of rate: initialize watches the kind and changes the field's
 * label, minimum and value to match. fillModel and updateModel follow the same split, using
 * `margin` for a floating rate and `InterestRate` for a fixed one.
 */
import { distinctUntilChanged, map, startWith, takeUntil } from 'rxjs';

import { Constants } from 'corvane/core/utils/constants';
import { dayDiff, getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditLineDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-line-details-corporate.view-model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { CreditInterestRateTypes, CreditTrancheOrderModel } from './credit-tranche-order.model';

export type TrancheField = 'Amount' | 'Term' | 'AccId' | 'InterestRateType' | 'InterestRate' | 'AdditionalInfo' | 'Files';

export interface TrancheFormData {
  line: CreditLineDetailsCorporateViewModel;
  accounts: AccountModel[];
  companyName: string;
  /** The limits for attached files. Undefined when the bank accepts none. */
  fileLimits?: AttachmentLimits;
}

const { fixed, floating } = CreditInterestRateTypes;
/**
 * The upper limit applies to both kinds of rate, as initialize only passes a new label and minimum
 * when the kind changes.
 */
const highestRate = 100;

/** The form for a tranche of a credit line. */
export class CreditCreateTrancheFormViewModel extends DocumentCreateFormViewModel<CreditTrancheOrderModel, TrancheField> {
  constructor(readonly data: TrancheFormData) {
    super(DocumentTypes.credit_tranche, DocumentModules.rozuvoz, () => new CreditTrancheOrderModel());
    this.NeedButtons = this.ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 0)];
    // This has to agree with getControls, which adds the 'Files' control under the same condition.
    this.HasAttachments = Boolean(data.fileLimits);
  }

  get Currency(): string {
    return this.data.line.Balance.Currency;
  }

  get CurrentAccount(): AccountModel | undefined {
    // Reading the field gives the chosen item with its account, although fillModel writes an
    // account id to it. The result is undefined while nothing is chosen.
    return this.getFormValue('AccId')?.ProductModel;
  }

  /** True when the rate is a margin above the key rate. */
  get isFloating(): boolean {
    return this.getFormValue('InterestRateType') === floating;
  }

  private get _longestTerm(): number | null {
    const { RawEndDate: end } = this.data.line;
    // A line without an end date has no longest term, so the term gets no upper limit.
    return end ? this.getTermByEndDate(end) : null;
  }

  override initialize(): void {
    // The controls must exist first, as the subscription below changes them.
    super.initialize();
    // startWith(false) runs the handler at once, which presets the fixed rate that getControls
    // leaves empty. It matches the kind selected there at the start, so both must be changed
    // together. distinctUntilChanged keeps a rate the user has typed when the kind is set again to
    // the same value.
    this.valueChanges('InterestRateType')
      .pipe(
        map(() => this.isFloating),
        startWith(false),
        distinctUntilChanged(),
        takeUntil(this.takeUntil$),
      )
      .subscribe((isFloating) => {
        const label = isFloating ? 'Надбавка к ключевой ставке, %' : 'Ставка, % годовых';
        // For a fixed rate the line's rate is the minimum and is preset. It can't be used as a margin.
        const rate = isFloating ? null : parseNumber(this.data.line.FormattedInterestRate) || null;
        // With a line rate of 12, a fixed rate starts at 12 and can't go below it. After a switch
        // to floating, the field is emptied and the minimum is 0.01. A line rate of 0 counts as no
        // rate, so it also gives 0.01 and an empty field.
        this.ControlsMap.InterestRate.replaceOptions({ label, minValue: rate ?? 0.01 }, { emitEvent: false });
        this.setFormValue('InterestRate', rate, true, false);
      });
    // The longest term is counted from today, so it shrinks by a day when the date changes while
    // the form is open.
    this.onNewDay(() => this.ControlsMap.Term.replaceOptions({ maxValue: this._longestTerm }, { emitEvent: false }));
  }

  override getControls(): FormControlViewModel[] {
    const { accounts, fileLimits, line } = this.data;
    const required = { required: true, floatLabelMode: true };
    // The kind is stored as the same enum value that isFloating and updateModel compare with.
    const kinds = [new SelectItemModel(fixed, 'Фиксированная'), new SelectItemModel(floating, 'Плавающая')];
    return [
      new AmountFormControlViewModel('Amount', null, {
        ...required,
        label: 'Сумма транша',
        currency: this.Currency,
        minValue: 0.01,
        maxValue: line.UnusedLimit,
      }),
      new AmountFormControlViewModel('Term', null, {
        ...required,
        label: 'Срок в днях',
        fractionSize: 0,
        minValue: 1,
        maxValue: this._longestTerm,
      }),
      new SelectProductFormControlViewModel('AccId', null, SelectProductFormControlItemViewModel.prepareBaseData(accounts), {
        ...required,
        label: 'Счет для зачисления',
      }),
      new SelectFormControlViewModel('InterestRateType', fixed, kinds, { ...required, label: 'Вид ставки' }),
      new AmountFormControlViewModel('InterestRate', null, {
        ...required,
        label: 'Ставка, % годовых',
        minValue: 0.01,
        maxValue: highestRate,
      }),
      new TextAreaFormControlViewModel('AdditionalInfo', null, {
        label: 'Дополнительная информация',
        floatLabelMode: true,
        maxLength: 500,
      }),
      ...(fileLimits ? [new FileUploaderControlViewModel('Files', { label: 'Документы', isMultiple: true, ...fileLimits })] : []),
    ];
  }

  /** The number of days until this date, at least 1. */
  getTermByEndDate(endDate: Date): number {
    // An end date 30 days ahead gives 30. One that is today or in the past gives 1, so the maximum
    // doesn't fall below the term's minimum of 1.
    return Math.max(1, dayDiff(endDate, getBankToday()));
  }

  override fromModel(claim?: CreditTrancheOrderModel, editMode = false): void {
    super.fromModel(claim, editMode);
    // This comes after the base has done its part, so the claim's values are the ones that remain.
    // Without a claim the starting values stay.
    if (claim) this.fillModel(claim);
  }

  /** Fills the form from an earlier claim. If its account is no longer available, the user has to choose another one. */
  fillModel({ AccountId, AdditionalInfo, Amount, InterestRate, interestRateType, margin, Term }: CreditTrancheOrderModel): void {
    // Anything other than floating, including a missing kind, is treated as fixed.
    const isFloating = interestRateType === floating;
    this.setFormValue('Amount', Amount, true, false);
    this.setFormValue('Term', Term, true, false);
    this.setFormValue('AccId', AccountId, true, false);
    // The kind is set before the rate. A change of kind that reaches the subscription in
    // initialize overwrites InterestRate, so in the reverse order the claim's rate could be lost.
    this.setFormValue('InterestRateType', isFloating ? floating : fixed, true, false);
    this.setFormValue('InterestRate', isFloating ? margin : InterestRate, true, false);
    if (AdditionalInfo) this.setFormValue('AdditionalInfo', AdditionalInfo, true, false);
  }

  override updateModel(claim: CreditTrancheOrderModel): void {
    const { line } = this.data;
    const rate = parseNumber(this.getFormValue('InterestRate'));
    claim.Amount = parseNumber(this.getFormValue('Amount'));
    claim.Term = parseNumber(this.getFormValue('Term'));
    claim.CreditLinesId = line.Id;
    // The account and its client come from the same chosen item, so they can't belong to different
    // accounts. Both are undefined when none is chosen.
    claim.AccountId = this.CurrentAccount?.Id;
    claim.clientId = this.CurrentAccount?.clientId;
    claim.CurrCode = Constants.BaseCode[this.Currency];
    // An empty text is stored as undefined.
    claim.AdditionalInfo = this.getFormValue('AdditionalInfo') || undefined;
    claim.interestRateType = this.getFormValue('InterestRateType');
    // Only the field for the chosen kind is written. The other one keeps the value it already had
    // in the claim.
    if (this.isFloating) claim.margin = rate;
    else claim.InterestRate = rate;
    // The files are kept on the form, not in the claim.
    this.Files = this.getFormValue('Files');
  }
}
