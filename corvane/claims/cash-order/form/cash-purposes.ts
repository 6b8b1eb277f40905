import { debounceTime, takeUntil } from 'rxjs';

import { CashPurposeDto } from 'corvane/claims/cash-order/data/purpose.dto';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { round } from 'corvane/core/utils/number.utils';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { CashSymbolModel } from 'corvane/products/core/models/cash-symbol.model';
import { CashOrderPurposeFormViewModel, CashPurposeCaptions } from './cash-order-purpose-form.view-model';

/** Payment agents keep the cash of their payers on accounts of their own … */
const employeeAccSpecialNum = /^40821/;
const cashPurposesSpecialAcc = [32, 53];
/** … and the symbols of sole proprietors, also those from abroad, are for their accounts alone. */
const employeeBalanceNumberIsNotResident = /^408(02|03)/;
const cashPurposesForBalanceNumberIsNotResident = [19, 58];

/** What the cash is for, or where it comes from: each purpose once, and their sums together make the order's. */
export class CashPurposes {
  readonly cashOrderPurposeForms: LinesFormViewModel<CashOrderPurposeFormViewModel>;
  disableAddPurposeButton = false;
  /** The sums of the lines don't make the sum of the order. */
  isIncorrectAmounts = false;

  /** The sum that a single purpose has from the order: it follows, until the user writes another. */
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

  /** What the account allows and no other line has. */
  getPurposeOfCashWithdrawal(line?: CashOrderPurposeFormViewModel): SelectItemModel[] {
    const taken = this._getChosen().filter(({ id }) => id !== line?.purpose?.id);
    return this._purposes
      .filter((purpose) => !this._barred.includes(purpose) && !taken.some(({ id }) => id === purpose.id))
      .map((purpose) => new SelectItemModel(purpose.id, `${purpose.symbol} – ${purpose.title}`, undefined, undefined, purpose));
  }

  /** Each kind of account has its purposes: another account begins with an empty line. */
  setCashPurposeList(accountNumber = ''): void {
    this._setBarred(accountNumber);
    this.cashOrderPurposeForms.clear();
    this.addPurposeForm(undefined, true);
    this.followAmount();
  }

  /** Who needs the cash for one thing types the sum once. */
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

  /** The lines of a stored order, whatever the rule for adding says. */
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

  /** Before the lines say anything there is nothing to compare. */
  checkAmounts(): void {
    const total = this.calculatePurposeAmount();
    const amount = this._getAmount();
    if (total && amount !== null) this.isIncorrectAmounts = amount !== total;
  }

  /** The bank wants few lines: a chosen purpose counts as taken and as a line. */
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

  /** The number may be written in groups. */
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
