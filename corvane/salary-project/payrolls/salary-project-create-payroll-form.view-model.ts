/*
 * Edits a payroll of wages: the kind of payment, its purpose, the receiving account and a list of
 * line forms, one for each employee. initialize comes first, because it brings the salary account
 * and the code lists that fromModel and createLine rely on. After that, lines come from a stored
 * payroll, from appendLines or one at a time by hand, and _setLines changes the list, the Angular
 * form array and the total together. updateModel goes the other way and writes header, lines, sum
 * and receiver into the payroll.
 */
import { FormArray } from '@angular/forms';
import { Subscription, takeUntil } from 'rxjs';

import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { getPurposeValidator } from 'corvane/core/forms/validation/purpose.validator';
import { salaryKinds } from 'corvane/payment-order/form/salary-payment';
import { AccountSubTypes } from 'corvane/products/accounts/enums/account-sub-types.enum';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { SalaryProjectPayrollLineModel } from 'corvane/salary-project/data/salary-project-payroll-line.model';
import { SalaryProjectPayrollModel } from 'corvane/salary-project/data/salary-project-payroll.model';
import { SalaryProjectItemsGroupTotalViewModel } from 'corvane/salary-project/register-form/salary-project-items-group-total.view-model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import type { SalaryProjectCreatePayrollFilterFormModel } from './salary-project-create-payroll-filter-form.view-model';
import { SalaryProjectCreatePayrollLineFormViewModel } from './salary-project-create-payroll-line-form.view-model';

type Line = SalaryProjectCreatePayrollLineFormViewModel;

/** The purpose of the payment for each kind. */
const descriptions: Partial<Record<string, string>> = {
  Зарплата: 'Заработная плата',
  Аванс: 'Аванс по заработной плате', // untranslated
  Отпускные: 'Оплата отпуска', // untranslated
  Командировочные: 'Командировочные расходы',
  Больничный: 'Пособие по временной нетрудоспособности', // untranslated
  Премия: 'Премия',
  Расчет: 'Окончательный расчёт при увольнении', // untranslated
};

/** The form of a payroll: the kind of payment, and a line for each employee. */
export class SalaryProjectCreatePayrollFormViewModel extends DocumentCreateFormViewModel<
  SalaryProjectPayrollModel,
  'PlatporType' | 'Description' | 'ThirdPartyPaymentEnabled' | 'ReceiverAccNumber'
> {
  readonly Currency = 'RUR';
  readonly TotalModel = new SalaryProjectItemsGroupTotalViewModel();
  /** The number of loaded lines with errors. */
  CountError = 0;
  HasLines = false;
  /**
   * Undefined if none of the accounts has the salary subtype. The form then insists on a third
   * party's account.
   */
  SalaryAccount?: AccountModel;

  private _userName?: string;
  /** The opened payroll, which also contains the bank of a third party's account. */
  private _stored?: SalaryProjectPayrollModel;
  private _revenueTypeCodes: DictionaryBaseModel[] = [];
  private _codes2Ndfl: DictionaryBaseModel[] = [];
  private _lines: Line[] = [];
  private _amounts?: Subscription;

  constructor() {
    super(DocumentTypes.payroll, DocumentModules.rozuvoz_zp, () => new SalaryProjectPayrollModel());
    this.ButtonModels = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 2),
    ];
  }

  get Lines(): readonly Line[] {
    return this._lines;
  }

  override initialize(
    accounts?: AccountModel[],
    userName?: string,
    revenueTypeCodes: DictionaryBaseModel[] = [],
    codes2Ndfl: DictionaryBaseModel[] = [],
  ): void {
    this.SalaryAccount = accounts?.find(({ SubType }) => SubType === AccountSubTypes.Salary);
    this._userName = userName;
    this._revenueTypeCodes = revenueTypeCodes;
    this._codes2Ndfl = codes2Ndfl;
    super.initialize();
    // Choosing a kind overwrites the purpose: Аванс gives "Аванс по заработной плате", and a kind
    // that isn't in the table becomes the purpose itself. An empty choice leaves the purpose as it
    // was.
    this.valueChanges('PlatporType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((kind) => kind && this.setFormValue('Description', descriptions[kind] ?? kind, true, false));
    // The account is only required while the switch is on. Switching off also clears it, so that a
    // half-typed number no longer in use can't fail the 20-digit pattern.
    this.valueChanges('ThirdPartyPaymentEnabled')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isOn) => {
        this.ControlsMap.ReceiverAccNumber.replaceOptions({ required: Boolean(isOn) });
        if (!isOn) this.setFormValue('ReceiverAccNumber', '', true, false);
      });
    if (!this.SalaryAccount) this._requireThirdParty();
    this._setLines(this._lines);
  }

  /**
   * The third party's account isn't marked as required here, because that depends on the switch
   * and is set in initialize. The mask strips everything but digits, and the pattern then wants
   * exactly 20 of them.
   */
  override getControls(): FormControlViewModel[] {
    return [
      new SelectFormControlViewModel(
        'PlatporType',
        null,
        salaryKinds.map((kind) => new SelectItemModel(kind, kind)),
        { label: 'Вид выплаты', required: true },
      ),
      new TextAreaFormControlViewModel('Description', '', {
        label: 'Назначение платежа',
        required: true,
        maxLength: 140,
        isOneLine: true,
        customValidators: getPurposeValidator((text) => text.trim()),
      }),
      new SwitchToggleFormControlViewModel('ThirdPartyPaymentEnabled', false, { label: 'Перечислить на счёт третьего лица' }),
      new TextFormControlViewModel('ReceiverAccNumber', '', {
        label: 'Счёт третьего лица',
        inputMode: 'numeric',
        maxLength: 20,
        regexpReplaceMask: /\D/g,
        regexp: /^\d{20}$/,
      }),
    ];
  }

  /** Without a salary account a third party has to pay the wages. */
  isThirdPartyPaymentEnabled(organization?: Pick<OrganizationInfoModel, 'PaymentContractNumber'>): void {
    const control = this.getControl('ThirdPartyPaymentEnabled');
    if (!control || !organization?.PaymentContractNumber || this.SalaryAccount) return;
    control.setDisabled(false);
    this.setFormValue('ThirdPartyPaymentEnabled', true, true, false);
  }

  /**
   * Expects a form that has no lines yet, because appendLines adds to those present. Without a
   * payroll nothing changes.
   */
  override fromModel(payroll?: SalaryProjectPayrollModel, editMode = false, noValidation = false): void {
    if (!payroll) return;
    super.fromModel(payroll, editMode, noValidation);
    // The stored user name is only taken over in edit mode; a copy keeps the one given to
    // initialize.
    if (editMode) {
      this.Id = payroll.Id;
      this._userName = payroll.UserName ?? this._userName;
    }
    // Kept for a copy as well, since _writeReceiver looks up the third party's bank here.
    this._stored = payroll;
    this.setFormValue('PlatporType', payroll.PlatporType, false, false);
    // Comes after the kind, so the stored purpose stands even where it differs from the standard
    // text for that kind.
    this.setFormValue('Description', payroll.Description, true, false);
    this.appendLines(payroll.Lines);
    const { ReceiverAccNumber } = payroll;
    // A number equal to that of the salary account means the usual way of payment. Any other
    // number, or any number at all without a salary account, belongs to a third party.
    const isForThirdParty = Boolean(ReceiverAccNumber) && ReceiverAccNumber !== this.SalaryAccount?.Number;
    this.setFormValue('ThirdPartyPaymentEnabled', isForThirdParty || !this.SalaryAccount, true, false);
    if (isForThirdParty) this.setFormValue('ReceiverAccNumber', ReceiverAccNumber, true, false);
  }

  override updateModel(payroll: SalaryProjectPayrollModel): void {
    payroll.Id = this.Id;
    payroll.PlatporType = this.getFormValue('PlatporType') ?? undefined;
    payroll.Description = this.getFormValue('Description') ?? '';
    // The bank gives the lines new ids each time.
    payroll.Lines = this._lines.map((line) => Object.assign(line.toModel(), { Id: undefined }));
    payroll.Amount = this.TotalModel.Amount;
    if (this._userName) payroll.UserName = this._userName;
    this._writeReceiver(payroll);
  }

  appendLines(models: SalaryProjectPayrollLineModel[]): void {
    const added = models.map((model) => {
      const line = this.createLine(model);
      line.IsFilled = true;
      return line;
    });
    // Checked once, on loading: of two lines, one without its required amount raises the count by
    // 1. Later calls add to the same number.
    this.CountError += added.filter(({ Form }) => Form.invalid).length;
    this._setLines([...this._lines, ...added]);
  }

  /**
   * Only builds the line and its link to this form; the caller has to pass it to _setLines.
   * Whether the line is blank is checked when it asks, not when it is created, so later input
   * counts.
   */
  createLine(model?: SalaryProjectPayrollLineModel): Line {
    const line = new SalaryProjectCreatePayrollLineFormViewModel(model, false, this._revenueTypeCodes, this._codes2Ndfl);
    // A line without an account stays if it has a name, for example from an uploaded file: this employee still has to be paid.
    line.OnRequireCheckEmpty.pipe(takeUntil(line.takeUntil$)).subscribe(() => line.IsBlank && this.removeLine(line));
    return line;
  }

  /** Adds a line that the user fills in. It is removed again if it stays empty. */
  addLine(): Line {
    const line = this.createLine();
    this._setLines([...this._lines, line]);
    return line;
  }

  removeLine(line: Line): void {
    this._setLines(this._lines.filter((other) => other !== line));
  }

  /**
   * Stricter than the check after the sheet is closed: a line with a name but no account isn't
   * blank, yet it is empty, so it goes here.
   */
  clearEmptyLines(): void {
    this._setLines(this._lines.filter(({ IsEmpty }) => !IsEmpty));
  }

  /**
   * Only hides lines. They stay in _lines, so the total and the saved payroll still include them.
   */
  filtering(filter?: SalaryProjectCreatePayrollFilterFormModel): void {
    if (!filter) return;
    // An empty search shows every line again, because each text includes the empty one.
    const wanted = (filter.Search ?? '').toLowerCase();
    for (const line of this._lines)
      line.IsHidden = !String(line.getFormValue('FullName') ?? '')
        .toLowerCase()
        .includes(wanted);
  }

  /** The salary account comes with its bank. For a third party's account the bank is only known from the stored payroll. */
  private _writeReceiver(payroll: SalaryProjectPayrollModel): void {
    if (!this.getFormValue('ThirdPartyPaymentEnabled')) {
      const { BankingInformation: bank, Number: number } = this.SalaryAccount ?? {};
      payroll.ReceiverAccNumber = number;
      payroll.ReceiverBankBik = bank?.bic;
      payroll.ReceiverBankCorrAccount = bank?.correspondentAccount;
      payroll.ReceiverBankName = bank?.name;
      return;
    }
    payroll.ReceiverAccNumber = this.getFormValue('ReceiverAccNumber');
    const { _stored: stored } = this;
    // The stored bank only fits the stored number. Once the user types another account, the bank
    // fields are left as they are in the given model.
    if (!stored || stored.ReceiverAccNumber !== payroll.ReceiverAccNumber) return;
    payroll.ReceiverBankBik = stored.ReceiverBankBik;
    payroll.ReceiverBankCorrAccount = stored.ReceiverBankCorrAccount;
    payroll.ReceiverBankName = stored.ReceiverBankName;
  }

  private _requireThirdParty(): void {
    this.setFormValue('ThirdPartyPaymentEnabled', true, true, false);
    this.ControlsMap.ThirdPartyPaymentEnabled.setReadonly(true);
  }

  private _setLines(lines: Line[]): void {
    // Compares with the old list, so it has to run before _lines is replaced. Lines in both lists
    // keep their subscriptions.
    for (const gone of this._lines) if (!lines.includes(gone)) gone.unsubscribeFromChanges();
    this._lines = lines;
    this.HasLines = lines.length > 0;
    // Otherwise each change of the list would leave one more subscription behind until takeUntil$
    // ends them.
    this._amounts?.unsubscribe();
    if (this.HasLines) {
      // Built from the same Form objects, so typed values stay. Angular makes the new array their
      // parent, and from then on their changes arrive there.
      const forms = new FormArray(lines.map(({ Form }) => Form));
      this.Form.setControl('Lines', forms);
      this._amounts = forms.valueChanges.pipe(takeUntil(this.takeUntil$)).subscribe(() => this._recount());
    } else this.Form.removeControl('Lines');
    // Building a form array sends no event to the new subscription, so the total has to be counted
    // here.
    this._recount();
  }

  private _recount(): void {
    // Adds up the full amounts; deductions aren't taken off.
    this.TotalModel.recount(this._lines.map((line) => line.getFormValue('Amount')));
  }
}
