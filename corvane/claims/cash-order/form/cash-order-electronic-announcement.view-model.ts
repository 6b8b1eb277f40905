/*
 * Collects the amount, the sources and the payer of cash that is paid into an account, and carries
 * them to a document and back. The form value Amount ties the pieces together: Purposes reads it
 * through a callback, copies it to a single line and compares it with the sum of the lines. The
 * dictionaries from prepare must be in place before start or fromModel creates lines, as the lines
 * offer their purposes from them.
 */
import { takeUntil } from 'rxjs';

import { CashTransactionsTypes } from 'corvane/claims/cash-order/data/cash-transactions-types.enum';
import { DocumentCashOrderElectronicAnnouncementModel } from 'corvane/claims/cash-order/data/document-cash-order-electronic-announcement.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { CashOrderBaseViewModel } from './cash-order-base.view-model';
import { CashOrderFormData } from './cash-order-form-data';
import { CashPurposes } from './cash-purposes';
import { CashRecipient } from './cash-recipient';

const captions = {
  amount: 'Сумма взноса',
  purpose: 'Вид поступления',
  clarification: 'Источник поступления',
  clarificationHint: 'Уточните источник поступления наличных, например: номер и дата договора займа, выручка от продажи товаров и услуг',
};

/** The form that announces a payment of cash into the company's account. */
export class CashOrderElectronicAnnouncementViewModel extends CashOrderBaseViewModel<
  DocumentCashOrderElectronicAnnouncementModel,
  'Amount' | 'Recipient'
> {
  static readonly AMOUNT_NOT_MATCH = 'Общая сумма по источникам не равна сумме взноса.';

  readonly cashTransactionsTypes = CashTransactionsTypes.announcement;
  readonly Purposes = new CashPurposes(this, () => this.getFormValue('Amount'), undefined, captions);
  readonly Recipient = new CashRecipient('Вноситель', true);

  protected readonly _firstStep = ['AccId', 'Amount', 'Purposes'];

  /** Kept for the document, as the form has no field for it. */
  private _comment?: string;

  constructor() {
    const words = {
      account: 'Счёт зачисления',
      office: 'Офис внесения наличных',
      date: 'Дата внесения',
      send: 'Отправить заявку',
    };
    super(DocumentTypes.electronic_contribution_order, () => new DocumentCashOrderElectronicAnnouncementModel(), words);
  }

  override get hasWrongSums(): boolean {
    return this.Purposes.isIncorrectAmounts;
  }

  /**
   * Recipient is set only after super() has returned in the constructor, so the controls can't be
   * built from within the base constructor.
   */
  override getControls(): FormControlViewModel[] {
    const amount = this.createAmountControl({ label: 'Общая сумма взноса', placeholder: 'Введите сумму взноса', minValue: 0.01 });
    return [...super.getControls(), amount, this.Recipient.Control];
  }

  /** Does nothing, as the account's balance doesn't limit cash that is paid in. */
  override setProductAmount(_account?: SelectProductFormControlItemViewModel | null): void {}

  override watchForFormChanges(): void {
    super.watchForFormChanges();
    this.watchAmount(() => this.checkTotals());
    // A newly chosen account discards the lines entered so far, because its number decides which
    // purposes are allowed.
    this.onSelectAcc()
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.Purposes.setCashPurposeList(this.account?.Number));
  }

  /**
   * The order matters. When the amount goes from 1000 to 1500 and a single line still holds the
   * copied 1000, followAmount raises it to 1500 and the comparison finds equal sums. Compared
   * first, 1000 against 1500 would be marked as wrong.
   */
  override checkTotals(): void {
    this.Purposes.followAmount();
    this.Purposes.checkAmounts();
  }

  override fromModel(order?: DocumentCashOrderElectronicAnnouncementModel, editMode = false): void {
    if (!order) return;
    super.fromModel(order, editMode);
    this.Offices.branchCode = order.orderOffice;
    this.setFormValue('Amount', order.orderAmount ?? 0, true, false);
    this.Recipient.fromModel(order.recipient, editMode);
    this._comment = order.orderComment;
    // Needs the amount set above: if the stored lines add up to it, Purposes remembers that total
    // as copied, so a single line keeps following later changes of the amount.
    this.Purposes.fromDtos(order.purposeOfWithdrawal);
  }

  override updateModel(order: DocumentCashOrderElectronicAnnouncementModel): void {
    super.updateModel(order);
    order.Amount = this.getFormValue('Amount') ?? 0;
    order.orderComment = this._comment;
    order.fromDtoEmployee(this.Recipient.convertToEmployeeInfoForElectronicCheckbook());
    order.fromDtoCashSymbols(this.Purposes.toDtos());
  }

  protected override prepare({ countries, purposes, recipients, requiredClarifications }: CashOrderFormData): void {
    this.Purposes.setPurposes(purposes, requiredClarifications);
    this.Recipient.setList(recipients, countries);
  }

  protected override start(): void {
    // No account number is passed here, so the purposes reserved for sole proprietors are left out
    // until an account is chosen.
    this.Purposes.setCashPurposeList();
  }
}
