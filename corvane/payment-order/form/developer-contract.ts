/*
 * Asks for a contract and a purpose of spending when the money leaves an account that its number
 * marks as a developer's. The choice of account decides whether the fields are required, and the
 * contracts are handed over separately. Choosing a contract fills in its number and date and
 * rebuilds the list of purposes from its funds. A loaded document is only remembered at first, as
 * its contract and purpose can be selected only when the lists that contain them are there.
 */
import dayjs from 'dayjs';
import { takeUntil } from 'rxjs';

import { assertArray } from 'corvane/core/utils/array.utils';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import type { DeveloperContractDto, DeveloperFundDto } from 'corvane/products/core/product-details-requests';
import { PaymentOrderFormPart } from './payment-order-form-part';

/**
 * Only these two are filled in by the user. The number and the date in the list below are
 * read-only copies from the chosen contract.
 */
const required = ['DeveloperContractId', 'DeveloperTargetFundsCode'] as const;
const fields = [...required, 'DeveloperContractNumber', 'DeveloperContractDate'] as const;

/** A developer may only spend the buyers' money under its contracts, and for certain purposes. */
export class DeveloperContract extends PaymentOrderFormPart {
  /**
   * Set by followAccount and read by setContracts, so the account has to be passed on before its
   * contracts.
   */
  controlForDeveloper = false;
  developerContractList: DeveloperContractDto[] = [];
  /** The contracts of the chosen account could not be read. */
  hasFailed = false;

  /** The contract and the purpose of the document, chosen once their lists have been read. */
  private DeveloperContractId?: string | number;
  /**
   * Kept after use: whenever a contract is chosen whose funds include this code, setFunds selects
   * it again.
   */
  private _initialFund?: string;

  /**
   * The index counts from zero, so the fifteenth character decides: fourteen characters followed
   * by a 3 make a developer's account. A missing or shorter number gives false.
   */
  static isDeveloperAccount(accNumber?: string): boolean {
    return accNumber?.[14] === '3';
  }

  override getControls(): FormControlViewModel[] {
    return [
      new SelectFormControlViewModel('DeveloperContractId', null, [], { label: 'Договор застройщика' }),
      new TextFormControlViewModel('DeveloperContractNumber', '', { label: 'Номер договора', readonly: true }),
      new DateFormControlViewModel('DeveloperContractDate', null, { label: 'Дата договора', readonly: true }),
      new SelectFormControlViewModel('DeveloperTargetFundsCode', null, [], { label: 'Цель расходования' }),
    ];
  }

  override start(): void {
    this._form
      .valueChanges('DeveloperContractId')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((id) => this.chooseContract(id));
  }

  /**
   * Doesn't touch the controls. The values take effect with the next call of setContracts.
   */
  override fromModel(order: DocumentPaymentOrderModel): void {
    this.DeveloperContractId = order.DeveloperContractId;
    this._initialFund = order.DeveloperTargetFundsCode;
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    // Empty strings and null become undefined, so that fields left blank also clear older values
    // in the order.
    for (const name of fields) Object.assign(order, { [name]: this._form.getFormValue(name) || undefined });
  }

  /** Only a developer's account needs a contract. */
  followAccount(accNumber?: string): void {
    this.controlForDeveloper = DeveloperContract.isDeveloperAccount(accNumber);
    // Changes the requirement without an event, as the values themselves stay the same.
    for (const name of required) this._form.getControl(name)?.replaceOptions({ required: this.controlForDeveloper }, { emitEvent: false });
    // For another kind of account the fields are emptied, so updateModel doesn't send a contract
    // chosen for the former account.
    if (!this.controlForDeveloper) for (const name of fields) this._form.setFormValue(name, null, true, false);
  }

  setContracts(contracts: DeveloperContractDto[]): void {
    // Stored before the value is set below, because chooseContract, which reacts to that value,
    // looks the contract up in this list.
    this.developerContractList = contracts;
    const items = contracts.map(
      (contract) => new SelectItemModel(contract.id, `${contract.contractNumber} ${contract.corrFullname}`, undefined, undefined, contract),
    );
    this._form.getControl<SelectFormControlViewModel>('DeveloperContractId')?.setItems(items);
    // The document's contract is chosen only for a developer's account. Setting it leads through
    // chooseContract to setFunds, which then restores the purpose as well.
    if (this.controlForDeveloper && this.DeveloperContractId)
      this._form.setFormValue('DeveloperContractId', this.DeveloperContractId, true, false);
  }

  /**
   * An id that is null or not in the list isn't an error: the number becomes empty, the date null,
   * and no funds are passed on.
   */
  private chooseContract(id?: string | null): void {
    const contract = this.developerContractList.find((other) => other.id === id);
    this._form.setFormValue('DeveloperContractNumber', contract?.contractNumber ?? '', true, false);
    this._form.setFormValue('DeveloperContractDate', contract ? dayjs(contract.contractDate, 'YYYY-MM-DD').toDate() : null, true, false);
    this.setFunds(contract?.funds);
  }

  /**
   * A contract may carry a single fund or an array of them, so both forms are brought to an array
   * first.
   */
  private setFunds(funds?: DeveloperFundDto | DeveloperFundDto[]): void {
    const items = assertArray<DeveloperFundDto>(funds).map(({ code, description, attachRequired }) => {
      // The mark about the attachment is kept only for funds that came as an array. It arrives as
      // text, hence the comparison: "true" gives true, any other value false.
      const isListed = Array.isArray(funds);
      return new SelectItemModel(
        code,
        description,
        undefined,
        undefined,
        isListed ? { attachRequired: attachRequired === 'true' } : undefined,
      );
    });
    const control = this._form.getControl<SelectFormControlViewModel>('DeveloperTargetFundsCode');
    control?.setItems(items);
    // Replaces the former choice in either case, so a purpose of the previous contract can't
    // remain if the new one doesn't offer it.
    control?.setValue(items.some(({ Value }) => Value === this._initialFund) ? this._initialFund : null, true, false);
  }
}
