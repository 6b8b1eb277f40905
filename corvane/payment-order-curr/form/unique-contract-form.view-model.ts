/*
 * Keeps one contract block of a payment: an operation code, a contract that is either picked from
 * a list or typed by hand, and an expected date. The constructor first drops contracts that can't
 * be paid, then initialize builds the controls from that list and subscribes to them. From then on
 * a change of the code, the contract or the switch decides which fields are required, disabled or
 * emptied. Data enters through fromModel, whose steps depend on their order, and leaves through
 * updateModel, which writes either the chosen contract or the typed one, never both.
 */
import dayjs from 'dayjs';
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { getBankNow, getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { maskContractNumber } from 'corvane/currency-control/contract-number';
import { needsContract } from 'corvane/currency-control/needs-contract';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CurrOperationModel, UniqueContractNumberModel } from '../unique-contract-number.model';

/** The data of a registered contract that a payment needs. */
export interface PayableContract {
  ContractId: DocumentId;
  DpNum?: string;
  ContractCloseDate?: Date;
  /** The company's own name for the contract. */
  Name?: string;
  /** The other party of the contract. */
  CorrName?: string;
}

type ContractField =
  | 'OperCode'
  | 'UniqueContractId'
  | 'IsSpecifyContract'
  | 'SpecifyContrNum'
  | 'SpecifyContrDate'
  | 'RepatriationEstimate'
  | 'UniqueContractNumber';

/** A contract of the payment, and the operation under it. */
export class UniqueContractFormViewModel extends FormBaseViewModel<UniqueContractNumberModel, ContractField> {
  /**
   * Holds contracts whose closing date is today or later. A contract without a closing date is
   * left out, too, so neither the list nor a search by number can find it.
   */
  private readonly _contracts: PayableContract[];
  private _operCodes: SelectItemModel[] = [];
  private _id?: DocumentId;
  /**
   * The form has no controls for these operations. They are kept from fromModel until updateModel
   * hands the same list back.
   */
  private _operations: CurrOperationModel[] = [];

  constructor(
    dealPass: PayableContract[],
    operCodeTypes: DictionaryBaseModel[],
    /** Codes of operations with an advance payment, for which the bank wants to know when the goods are due. */
    private readonly _operCodesDate: string[] = [],
  ) {
    super(() => new UniqueContractNumberModel());
    // A contract can still be paid on its last day.
    this._contracts = dealPass.filter(({ ContractCloseDate: end }) => !!end && !dayjs(end).isBefore(getBankToday(), 'day'));
    // Has to come after the filter above, as getControls turns the filtered contracts into the
    // items of the list.
    this.initialize(operCodeTypes);
  }

  get isSpecified(): boolean {
    return !!this.getFormValue('IsSpecifyContract');
  }

  /** The amount under this contract in a payment that was created elsewhere. */
  get Amount(): number {
    // Rounding removes the remainder of binary fractions: 0.1 and 0.2 add up to
    // 0.30000000000000004, which becomes 0.3. Without operations the amount is 0.
    return round(
      this._operations.reduce((sum, { Amount }) => sum + parseNumber(Amount), 0),
      2,
    );
  }

  /** The other party of the chosen contract. */
  get Party(): string | undefined {
    // Undefined while no contract is chosen, and so for a contract typed by hand, as the switch
    // empties the choice.
    return this._contracts.find(({ ContractId }) => ContractId === this.getFormValue('UniqueContractId'))?.CorrName;
  }

  /**
   * Reads the state that changeOperCodeOptions left on the control, so the rule for the date
   * stands in one place.
   */
  get needsDate(): boolean {
    return !!this.getControl('RepatriationEstimate')?.IsRequired;
  }

  override initialize(operCodeTypes?: DictionaryBaseModel[]): void {
    // The code serves as both value and visible text. The items must be ready before the base sets
    // up the form, because getControls reads them.
    this._operCodes = (operCodeTypes ?? []).map(({ Code = '', Description }) => new SelectItemModel(Code, Code, Description));
    super.initialize({ useControlCounter: true });
    // Each reaction ends with takeUntil$, so none outlives the form.
    const follow = (name: ContractField, react: () => void) => this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(react);
    follow('IsSpecifyContract', () => this._toggleSpecified());
    // Whether a contract is needed depends on the operation alone: the form accepts 80150 without
    // one, but not 11100.
    follow('OperCode', () =>
      this.getControl('UniqueContractId')?.replaceOptions({ required: needsContract(this.getFormValue('OperCode')) }, { emitEvent: false }),
    );
    // Reads both fields afresh, so it doesn't matter whether the code or the contract changed
    // first.
    const check = () => this.changeOperCodeOptions(this.getFormValue('UniqueContractId'), this.getFormValue('OperCode'));
    // With an empty list no operation can require the date, so there is nothing to follow.
    if (this._operCodesDate.length) ['OperCode', 'UniqueContractId'].forEach((name) => follow(name as ContractField, check));
    // Sets the starting state: nothing has changed yet, so the subscription to the switch hasn't
    // disabled the fields for a typed contract.
    this._toggleSpecified();
  }

  getControls(): FormControlViewModel[] {
    // A contract with a DpNum shows the masked number, with the name as its description. One
    // without shows its name and no description, or the name would stand there twice.
    const contracts = this._contracts.map(
      ({ ContractId, DpNum, Name = '' }) =>
        new SelectItemModel(ContractId, DpNum ? maskContractNumber(DpNum) : Name, DpNum ? Name : undefined),
    );
    return [
      new SelectFormControlViewModel('OperCode', null, this._operCodes, {
        label: 'Код валютной операции',
        required: true,
        showSearch: true,
        showDescription: true,
      }),
      new SelectFormControlViewModel('UniqueContractId', null, contracts, { label: 'Контракт', isAllowClear: true, showDescription: true }),
      new SwitchToggleFormControlViewModel('IsSpecifyContract', false, { label: 'Указать контракт вручную' }),
      new TextFormControlViewModel('SpecifyContrNum', '', { label: 'Номер контракта', required: true, maxLength: 50 }),
      new DateFormControlViewModel('SpecifyContrDate', null, { label: 'Дата контракта', required: true, maxDate: getBankNow }),
      new DateFormControlViewModel('RepatriationEstimate', null, { label: 'Ожидаемый срок репатриации', minDate: getBankNow }),
      new HiddenFormControlViewModel('UniqueContractNumber'),
    ];
  }

  /** Requires the expected date only for a contract that is registered with the bank. */
  changeOperCodeOptions(uniqContractId?: DocumentId | null, operCode?: string | null): void {
    // Three conditions must hold: a code is chosen, it is in the list of codes with a date, and
    // the contract has a DpNum. If 11100 is listed, it requires the date for a numbered contract,
    // but not for one without a number or when none is chosen.
    const contract = this._contracts.find(({ ContractId }) => ContractId === uniqContractId);
    const required = !!operCode && this._operCodesDate.includes(operCode) && !!contract?.DpNum;
    const date = this.getControl('RepatriationEstimate');
    date?.replaceOptions({ required }, { emitEvent: false });
    // A date left behind would still reach the model, as updateModel reads the field whether it is
    // required or not.
    if (!required) this.setFormValue('RepatriationEstimate', null, true, false);
    this.checkFormValidation();
  }

  /** Chooses nothing when the contract has ended, as it isn't offered any more. */
  chooseContract(isWanted: (contract: PayableContract) => boolean): void {
    // The first match wins. Without a match the former choice stays.
    const contract = this._contracts.find(isWanted);
    if (contract) this.setFormValue('UniqueContractId', contract.ContractId, true, false);
  }

  override fromModel(model?: UniqueContractNumberModel): void {
    if (!model) return;
    // Turns undefined into null, the empty value of the controls.
    const set = (name: ContractField, value: unknown) => this.setFormValue(name, value ?? null, true, false);
    this._id = model.Id;
    this._operations = model.OperList;
    // The code, the switch and the contract come before the date. Each of them can start the check
    // that empties a date which isn't required, so a date set earlier could be lost.
    if (model.OperCode) set('OperCode', model.OperCode);
    set('UniqueContractNumber', model.UniqueContractNumber ?? '');
    // A contract counts as typed when the model has no ContractId but a number or a date. The
    // switch goes before the contract, because turning it on empties the choice.
    set('IsSpecifyContract', !model.ContractId && !!(model.ContractNum || model.ContractDate));
    if (model.ContractNum) set('SpecifyContrNum', model.ContractNum);
    if (model.ContractDate) set('SpecifyContrDate', parseDate(model.ContractDate));
    // Without an id the contract is looked up by its number. The test for a filled DpNum matters:
    // otherwise a model without a number would match the first contract without one, undefined
    // being equal to undefined.
    if (model.ContractId) set('UniqueContractId', model.ContractId);
    else if (!this.isSpecified) this.chooseContract(({ DpNum }) => !!DpNum && DpNum === model.UniqueContractNumber);
    // Takes just the day, 2027-01-31 from 2027-01-31T00:00:00.000Z, so the time and the zone play
    // no part.
    set('RepatriationEstimate', parseDate(model.RepatriationEstimate?.slice(0, 10)));
    // The user couldn't correct a date that isn't shown.
    if (!this.needsDate && this.ControlsMap.RepatriationEstimate.Control.invalid) set('RepatriationEstimate', null);
  }

  override updateModel(model: UniqueContractNumberModel): void {
    const { isSpecified } = this;
    // The switch takes precedence over the list, and an empty choice becomes undefined instead of
    // null.
    const contractId = isSpecified ? undefined : (this.getFormValue('UniqueContractId') ?? undefined);
    const day = formatDateOnlyString(this.getFormValue('RepatriationEstimate'), false);
    // A block that was never filled from a stored contract has no id and leaves the model's own
    // one alone.
    if (this._id) model.Id = this._id;
    model.OperCode = this.getFormValue('OperCode') ?? undefined;
    model.OperList = this._operations;
    // The chosen day gets a fixed ending and isn't converted to UTC, which could move it to the
    // day before.
    model.RepatriationEstimate = day ? `${day}T00:00:00.000Z` : undefined;
    model.ContractId = contractId;
    // The number follows from the chosen contract, so it is undefined for a typed one and for a
    // contract without a DpNum.
    model.UniqueContractNumber = this._contracts.find(({ ContractId }) => ContractId === contractId)?.DpNum;
    // Empty strings replace the details of a typed contract once one is chosen from the list, so
    // the model can't carry both.
    model.ContractNum = isSpecified ? this.getFormValue('SpecifyContrNum') : '';
    model.ContractDate = isSpecified ? formatDateOnlyString(this.getFormValue('SpecifyContrDate'), false) : '';
  }

  private _toggleSpecified(): void {
    const { isSpecified } = this;
    // Emptying the choice also makes the check of the date run, which then no longer requires it
    // and removes it.
    if (isSpecified) this.setFormValue('UniqueContractId', null, true, false);
    this.getControl('UniqueContractId')?.setDisabled(isSpecified, { emitEvent: false });
    for (const name of ['SpecifyContrNum', 'SpecifyContrDate'] as const)
      this.getControl(name)?.setDisabled(!isSpecified, { emitEvent: false });
    // The controls above were switched without events, so the validity has to be checked
    // explicitly.
    this.checkFormValidation();
  }
}
