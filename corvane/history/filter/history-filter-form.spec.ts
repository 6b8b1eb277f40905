/*
 * Checks when the filter form emits and how the account list takes updates. The first test runs
 * one scenario without and with a submit button, under fake timers. The second uses the account
 * part alone.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { FilterProducts } from './filter-products';
import { HistoryFilterFormViewModel } from './history-filter-form.view-model';

describe('the filter of a history', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('applies changes at once, or with a button when there is one', () => {
    const change = (hasButton: boolean) => {
      const form = new HistoryFilterFormViewModel();
      form.IsButtonFilterSubmit = hasButton;
      form.initialize();
      const heard: string[] = [];
      form.OnChangeFilter.subscribe(({ Search }) => heard.push(`search ${Search}`));
      form.OnChangeDates.subscribe(() => heard.push('period'));
      const submit = () => {
        // 1000 ms is past the typing pause of 500 ms, so without a button the search has been
        // emitted before the submit.
        vi.advanceTimersByTime(1000);
        form.ButtonFilterSubmit.next();
        // Empties the record while returning it, so that each step shows just its own events.
        return heard.splice(0);
      };
      form.setFormValue('Search', 'Ромашка');
      const first = submit();
      form.setFormValue('DateRange', new DateRangeModel({ from: '2026-01-01', to: '2026-01-05' }));
      vi.advanceTimersByTime(1000);
      return [first, heard.splice(0), submit()];
    };
    expect(change(false)).toEqual([['search Ромашка'], ['period'], []]);
    // The new period stays silent until the submit, which then makes both streams emit in the
    // order of subscription.
    expect(change(true)).toEqual([['search Ромашка'], [], ['search Ромашка', 'period']]);
  });

  it('offers an account that was opened meanwhile, and keeps the user’s choice', () => {
    const products = new FilterProducts();
    const accounts = ['1', '2', '3'].map((id) => new AccountModel({ id, number: `407-${id}` }));
    const chosen = () => products.chosen.map(({ Id }) => Id);
    products.set(accounts.slice(0, 1));
    products.update(accounts.slice(0, 2));
    // All accounts were chosen before the update, so the new one joins the choice.
    expect(chosen()).toEqual(['1', '2']);
    products.many.setValue(products.many.ListItems.slice(1));
    products.update(accounts);
    expect([chosen(), products.all.length]).toEqual([['2'], 3]);
  });
});
