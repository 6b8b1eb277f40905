import { debounceTime, takeUntil } from 'rxjs';

import { CashPurposeDto } from 'corvane/claims/cash-order/data/purpose.dto';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { round } from 'corvane/core/utils/number.utils';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { CashSymbolModel } from 'corvane/products/core/models/cash-symbol.model';
import { CashOrderPurposeFormViewModel, CashPurposeCaptions } from './cash-order-purpose-form.view-model';

/** Special accounts of payment agents, for the cash that they have collected. They only allow these purposes. */
const employeeAccSpecialNum = /^40821/;
const cashPurposesSpecialAcc = [32, 53];
/** Accounts of sole proprietors, including foreign ones. They only allow these purposes, and other accounts don't have them. */
const employeeBalanceNumberIsNotResident = /^408(02|03)/;
const cashPurposesForBalanceNumberIsNotResident = [19, 58];

/** The purposes or sources of the cash. Each can be chosen once, and together their sums must equal that of the order. */
export class CashPurposes {
  readonly cashOrderPurposeForms: LinesFormViewModel<CashOrderPurposeFormViewModel>;
  disableAddPurposeButton = false;
  /** The sums of the lines don't add up to that of the order. */
  isIncorrectAmounts = false;

  /** The sum that was copied from the order to a single purpose. It follows the order's until the user changes it. */
  private _followed?: number;
  private _purposes: CashSymbolModel[] = [];
  private _barred: CashSymbolModel[] = [];
  private _requiredClarifications: string[] = [];

  constructor(
    owner: FormBaseViewModel,
    private readonly _getAmount: () => number | null,
    private readonly _isStopped: () => boolean = () => false,
    captions?: CashPurposeCaptions,
  ) {
    this.cashOrderPurposeForms = new LinesFormViewModel<CashOrderPurposeFormViewModel>(
      owner,
      'Purposes',
      () => new CashOrderPurposeFormViewModel(() => this.getPurposeOfCashWithdrawal(), 'RUB', captions),
    );
  }

  get lines(): CashOrderPurposeFormViewModel[] {
    return this.cashOrderPurposeForms.Lines;
  }

  setPurposes(purposes: CashSymbolModel[] = [], requiredClarifications: string[] = []): void {
    this._purposes = purposes;
    this._requiredClarifications = requiredClarifications;
  }

  /** The purposes that the account allows and no other line has chosen. */
  getPurposeOfCashWithdrawal(line?: CashOrderPurposeFormViewModel): SelectItemModel[] {
    const taken = this._getChosen().filter(({ id }) => id !== line?.purpose?.id);
    return this._purposes
      .filter((purpose) => !this._barred.includes(purpose) && !taken.some(({ id }) => id === purpose.id))
      .map((purpose) => new SelectItemModel(purpose.id, `${purpose.symbol} – ${purpose.title}`, undefined, undefined, purpose));
  }

  /** Removes the purposes, as they depend on the kind of account, and adds an empty line. */
  setCashPurposeList(accountNumber = ''): void {
    this._setBarred(accountNumber);
    this.cashOrderPurposeForms.clear();
    this.addPurposeForm(undefined, true);
    this.followAmount();
  }

  /** With a single purpose its sum is copied from the order, so that the user types it only once. */
  followAmount(): void {
    const [line, ...others] = this.lines;
    const amount = this._getAmount();
    const own = line?.getFormValue('Amount');
    if (!line || others.length || !amount || (own && own !== this._followed)) return;
    this._followed = amount;
    line.setFormValue('Amount', amount, true, false);
  }

  addPurposeForm(purpose?: CashPurposeDto, addHard = false): void {
    if (this.disableAddPurposeButton && this.lines.length && !addHard) return;
    const line = this.cashOrderPurposeForms.add();
    const end = takeUntil(line.takeUntil$);
    line.purposeFormControl.ValueChanges.pipe(end).subscribe(() => {
      this._renewItems();
      this.checkAddButtonActivity();
      this.updateClarificationValidationInfo(line, line.purposeSymbol);
    });
    line.amountFormControl.ValueChanges.pipe(debounceTime(200), end).subscribe(() => this.checkAmounts());
    if (purpose) line.fromModel(purpose);
    this._afterChange();
  }

  removePurposeForm(index?: number): void {
    if (index === undefined) this.cashOrderPurposeForms.clear();
    else this.cashOrderPurposeForms.removeAt(index);
    this._afterChange();
  }

  /** Adds the lines of a stored order, even if the user couldn't add so many. */
  fromDtos(purposes: CashPurposeDto[]): void {
    this.cashOrderPurposeForms.clear();
    for (const purpose of purposes) this.addPurposeForm(purpose, true);
    const total = this.calculatePurposeAmount();
    if (total === this._getAmount()) this._followed = total;
    this.checkAmounts();
  }

  toDtos(): CashPurposeDto[] {
    return this.lines.map((line) => line.getData());
  }

  calculatePurposeAmount(): number {
    return round(
      this.lines.reduce((sum, line) => sum + (line.getFormValue('Amount') ?? 0), 0),
      2,
    );
  }

  /** Not compared while the lines are empty. */
  checkAmounts(): void {
    const total = this.calculatePurposeAmount();
    const amount = this._getAmount();
    if (total && amount !== null) this.isIncorrectAmounts = amount !== total;
  }

  /** The bank wants few lines, so each chosen purpose reduces the number of possible lines. */
  checkAddButtonActivity(): void {
    const available = this._purposes.length - this._barred.length - this._getChosen().length;
    this.disableAddPurposeButton = this._isStopped() || this.lines.length >= available || available === 1 || !this._purposes.length;
  }

  updateClarificationValidationInfo(line: CashOrderPurposeFormViewModel, symbol: string): void {
    line.setClarificationRequired(this._requiredClarifications.includes(symbol));
  }

  private _getChosen(): CashSymbolModel[] {
    return this.lines.flatMap(({ purpose }) => purpose ?? []);
  }

  /** Ignores separators in the account number. */
  private _setBarred(accountNumber: string): void {
    const digits = accountNumber.replace(/\D/g, '');
    const has = (list: number[]) => (purpose: CashSymbolModel) => list.includes(Number(purpose.symbol));
    const isAllowed = employeeAccSpecialNum.test(digits)
      ? has(cashPurposesSpecialAcc)
      : employeeBalanceNumberIsNotResident.test(digits)
        ? has(cashPurposesForBalanceNumberIsNotResident)
        : (purpose: CashSymbolModel) => !has(cashPurposesForBalanceNumberIsNotResident)(purpose);
    this._barred = this._purposes.filter((purpose) => !isAllowed(purpose));
  }

  private _renewItems(): void {
    for (const line of this.lines) line.purposeFormControl.ListItems = this.getPurposeOfCashWithdrawal(line);
  }

  private _afterChange(): void {
    this._renewItems();
    this.checkAddButtonActivity();
    this.checkAmounts();
  }
}
