/*
 * Adds the fields of currency control to a payment form and keeps them switched off until the
 * payee's account reports that they are needed. That signal goes through toggleCorrOpCodeControl,
 * which enables the fields and asks for the contracts through a subject. The list comes back by
 * setCurrencyContracts. From then on a change of the code or the contract rewrites the mark in the
 * payment's purpose and decides whether a date is required. The flag isOn is shared by these
 * steps, and an order receives the fields' values only while it is set.
 */
import { distinctUntilChanged, merge, Subject, takeUntil } from 'rxjs';

import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import type { DealPassModel } from 'corvane/currency-control/contracts/deal-pass.model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PayeeAccount } from './payee-account';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { PaymentOrderFormOptions } from './payment-order-form.options';
import { PaymentPurpose } from './payment-purpose';
import { atStart } from './purpose/written-parts';

/** The characters that the server adds to the code when it writes it into the purpose, and two more as a reserve. */
const kvoFrame = 7;
/**
 * The trailing space belongs to the mark, just as createDescriptionKvo writes it, so a mark
 * without the space isn't found. The pattern isn't tied to the start of the text. From "{VO11100}
 * Оплата" it takes "{VO11100} ".
 */
export const kvoOfDocument = /\{VO\d{5}\} /;

/** The mark of a currency operation in the purpose. Empty for an incomplete code. */
export const createDescriptionKvo = (code?: string | null) => (code && /^\d{5}$/.test(code) ? `{VO${code}} ` : '');

/** Operations that need the date of the goods, unless the bank's options have a list of their own. */
const vk2Codes = ['11100', '21100', '23100', '23110'];

/** A registered contract as an item of the field. */
export function toContractItem({ DpNumWithMask, CorrName, ContrNum, ContractAmount, Currency }: DealPassModel): SelectItemModel {
  // The masked number is what Vk3 holds once the contract is chosen, and updateVk2 finds the
  // selected item by comparing with it.
  return new SelectItemModel(DpNumWithMask, DpNumWithMask, `${CorrName} №:${ContrNum}   ${amountToPrintable(ContractAmount)} ${Currency}`);
}

/**
 * The literal types let these names serve both as names of form fields and as keys of the order.
 */
const ownContract = ['MyContractName', 'MyContractDate'] as const;
const fields = ['currOperCode', 'Vk3', 'Vk2', 'IsMyContract', 'ContractNumber', 'ContractDate', ...ownContract] as const;

/** The data for currency control in a payment to a non-resident: the operation's code and the contract. Hidden for other payments. */
export class CurrencyControl extends PaymentOrderFormPart {
  /** Asks the form manager for the list of contracts. */
  readonly ToggleCorrOpCode = new Subject<void>();
  /**
   * While this is false, updateModel clears the data of currency control in the order, whatever
   * the fields still hold.
   */
  isOn = false;
  /** Whether the operation needs the date of the goods. */
  showVk2 = false;
  /** The user describes a contract that isn't registered. */
  showMyContractForm = false;

  constructor(
    form: PaymentOrderForm,
    private readonly _account: PayeeAccount,
    private readonly _purpose: PaymentPurpose,
  ) {
    super(form);
  }

  /**
   * Spaces are removed before the split, as a code is compared exactly: "11100, 21100" gives
   * "11100" and "21100", while " 21100" would never match. An option that is blank falls back to
   * the list above.
   */
  private get _vk2DirectionCodes(): string[] {
    const codes = PaymentOrderFormOptions.Instance.Vk2DirectionCodes.replace(/\s/g, '');
    return codes ? codes.split(',') : vk2Codes;
  }

  private get _currOperCode(): string {
    return this._form.getFormValue('currOperCode') ?? '';
  }

  override getControls({ currOperCodes = [] }: PaymentOrderFormData): FormControlViewModel[] {
    const codes = currOperCodes.map(({ Code, Caption }) => new SelectItemModel(Code, Code ?? '', Caption));
    return [
      new AutocompleteInputFormControlViewModel('currOperCode', '', codes, {
        label: 'Код валютной операции',
        hint: 'Код состоит из 5 цифр',
        required: true,
        allowInput: true,
        inputMode: 'numeric',
        regexp: /^\d{5}$/,
        maxLength: 5,
      }),
      new AutocompleteInputFormControlViewModel('Vk3', '', [], { label: 'Уникальный номер контракта', allowInput: true }),
      new DateFormControlViewModel('Vk2', null, { label: 'Ожидаемый срок' }),
      new SwitchToggleFormControlViewModel('IsMyContract', false, { label: 'Контракт не поставлен на учёт' }),
      new AutocompleteInputFormControlViewModel('ContractNumber', '', [], { label: 'Номер договора', allowInput: true, maxLength: 50 }),
      new DateFormControlViewModel('ContractDate', null, { label: 'Дата договора' }),
      new TextAreaFormControlViewModel('MyContractName', '', { label: 'Название договора', maxLength: 200 }),
      new DateFormControlViewModel('MyContractDate', null, { label: 'Дата договора' }),
    ];
  }

  /**
   * The fields are switched off before the subscriptions, so they start disabled even if the
   * account doesn't report anything.
   */
  override start(): void {
    this.toggleCorrOpCodeControl(false);
    // Repeated equal signals are dropped, because each switching on asks for the contracts again.
    this._account.CurrAccNumberSetted.pipe(distinctUntilChanged(), takeUntil(this._form.takeUntil$)).subscribe((isNeeded) =>
      this.toggleCorrOpCodeControl(isNeeded),
    );
    // Both fields are followed, since the date depends on the code and the contract together.
    merge(this._form.valueChanges('currOperCode'), this._form.valueChanges('Vk3'))
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe(() => {
        this.updateDescriptionKvo();
        this.updateVk2();
      });
    // The switch has an effect only while the block is on. Otherwise it would enable the fields of
    // the user's own contract in a payment that doesn't need them.
    this._form
      .valueChanges('IsMyContract')
      .pipe(distinctUntilChanged(), takeUntil(this._form.takeUntil$))
      .subscribe((isMine) => this.describeContract(this.isOn && !!isMine));
  }

  /**
   * Loads the document in an order that matters, because the subscriptions from start react to the
   * values as they are set.
   */
  override fromModel(order: DocumentPaymentOrderModel, noValidation: boolean): void {
    // The mark found in the document is remembered before the code is set, since a change of the
    // code writes the part named "kvo".
    this._purpose.written.remember('kvo', kvoOfDocument.exec(order.Description ?? '')?.[0] ?? '');
    // Set before Vk3: turning this switch on empties Vk3, which would wipe a number that had
    // already been loaded.
    this._form.setFormValue('IsMyContract', order.IsMyContract, true, false);
    this._form.setFormValue('currOperCode', order.CurrOperCode ?? '', true, !noValidation);
    // Vk3 goes before Vk2, so that updateVk2, which may clear the date, has already reacted to the
    // contract when the date is set. Missing values become null and replace those of a document
    // loaded earlier.
    for (const name of ['Vk3', 'Vk2', 'ContractNumber', 'ContractDate', ...ownContract] as const)
      this._form.setFormValue(name, order[name] ?? null, true, false);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    // Gives undefined for each field while the block is off, and turns null into undefined
    // otherwise. The assignments below therefore overwrite old values in the order instead of
    // leaving them.
    const value = (name: (typeof fields)[number]) => (this.isOn ? (this._form.getFormValue(name) ?? undefined) : undefined);
    order.IsMyContract = !!value('IsMyContract');
    order.CurrOperCode = value('currOperCode');
    for (const name of ['Vk3', 'Vk2', 'ContractNumber', 'ContractDate', ...ownContract] as const)
      Object.assign(order, { [name]: value(name) });
  }

  /**
   * Switching off also empties the code, and through its subscription the mark in the purpose goes
   * too.
   */
  toggleCorrOpCodeControl(isOn: boolean): void {
    this.isOn = isOn;
    if (!isOn) this._form.setFormValue('currOperCode', '', true, false);
    for (const name of fields) this._form.getControl(name)?.setDisabled(!isOn);
    // Has to follow the loop, which enables or disables all the fields alike. This call then
    // disables again those that don't suit the chosen kind of contract.
    this.describeContract(isOn && !!this._form.getFormValue('IsMyContract'));
    if (isOn) this.ToggleCorrOpCode.next();
  }

  /** Only takes the first list, as the user may have chosen from it. */
  setCurrencyContracts(items: SelectItemModel[]): void {
    // An empty list is ignored and doesn't count as the first one, so a later list with contracts
    // is still accepted.
    const contracts = this._form.getControl<AutocompleteInputFormControlViewModel>('Vk3');
    if (!items.length || !contracts || contracts.items.length) return;
    // The value is read before the items are replaced and set again afterwards, so that a contract
    // taken from a document stays chosen.
    const value = contracts.getValue();
    contracts.setItems(items);
    if (value) contracts.setValue(value);
  }

  /**
   * Marks the chosen contract in the list, then shows or hides the date of the goods.
   */
  updateVk2(): void {
    const contracts = this._form.getControl<AutocompleteInputFormControlViewModel>('Vk3');
    const contract = contracts?.getValue();
    for (const item of contracts?.items ?? []) item.Selected = item.Value === contract;
    // Both conditions must hold. With the default codes, "21100" and a chosen contract require the
    // date, but "21100" with an empty Vk3 doesn't.
    const isNeeded = !!contract && this._vk2DirectionCodes.includes(this._currOperCode);
    // Without this exit every change of the code or contract would add the control to the counter,
    // or remove it, once more.
    if (isNeeded === this.showVk2) return;
    this.showVk2 = isNeeded;
    this.require('Vk2', isNeeded);
    if (!isNeeded) this._form.setFormValue('Vk2', null, true, false);
  }

  updateDescriptionKvo(): void {
    const code = this._currOperCode;
    // Here the mark isn't written by the form, but room is kept for it: a code of 5 digits
    // reserves 5 + 7 = 12 characters, an empty one 0.
    if (PaymentOrderFormOptions.Instance.NoKvoInDescription) this._purpose.updataDescriptionMaxLength(code ? code.length + kvoFrame : 0);
    else if (!code || /^\d{5}$/.test(code)) this._purpose.written.write('kvo', createDescriptionKvo(code), atStart);
  }

  /** Changes between a registered contract and one that the user describes. */
  private describeContract(isMine: boolean): void {
    this.showMyContractForm = isMine;
    // An own contract has no registered number. Emptying Vk3 also makes updateVk2 drop the
    // requirement of the date.
    if (isMine) this._form.setFormValue('Vk3', '', true, false);
    this._form.getControl('Vk3')?.setReadonly(isMine);
    // These two belong to a registered contract, so they need the block to be on and the user's
    // own contract to be off. Checking isMine alone would enable them in a block that is off.
    for (const name of ['ContractNumber', 'ContractDate'] as const) this._form.getControl(name)?.setDisabled(!this.isOn || isMine);
    for (const name of ownContract) {
      this._form.getControl(name)?.setDisabled(!isMine);
      this.require(name, isMine);
    }
  }

  /**
   * Keeps the option of the control and its place in the form's counter in step. A form may have
   * no counter, and a missing control is skipped.
   */
  private require(name: (typeof fields)[number], required: boolean): void {
    const control = this._form.getControl(name);
    if (!control) return;
    control.replaceOptions({ required }, { emitEvent: false });
    if (required) this._form.ControlCounter?.add([control]);
    else this._form.ControlCounter?.remove([control]);
  }
}
