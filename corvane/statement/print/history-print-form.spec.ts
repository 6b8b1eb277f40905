/*
 * Checks the print form from the outside: `initialize` gets the offered accounts, the controls are
 * changed as a user would, and `toModel` or the control options show the result. The desktop and
 * phone forms share the same two accounts, opened in March and May 2024.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { readToday } from 'corvane/form-controls/view-models/day-form-control.view-model';
import { HistoryPrintModel } from 'corvane/history/statements/history-print.model';
import { PrintStatementsTypeEnum } from 'corvane/history/statements/print-types';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { HistoryPrintFormViewModel } from './history-print-form.view-model';
import { HistoryPrintFormMobileViewModel } from './history-print-form-mobile.view-model';

const { AccNumbers, Cards } = PrintStatementsTypeEnum;
const accounts = ['2024-03-01', '2024-05-05'].map((openDate, index) => new AccountModel({ id: String(index + 1), number: '1', openDate }));
const offered = accounts.map((account) => new ProductListItemViewModel(account));
/**
 * Reads the options anew on each call, since the earliest day changes with the choice. Months
 * count from zero, so March is 2 and May is 4.
 */
const earliest = (form: HistoryPrintFormViewModel) => readToday(form.ControlsMap.DateRange.ControlOptions).minDate?.getMonth();

describe('the order of a statement as a file', () => {
  it('begins no earlier than the chosen accounts', () => {
    const form = new HistoryPrintFormViewModel();
    form.initialize(offered, 'Ветер', AccNumbers, [], true);
    const [first, second] = form.Products.map(({ control }) => control);
    const months = [earliest(form)];
    first.setValue(false);
    months.push(earliest(form));
    second.setValue(false);
    months.push(earliest(form));
    // With both accounts the older one sets the limit, without the first only May is left, and
    // with none chosen the limit returns to that of all offered accounts.
    expect(months).toEqual([2, 4, 2]);
  });

  it('takes over the accounts of a model, and one day from a period with one end', () => {
    const form = new HistoryPrintFormViewModel();
    form.initialize(offered, 'Ветер', AccNumbers);
    form.fromModel(Object.assign(new HistoryPrintModel(), { Products: [accounts[1]] }));
    // Only the start is given, so the model must end on that same day.
    form.setFormValue('DateRange', new DateRangeModel({ from: new Date(2025, 0, 5) }));
    const { DateRange, Products } = form.toModel();
    expect([Products, DateRange.To?.toDateString()]).toEqual([[accounts[1]], new Date(2025, 0, 5).toDateString()]);
  });

  it('covers one card account and one of its cards', () => {
    const form = new HistoryPrintFormViewModel();
    const cards = ['8', '9'].map((id) => new CardModel({ id }));
    form.initialize(offered, 'Ветер', Cards, cards);
    form.setFormValue('Cards', '9');
    // Two accounts are offered, yet the order for cards takes just the first, and the chosen card
    // travels separately as `CardId`.
    expect([form.ShowMode, form.toModel()]).toEqual([false, expect.objectContaining({ Products: [accounts[0]], CardId: '9' })]);
  });

  it('has all accounts chosen on the phone', () => {
    const form = new HistoryPrintFormMobileViewModel();
    form.initialize(offered, 'Ветер', AccNumbers);
    // Nothing is chosen by hand here, so the list comes from the preset value alone.
    expect(form.toModel().Products).toEqual(accounts);
  });
});
