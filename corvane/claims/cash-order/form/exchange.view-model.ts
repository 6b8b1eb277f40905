/*
 * Builds an exchange order from a list of banknote lines, on top of the fields that the base form
 * handles. The lines live in Nominals, which gets its dictionary in prepare and a line to fill in
 * start. Stored lines come in through fromModel and go out through updateModel, in both cases
 * after the base has done its part.
 */
import { CashTransactionsTypes } from 'corvane/claims/cash-order/data/cash-transactions-types.enum';
import { DocumentCashOrderExchangeModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CashNominals } from './cash-nominals';
import { CashOrderBaseViewModel, CashOrderControl } from './cash-order-base.view-model';
import { CashOrderFormData } from './cash-order-form-data';

/** The form that exchanges banknotes and coins for others. Only the fee is taken from the account. */
export class ExchangeViewModel extends CashOrderBaseViewModel<DocumentCashOrderExchangeModel, CashOrderControl> {
  readonly cashTransactionsTypes = CashTransactionsTypes.exchange;
  /**
   * Created after the base constructor has finished, so that constructor must not call prepare or
   * start, which use it.
   */
  readonly Nominals = new CashNominals(this, () => null);

  protected readonly _firstStep = ['Nominals'];

  constructor() {
    const words = { account: 'Счёт списания комиссии', office: 'Офис выдачи', date: 'Дата выдачи', send: 'Отправить заявку' };
    super(DocumentTypes.cash_order, () => new DocumentCashOrderExchangeModel(), words);
  }

  /**
   * There is no sum to compare with here, so the same kind chosen twice is what counts as wrong.
   */
  override get hasWrongSums(): boolean {
    return this.Nominals.hasDuplicates;
  }

  override initialize(accounts: AccountModel[], data: CashOrderFormData): void {
    // Special accounts are removed before the base form sees the list, so the fee can't be charged
    // to them.
    super.initialize(
      accounts.filter(({ SpecAccount }) => !SpecAccount),
      data,
    );
  }

  override fromModel(order?: DocumentCashOrderExchangeModel, editMode = false): void {
    if (!order) return;
    super.fromModel(order, editMode);
    // An order without stored lines leaves the present ones in place.
    if (order.Denominations?.length) this.Nominals.fromDtos(order.Denominations);
  }

  override updateModel(order: DocumentCashOrderExchangeModel): void {
    super.updateModel(order);
    order.Denominations = this.Nominals.toDtos();
  }

  protected override prepare({ nominals }: CashOrderFormData): void {
    this.Nominals.setDictionary(nominals);
  }

  protected override start(): void {
    this.Nominals.addNominalForm();
  }
}
