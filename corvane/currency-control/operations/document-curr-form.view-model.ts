/*
 * Edits one currency operation: its payment details, the contract it belongs to and, where needed,
 * the amount in the contract's currency and the expected date. Groups of field names drive the
 * work: the same group is enabled or disabled by a switch, read from the model and written back to
 * it. Changes of the currencies, the switches, the code and the contract run small handlers that
 * keep the dependent fields in step. `fromModel` relies on these handlers too, so the order in
 * which it sets the values matters.
 */
import { merge, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { Constants } from 'corvane/core/utils/constants';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { DealPassModel } from '../contracts/deal-pass.model';
import { CurrencyControlModuleOptions } from '../options/currency-control-module.options';
import type { CurrencyNoticeModel } from '../receipts/currency-notice.model';
import { DealModes, DealOperationModel } from './document-inq-curr.model';

/**
 * The names in these groups are both controls and properties of `DealOperationModel`, since values
 * are copied by name. A name that is missing on either side breaks the copying.
 */
const inContractCurrency = ['PsCurrCode', 'PsAmountCurr'] as const;
const ownContract = ['ContrNumber', 'ContrDate'] as const;
/**
 * These are copied in both directions without a condition. `PayDirection` isn't among them,
 * because it has to be parsed when it is read.
 */
const plain = ['DocNumber', 'OperDate', 'OperCode', 'PayCurrCode', 'Amount'] as const;

/**
 * The names are taken from the arrays above, so a control added to a group becomes part of this
 * type by itself.
 */
export type OperationControl =
  | (typeof plain)[number]
  | (typeof inContractCurrency)[number]
  | (typeof ownContract)[number]
  | 'PayDirection'
  | 'IsMultiCurr'
  | 'ExpectDate'
  | 'DealMode'
  | 'DealPass'
  | 'Remark';

/** One operation in the information on currency operations. */
export class DocumentCurrFormViewModel extends FormBaseViewModel<DealOperationModel, OperationControl> {
  Id?: DealOperationModel['Id'];
  /** Whether the operation's code needs the date on which goods or money are expected. */
  IsExpectDate = false;

  private _dealPasses: DealPassModel[] = [];
  private _directions: SelectItemModel[] = [];
  private _operCodes: SelectItemModel[] = [];

  constructor(
    dealPasses: DealPassModel[],
    directions: SelectItemModel[],
    operCodes: SelectItemModel[],
    private readonly _currencies: DictionaryBaseModel[],
  ) {
    super(() => new DealOperationModel());
    // This runs after `super()`, when the field initializers below the constructor's call have
    // done their work. Earlier, they would reset the three lists to empty ones.
    this.initialize(dealPasses, directions, operCodes);
  }

  override initialize(dealPasses: DealPassModel[], directions: SelectItemModel[], operCodes: SelectItemModel[]): void {
    // The lists are stored before the base class is initialized, because `getControls` builds the
    // selects from them.
    this._dealPasses = dealPasses;
    this._directions = directions;
    this._operCodes = operCodes;
    super.initialize();
    // Runs one handler when any of the named controls changes, until `takeUntil$` ends the
    // subscription.
    const on = (names: OperationControl[], run: () => void) =>
      merge(...names.map((name) => this.valueChanges(name)))
        .pipe(takeUntil(this.takeUntil$))
        .subscribe(run);
    on(['PayCurrCode'], () => this._setCurrency('PayCurrCode', 'Amount'));
    on(['PsCurrCode'], () => this._setCurrency('PsCurrCode', 'PsAmountCurr'));
    on(['IsMultiCurr', 'DealMode'], () => this._showFields());
    // The contract matters here as well as the code: it decides whether the expected date is
    // required.
    on(['OperCode', 'DealPass'], () => this._expectDate());
    // At the start both switches are off and `IsExpectDate` is false, so this disables the
    // contract's currency and amount, its own number and date, and the expected date.
    this._showFields();
  }

  getControls(): FormControlViewModel[] {
    const required = true;
    // The value is the letter code and the text adds a name to it: 'EUR' with the caption 'Евро'
    // is shown as 'EUR Евро'.
    const currencies = this._currencies.map(({ Caption, IsoCode, Name }) => new SelectItemModel(IsoCode, `${IsoCode} ${Caption ?? Name}`));
    // A contract without `DpNum` can't be offered, because that number is the select's value and
    // becomes the operation's `PsNumber`. The user sees the masked form of it.
    const contracts = this._dealPasses
      .filter(({ DpNum }) => DpNum)
      .map(({ CorrName, DpNum, DpNumWithMask }) => new SelectItemModel(DpNum, DpNumWithMask, CorrName));
    const currency = (name: OperationControl, label: string) =>
      new SelectFormControlViewModel(name, undefined, currencies, { label, required, showSearch: true });
    return [
      new TextFormControlViewModel('DocNumber', '', { label: 'Номер платёжного документа', required, maxLength: 50 }),
      new DateFormControlViewModel('OperDate', undefined, { label: 'Дата операции', required, maxDate: getBankNow }),
      new SelectFormControlViewModel('PayDirection', undefined, this._directions, { label: 'Направление платежа', required }),
      new SelectFormControlViewModel('OperCode', undefined, this._operCodes, {
        label: 'Код валютной операции',
        required,
        showDescription: true,
        showSearch: true,
      }),
      currency('PayCurrCode', 'Валюта операции'),
      new AmountFormControlViewModel('Amount', undefined, { label: 'Сумма операции', required, minValue: 0.01 }),
      new SwitchToggleFormControlViewModel('IsMultiCurr', false, { label: 'Валюта контракта другая' }),
      currency('PsCurrCode', 'Валюта контракта'),
      new AmountFormControlViewModel('PsAmountCurr', undefined, { label: 'Сумма в валюте контракта', required, minValue: 0.01 }),
      new SwitchToggleFormControlViewModel('DealMode', false, { label: 'Контракт без уникального номера' }),
      new SelectFormControlViewModel('DealPass', undefined, contracts, { label: 'Контракт', required, showDescription: true }),
      new TextFormControlViewModel('ContrNumber', '', { label: 'Номер контракта', required, maxLength: 50 }),
      new DateFormControlViewModel('ContrDate', undefined, { label: 'Дата контракта', required, maxDate: getBankNow }),
      new DateFormControlViewModel('ExpectDate', undefined, { label: 'Ожидаемый срок' }),
      new TextFormControlViewModel('Remark', '', { label: 'Примечание', maxLength: 250 }),
    ];
  }

  setContract({ DpNum }: DealPassModel): void {
    this.setFormValue('DealPass', DpNum, true, false);
  }

  setReceipt({ Amount, CurrCode, DocNumber, PsNumber, ReceiptDate }: CurrencyNoticeModel): void {
    // The notice's currency is matched by the dictionary's `Code`, but the select holds `IsoCode`,
    // so the code has to be translated. An unknown currency leaves the field untouched.
    const currency = this._currencies.find(({ Code }) => Code === CurrCode);
    const incoming = this._directions.find(({ Value }) => String(Value) === '1');
    // The first check keeps a contract without a number from matching a notice without one.
    const contract = this._dealPasses.find(({ DpNum }) => DpNum && DpNum === PsNumber);
    this.setFormValue('DocNumber', DocNumber, true, false);
    this.setFormValue('OperDate', ReceiptDate, true, false);
    if (incoming) this.setFormValue('PayDirection', incoming.Value, true, false);
    if (currency) this.setFormValue('PayCurrCode', currency.IsoCode, true, false);
    this.setFormValue('Amount', Amount, true, false);
    if (contract) this.setContract(contract);
  }

  override fromModel(line: DealOperationModel, editMode = false): void {
    // A copy gets no id, so it isn't taken for the operation from which it was made.
    this.Id = editMode ? line.Id : undefined;
    // Only the fields that apply to the line are taken. The two switches are turned on where
    // needed but never off, so this counts on a newly created line.
    const take = (names: readonly (OperationControl & keyof DealOperationModel)[]) =>
      names.forEach((name) => this.setFormValue(name, line[name], true, false));
    take(plain);
    // The items' values are numbers, so a direction of '2' has to become 2 to match one.
    this.setFormValue('PayDirection', parseNumber(line.PayDirection), true, false);
    // The amount alone tells that the contract has another currency. If it is missing or zero, the
    // switch stays off and `PsCurrCode` isn't read.
    if (line.PsAmountCurr) {
      this.setFormValue('IsMultiCurr', true, true, false);
      take(inContractCurrency);
    }
    // `IsExpectDate` changes only in `_expectDate`, which a change of the code starts. The code
    // therefore has to be set before this check, or the saved date would be left out.
    if (this.IsExpectDate) take(['ExpectDate']);
    if (line.DealMode === DealModes.NumberAndDate) {
      // The switch goes first, since turning it on enables the number and date and clears the
      // contract.
      this.setFormValue('DealMode', true, true, false);
      take(ownContract);
    } else if (line.PsNumber) this.setFormValue('DealPass', line.PsNumber, true, false);
    this.setFormValue('Remark', line.Remark, true, false);
  }

  override updateModel(line: DealOperationModel): void {
    line.Id = this.Id;
    // An empty control gives `null`, which is turned into `undefined` to suit the model's optional
    // fields. A group that doesn't apply isn't written at all, so values already in the model
    // would stay there; the method expects a new one.
    const give = (names: readonly OperationControl[]) => {
      for (const name of names) Object.assign(line, { [name]: this.getFormValue(name) ?? undefined });
    };
    give([...plain, 'PayDirection', 'Remark']);
    // The form asks for a single date, and it serves as both dates of the operation.
    line.TransDate = line.OperDate;
    if (this.getFormValue('IsMultiCurr')) give(inContractCurrency);
    if (this.IsExpectDate) give(['ExpectDate']);
    const isOwn = !!this.getFormValue('DealMode');
    // The control is a switch with true or false, while the model keeps '2' or '1'. Only the
    // matching way to name the contract is written below.
    line.DealMode = isOwn ? DealModes.NumberAndDate : DealModes.UniqueNumber;
    if (isOwn) give(ownContract);
    else line.PsNumber = this.getFormValue('DealPass') ?? undefined;
  }

  private _setCurrency(code: OperationControl, amount: OperationControl): void {
    // A value that begins with a digit, such as '978', is looked up in `Constants.BaseCode`; 'EUR'
    // or an empty string is passed on as it is.
    const currency = this.getFormValue(code) ?? '';
    // The field shows the currency's sign by its letter code.
    this.getControl<AmountFormControlViewModel>(amount)?.setCurrency(/^\d/.test(currency) ? Constants.BaseCode[currency] : currency);
  }

  private _showFields(): void {
    // No event is emitted, so that enabling or disabling a field doesn't start the handlers that
    // listen for changes of its value.
    const show = (isShown: boolean, names: readonly OperationControl[]) =>
      names.forEach((name) => this.ControlsMap[name].setDisabled(!isShown, { emitEvent: false }));
    const isOwn = !!this.getFormValue('DealMode');
    show(!!this.getFormValue('IsMultiCurr'), inContractCurrency);
    show(isOwn, ownContract);
    show(!isOwn, ['DealPass']);
    show(this.IsExpectDate, ['ExpectDate']);
    // The chosen contract is dropped, so after the switch is turned back the user has to choose
    // again.
    if (isOwn) this.setFormValue('DealPass', '', true, false);
  }

  /** Without a code the field stays as it was. */
  private _expectDate(): void {
    const code = this.getFormValue('OperCode');
    if (!code) return;
    // If no list of codes is configured, no operation needs the date.
    this.IsExpectDate = !!CurrencyControlModuleOptions.Instance.CurrencyControlOptions.PrePaymantCodes?.includes(code);
    const { ExpectDate } = this.ControlsMap;
    // The date is required only with a contract chosen from the list. With the contract's own
    // number and date the field is enabled for such a code but may stay empty.
    ExpectDate.replaceOptions({ required: this.IsExpectDate && !!this.getFormValue('DealPass') }, { emitEvent: false });
    // A value that isn't needed isn't sent, so the field is disabled.
    ExpectDate.setDisabled(!this.IsExpectDate, { emitEvent: false });
  }
}
