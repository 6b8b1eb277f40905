/*
 * Builds an order for cash against a paper cheque, where the choice of banknotes decides whether a
 * minimum amount applies. Ticking the checkbox adds a banknote line and lifts the minimum, and
 * unticking it removes the lines and restores the minimum. Nominals reads the amount through a
 * callback and reports mismatches and duplicates, which hasWrongSums passes on while the checkbox
 * is ticked. The dictionary of banknotes is handed over in prepare, so this has to happen before
 * stored banknotes are loaded.
 */
import { takeUntil } from 'rxjs';

import { CashOrderModuleOptions } from 'corvane/claims/cash-order/cash-order.options';
import { CashTransactionsTypes } from 'corvane/claims/cash-order/data/cash-transactions-types.enum';
import { DocumentCashOrderModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { CashNominals } from './cash-nominals';
import { CashOrderBaseViewModel } from './cash-order-base.view-model';
import { CashOrderFormData } from './cash-order-form-data';
import { ReceiverNotice, ReceiverNoticeControl } from './receiver-notice';

export type PaperOrderControl = 'Amount' | 'OrderByNominal' | ReceiverNoticeControl;

/** The form that orders cash with a paper cheque: a large sum, or any sum in chosen banknotes. */
export class CashOrderViewModel extends CashOrderBaseViewModel<DocumentCashOrderModel, PaperOrderControl> {
  readonly cashTransactionsTypes = CashTransactionsTypes.gettingCash;
  readonly Nominals = new CashNominals(this, () => this.getFormValue('Amount'));
  readonly Notice = new ReceiverNotice();

  protected readonly _firstStep = ['AccId', 'Amount', 'Nominals'];

  constructor() {
    const words = { account: 'Счёт списания', office: 'Офис выдачи', date: 'Дата выдачи', send: 'Подписать и отправить' };
    super(DocumentTypes.cash_order, () => new DocumentCashOrderModel(), words, true);
    // IssueDay belongs to the base class, so the time limit for paper cheques can be set only
    // after super().
    this.IssueDay.timeOfIssue = CashOrderModuleOptions.Instance.CashOrderOptions.PaperCheckbookTimeOfIssue;
  }

  /** The smallest sum when the banknotes aren't chosen, as text for the screen. */
  get infoText(): string {
    return `${numberSeparator(this.minAmount, false)} ₽`;
  }

  get isByNominals(): boolean {
    return Boolean(this.getFormValue('OrderByNominal'));
  }

  /**
   * Without chosen banknotes there is nothing to compare with the amount, so the flags of Nominals
   * are ignored.
   */
  override get hasWrongSums(): boolean {
    return this.isByNominals && (this.Nominals.isDenominationInCorrectAmmounts || this.Nominals.hasDuplicates);
  }

  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      this.createAmountControl({ label: 'Сумма выдачи', ...this._getAmountOptions() }),
      new CheckboxFormControlViewModel('OrderByNominal', false, { required: false, label: 'Выбрать номинал купюр' }),
      ...this.Notice.Controls,
    ];
  }

  override watchForFormChanges(): void {
    super.watchForFormChanges();
    this.watchAmount(() => this.checkTotals());
    this.valueChanges('OrderByNominal')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isChosen) => this._followNominals(isChosen));
  }

  /**
   * Does nothing while the checkbox is unticked. _followNominals clears the mismatch flag in that
   * case.
   */
  override checkTotals(): void {
    if (this.isByNominals) this.Nominals.checkDenominationAmounts();
  }

  override fromModel(order?: DocumentCashOrderModel, editMode = false): void {
    if (!order) return;
    super.fromModel(order, editMode);
    this.Notice.fromModel(order);
    this.setFormValue('Amount', order.Amount ?? 0, true, false);
    // An order without banknotes, or with an empty list of them, leaves the checkbox as it is.
    if (!order.Denominations?.length) return;
    // The checkbox is ticked before the lines are loaded, so that isByNominals is already true
    // when they are compared with the amount set above.
    this.setFormValue('OrderByNominal', true, true, false);
    this.Nominals.fromDtos(order.Denominations);
  }

  override updateModel(order: DocumentCashOrderModel): void {
    super.updateModel(order);
    order.Amount = this.getFormValue('Amount') ?? 0;
    if (this.Notify) this.Notice.updateModel(order);
    // A ticked checkbox without a single line counts as no choice. The document then gets false
    // here and its banknotes aren't written.
    order.isChosenNominal = this.isByNominals && this.Nominals.nominalFroms.Lines.length > 0;
    if (order.isChosenNominal) order.Denominations = this.Nominals.toDtos();
  }

  protected override prepare({ nominals }: CashOrderFormData): void {
    this.Nominals.setDictionary(nominals);
  }

  protected override start(): void {
    this.Notice.start(this);
  }

  private _followNominals(isChosen: boolean): void {
    if (isChosen) this.Nominals.addNominalForm();
    else {
      this.Nominals.removeNominalForm();
      // Clears the result of the last comparison, which would otherwise outlive the removed lines
      // and be there when the checkbox is ticked again.
      this.Nominals.isDenominationInCorrectAmmounts = false;
    }
    // The new options are derived from the form value of the checkbox and not from isChosen, so
    // that value must already be the new one when this runs. Only the rules and texts of the field
    // change, not the amount, hence no event is requested.
    this.ControlsMap.Amount.replaceOptions(this._getAmountOptions(), { emitEvent: false });
  }

  /** With chosen banknotes any sum is possible. */
  private _getAmountOptions(): FormControlOptions {
    // getControls calls this while the controls are still being created, when the checkbox can't
    // be relied on yet. Initialized is checked first for that reason, and the field starts with
    // the minimum, which fits the initially unticked checkbox.
    if (this.Initialized && this.isByNominals) return { customValidators: null, placeholder: 'Введите сумму выдачи', hint: null };
    return {
      customValidators: ValidationService.minAmountCashOrder(this.minAmount),
      placeholder: `от ${numberSeparator(this.minAmount)}`,
      hintPosition: HintPosition.WITHIN,
      hint: `Минимальная сумма для выдачи без выбора номинала ${amountToPrintable(this.minAmount, 'RUB')}`,
    };
  }
}
