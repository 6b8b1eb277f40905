import { Router } from '@angular/router';
import dayjs from 'dayjs';
import { NEVER, Observable, of, Subject, throwError } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ValueContainer } from 'corvane/core/models/value-container';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { HistoryService } from 'corvane/history/history.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductListVisibilityOptions } from 'corvane/products/core/models/product-list-visibility.options';
import { ProductService } from 'corvane/products/core/product.service';
import { DepositPlatesSmallItemComponent } from 'corvane/products/deposits/components/deposit-plates-small-item.component';
import { ProductContextMenuItemViewModel } from './product-context-menu-item.view-model';
import { ProductContextMenuComponent } from './product-context-menu.component';
import { ProductListItemBaseComponent } from './product-list-item-base.component';
import { ProductListItemViewModel } from './product-list-item.view-model';

const hour = 3_600_000;

describe('ProductListItemViewModel', () => {
  // Shared by the tests of this block. The last one overwrites the allowed actions of its model,
  // so a test added after it must set its own.
  const item = new ProductListItemViewModel(new AccountModel({ number: '111122223333444455' }));

  // The offsets are in hours and are cut to whole days towards zero: 25 / 24 gives 1 and -1 / 24
  // gives 0, so a date that has just passed still counts as today. Only a full day back, -24 / 24
  // = -1, is negative and gives undefined.
  it.each([
    ['today', 0, { amount: 0, caption: 'дней' }],
    ['an hour ago', -1, { amount: 0, caption: 'дней' }],
    ['in 25 hours', 25, { amount: 1, caption: 'день' }],
    ['yesterday', -24, undefined],
  ])('counts the remaining days: %s', (_, hours, days) => {
    // Stops the clock, so that no time passes between the reading of "now" here and the one inside
    // `getRemainedDays`. Real timers return before the checks, so a failed check can't leave the
    // stopped clock to later tests.
    vi.useFakeTimers();
    const left = item.getRemainedDays(new Date(getBankNow().getTime() + hours * hour));
    vi.useRealTimers();
    expect(left).toEqual(days);
    // Matters for "an hour ago": truncating -1 / 24 gives -0, which `getRemainedDays` turns into 0
    // by adding 0.
    if (left) expect(Object.is(left.amount, -0)).toBe(false);
  });

  // The switch to remaining days comes at the period minus one: 10 < 11 still tells the passed
  // months, 11 doesn't. The row with 0 makes sure that a deposit opened this month isn't taken for
  // one without a term.
  it.each([
    [10, 12, 'Прошло 10 из 12 мес.'],
    [0, 12, 'Прошло 0 из 12 мес.'],
    [11, 12, 'Осталось 21 день'],
    [undefined, 12, undefined],
  ])('after %s of %s months says "%s"', (PastMonths, PeriodInMonths, caption) => {
    // The term is assigned directly, so the expected text doesn't depend on today's date.
    const deposit = Object.assign(new ProductListItemViewModel(new AccountModel()), {
      PastMonths,
      PeriodInMonths,
      RemainedDays: { amount: 21, caption: 'день' },
    });
    expect(deposit.getDepositDateCaption()).toBe(caption);
    // In the last month the caption depends on the remaining days alone. Without them there is
    // none, and it doesn't go back to the passed months.
    deposit.RemainedDays = undefined as never;
    if (PastMonths === 11) expect(deposit.getDepositDateCaption()).toBeUndefined();
  });

  it('counts a month from its first day on', () => {
    const day = (months: number) => dayjs(getBankNow()).add(months, 'month').format('YYYY-MM-DD');
    // Begins on the same day of the previous month. Both ends are compared by day, so the hour at
    // which the test runs can't lower the result to 0.
    const deposit = new DepositModel({ depositBeginDate: day(-1), depositEndDate: day(11) });
    expect(new ProductListItemViewModel(deposit).PastMonths).toBe(1);
  });

  it('offers the allowed actions in the order of the menu', () => {
    item.Model.AvaibleActions = ['hide', 'rename'];
    // 'pay' is dropped because the model doesn't allow it. The order comes from the argument, not
    // from `AvaibleActions`, and a repeated action stays repeated.
    const titles = item.getFilteredActions(['rename', 'pay', 'hide', 'rename']).map(({ Title }) => Title);
    expect(titles).toEqual(['Переименовать', 'Скрыть', 'Переименовать']);
    // Each block gets a space after it, also the short last one, hence the space at the end.
    expect(item.getNumberBySpacedBlocks(item)).toBe('1111 2222 3333 4444 55 ');
  });
});

it('a locked menu entry can’t be selected', () => {
  const menu = new ProductContextMenuComponent();
  const chosen: string[] = [];
  menu.select.subscribe((action) => chosen.push(action));
  menu.selectItem(new ProductContextMenuItemViewModel({ action: 'pay', active: false }));
  // Gives no `active` at all and is still emitted, so an entry is locked only when told so.
  menu.selectItem(new ProductContextMenuItemViewModel({ action: 'hide', order: 0 }));
  expect(chosen).toEqual(['hide']);
});

// An alias that merely repeats the deposit's own name gets no extra quotation marks, and an empty
// alias falls back to that name.
it.each([
  ['На новый цех', '«На новый цех»'],
  ['Депозит "Онлайн"', 'Депозит "Онлайн"'],
  ['', 'Депозит "Онлайн"'],
])('a deposit that its user calls "%s" is shown as %s', (alias, shown) => {
  const service = { getVisibilityOptions: () => new ValueContainer(new ProductListVisibilityOptions()) };
  const plate = new DepositPlatesSmallItemComponent({} as never, service as never, {} as never, {} as never, {} as never, {} as never);
  plate.model = new DepositModel({ alias, depositName: 'Депозит "Онлайн"' });
  expect(plate['name']).toBe(shown);
});

describe('ProductListItemBaseComponent', () => {
  // Makes a plate whose actions end as `handle` says; by default they complete at once.
  function create(handle: () => Observable<unknown> = () => of(undefined)) {
    const visibility = new ValueContainer(new ProductListVisibilityOptions());
    const actions = { handleProductAction: vi.fn(handle) };
    const bank = { interFullName: 'BANK JSC', interAddress: 'MOSCOW' };
    const plate = new ProductListItemBaseComponent(
      actions as Partial<ProductActionService> as ProductActionService,
      { getVisibilityOptions: () => visibility } as Partial<ProductService> as ProductService,
      {} as IModalService,
      { getInternationalDetails: () => of(bank) } as Partial<BankService> as BankService,
      {} as HistoryService,
      {} as Router,
    );
    const account = new AccountModel({
      number: 'U',
      currency: 'USD',
      swiftBankingInformation: { corrSwift: 'SWIFT', intermediaryBank: 'BANK 2' },
    });
    // Must come after the stubs are in place: the account has SWIFT requisites, so the setter
    // reads the bank at once. As `of(bank)` emits synchronously, `plate.bank` is already set when
    // `create` returns.
    plate.model = account;
    return { plate, account, actions, visibility };
  }

  it('is loading until its action has ended or failed', () => {
    const running = new Subject<void>();
    const { plate } = create(() => running);
    plate.selectMenu('hide');
    expect(plate.loadingProduct).toBe(true);
    running.complete();
    expect(plate.loadingProduct).toBe(false);

    // Both end during the subscription itself. `loadingProduct` is set to true before it, so
    // `finalize` still has the last word.
    for (const end of [() => throwError(() => new Error()), () => of(undefined)]) {
      const { plate: other } = create(end);
      other.selectMenu('hide');
      expect(other.loadingProduct).toBe(false);
    }
    // An action that never ends by itself is stopped by `unsubscriber$` on destroy, which also
    // runs `finalize`.
    const left = create(() => NEVER).plate;
    left.selectMenu('hide');
    left.ngOnDestroy();
    expect(left.loadingProduct).toBe(false);
  });

  it('ignores other actions while the name is edited, and all actions while accounts are being closed', () => {
    const { plate, actions } = create();
    plate.selectMenu('rename');
    plate.selectMenu('hide');
    expect([plate.EditMode, actions.handleProductAction.mock.calls.length]).toEqual([true, 0]);
    plate.ClosedAccMode = true;
    // Would switch `EditMode` back to false if `ClosedAccMode` weren't checked before the rename
    // branch.
    plate.selectMenu('rename');
    expect(plate.EditMode).toBe(true);
  });

  it('passes the requisites for payments from abroad', () => {
    const { plate, account, actions } = create();
    plate.selectMenu('copySwiftRequisites');
    // A plain array is expected, not an observable, because the bank is already known. The account
    // names no SWIFT code for the intermediary bank, so the last line ends after its label.
    expect(actions.handleProductAction).toHaveBeenCalledWith(account, 'copySwiftRequisites', [
      'Расчетный счет: U',
      'Валюта счета: USD',
      'Код SWIFT: SWIFT',
      'Банк: BANK JSC',
      'Юридический адрес Банка: MOSCOW',
      'Основной Банк-корреспондент: BANK 2',
      'Код SWIFT банка корреспондента: ',
    ]);
  });

  it('is updated when the visibility settings change', () => {
    const { plate, account, visibility } = create();
    // The title is copied when the view model is made, so this change shows only after the plate
    // has built a new one from the same product.
    account.Alias = 'Основной';
    visibility.update(visibility.Value!, true);
    expect(plate.model?.Title).toBe('Основной');
  });

  it('finds the active claims to close an account', () => {
    const { plate } = create();
    // 'rejected' is an ended status, which leaves one claim for account 1. Account 2 has none and
    // gets an empty array; undefined would mean that no claims have been loaded.
    plate.closeModel.closureDocuments = ['rejected', 'new'].map((Status) => ({ AccId: '1', Status: { Status } }));
    expect(['1', '2'].map((id) => plate.checkIfRequestExists(id)?.length)).toEqual([1, 0]);
  });
});
