/*
 * Checks the rules for a card's operations, waiting claims and limits by feeding bank-shaped data
 * through the models and comparing what comes out. Operations are classified and grouped by day,
 * and claims are matched against the actions they should hide. The limit tests follow the longest
 * path: DTOs become a limit view model, the form takes that over, and the form's values end up in
 * a claim. Small factory functions build the input, so each test names only the values it depends
 * on.
 */
import { isAbout } from 'corvane/document/awaited-claims.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { CardChangeDto } from './claims/card-claim.dto';
import { DocumentCardLimitChangeModel } from './claims/document-card-limit-change.model';
import { DocumentCorporateCardChangeModel } from './claims/document-corporate-card-change.model';
import { CardLimitChangeViewModel } from './limits/card-limit-change.view-model';
import { CardLimitDto, CardLimitViewModel, noLimit } from './limits/card-limit.view-model';
import { CardHistoryViewModel } from './operations/card-history.view-model';
import { CardOperationDto } from './operations/card-operation.dto';
import { CardTransactionItemModel } from './operations/card-transaction-item.model';
import { getTransactionKind } from './operations/card-transaction-kinds';

describe('the operations of a card', () => {
  const operation: CardOperationDto = { docRef: '1', direction: 'D', dtime: '', status: 'EXECUTED' };
  // Returns the row names of the details table, not their values. The note is spread last, so it
  // wins over one in `more`, and calling without it leaves the note undefined.
  const list = (note?: string, more: Partial<CardOperationDto> = {}) => {
    const all = { ...operation, ...more, note };
    return getTransactionKind(all)
      .table(all)
      .map(({ name }) => name);
  };

  it('are described by their kind, or without a note by the category of the shop', () => {
    // The note decides the kind first. The text "empty" counts as no note, so the shop's category
    // is used next, and with neither of them the type stays undefined.
    expect(getTransactionKind({ note: 'комиссия за снятие наличных' }).type).toBe('comission');
    expect(getTransactionKind({ note: 'empty', mccCategory: 'Рестораны' }).type).toBe('purchase');
    expect(getTransactionKind({ note: 'empty' }).type).toBeUndefined();
    expect(list('Покупка', { direction: 'C', transAmount: 90, transCur: '840' })).toEqual([
      'Торговая точка',
      'Тип операции',
      'Карта',
      'Сумма в валюте',
    ]);
    // The rows depend on the kind and on which fields are filled: the commission and the RRN
    // appear here because `comiss` and `rrn` are given.
    expect(list('Пополнение наличными', { comiss: 10, rrn: '5' })).toEqual(['Счет', 'Комиссия', 'Карта', 'RRN']);
  });

  it('are grouped by day, with names for today and yesterday', () => {
    // The clock is fixed at noon on 1 January, so that yesterday falls in the previous year.
    // Today's heading then has no year, while the one for yesterday has 2025.
    vi.useFakeTimers({ now: new Date('2026-01-01T12:00:00') });
    // These times lie on the edges of days: the last and the first second of 31 December share one
    // group, and one second before midnight on the 30th starts another.
    const days = ['2026-01-01T00:00:00', '2025-12-31T23:59:59', '2025-12-31T00:00:00', '2025-12-30T23:59:59'];
    const items = CardTransactionItemModel.prepareData(days.map((dtime) => ({ ...operation, dtime })));
    expect(new CardHistoryViewModel(items).Groups.map(({ Key, Operations }) => [Key, Operations.length])).toEqual([
      ['Сегодня, 1 января', 1],
      ['Вчера, 31 декабря 2025', 2],
      ['30 декабря 2025', 1],
    ]);
    // Without this, later tests would go on with the frozen clock.
    vi.useRealTimers();
  });
});

describe('a claim about a card that waits', () => {
  const { card_block_request, card_close_request, card_expense_limit } = DocumentTypes;
  // Builds a claim the way an answer of the bank does, through `fromDto`. Account id 7 is the card
  // that the test below asks about.
  const claim = (type: DocumentTypes, dto: CardChangeDto = {}) => {
    const document = new DocumentCorporateCardChangeModel(type);
    document.fromDto({ docType: type, accId: '7', ...dto });
    return document;
  };

  // Each row holds a title, the waiting claim and the actions it must hide. A block and an
  // unblocking share one document type, so `blockAction` has to tell them apart: "1" hides the
  // unblocking, "0" the block.
  it.each([
    ['an unblocking', claim(card_block_request, { blockAction: '1' }), ['unblock_card']],
    ['a block', claim(card_block_request, { blockAction: '0' }), ['block_card']],
    ['the usual limits', claim(card_expense_limit, { limitAction: '2' }), ['restore_limits_card']],
    ['its end', claim(card_close_request), ['close_card']],
  ])('for %s prevents only the same action', (_, waiting, hidden) => {
    const actions = ['block_card', 'unblock_card', 'set_limits_card', 'restore_limits_card', 'close_card'];
    // The filter keeps the actions that the claim is about. For the usual limits `set_limits_card`
    // must not be among them, although it too concerns limits.
    expect(actions.filter((act) => isAbout(waiting, { of: '7', act }))).toEqual(hidden);
  });
});

describe('the limits of a card', () => {
  const card = new CardModel({ id: 7, cardNumber: '220400******4455', currency: 'RUB' });
  // A quarter of the maximum is allowed by default: for 200 000 that is 50 000, which the first
  // test expects as a `usedPercent` of 25. Fields in `more` replace the defaults.
  const limit = (period: string, max: number, more: Partial<CardLimitDto> = {}): CardLimitDto => ({
    filter: 'AllCashUsagesCard',
    period,
    max,
    allowed: max / 4,
    stdAmount: 100_000,
    ...more,
  });
  // Picks the cash limit out of the prepared kinds. The `!` holds because the DTOs made above
  // carry this filter.
  const readCash = (...limits: CardLimitDto[]) =>
    CardLimitViewModel.prepareData({ limits }, card, false).find(({ Key }) => Key === 'AllCashUsagesCard')!;

  // A period that the bank leaves out stays undefined and isn't taken for unlimited; `Unlimit` is
  // expected when both periods hold `noLimit`. A temporary limit with the period ANY counts as the
  // day limit.
  it('apply to the periods that the bank names', () => {
    expect(readCash(limit('CASH_MONTH', 200_000))).toMatchObject({ DayLimit: undefined, MonthLimit: { usedPercent: 25, isTemp: false } });
    expect(readCash(limit('CASH_DAY', noLimit), limit('CASH_MONTH', noLimit)).Unlimit).toBe(true);
    expect(readCash(limit('ANY', 5000, { name: 'TEMP_LIMIT_VIRT_CARD' })).DayLimit).toMatchObject({ max: 5000, isTemp: true });
  });

  // Starts from 50 000 a day and 200 000 a month. An untouched form is invalid, as there is
  // nothing to send; 300 000 a day exceeds the month, and 80 000 fits.
  it('are changed for one period while the other stays, and the day limit can’t exceed the month limit', () => {
    const form = new CardLimitChangeViewModel();
    form.setLimit(card, readCash(limit('CASH_DAY', 50_000), limit('CASH_MONTH', 200_000)));
    expect(form.IsValid).toBe(false);
    form.setFormValue('DayLimit', 300_000);
    expect(form).toMatchObject({ IsValid: false, ErrorMessage: 'Лимит на день не может быть больше лимита на месяц' });
    form.setFormValue('DayLimit', 80_000);
    expect(form.IsValid).toBe(true);
    const claim = new DocumentCardLimitChangeModel();
    form.updateModel(claim);
    // The changed period goes into a `MaxAmount` field and the untouched one into a `NoChange`
    // field, so the claim states both limits but asks for one change.
    expect(claim).toMatchObject({ CardId: '7', LimitType: 1, MaxAmountDay: 80_000, NoChangeMonth: 200_000 });
    // With `??` the result is undefined only if neither field has a value, so one check covers
    // both.
    expect(claim.MaxAmountMonth ?? claim.NoChangeDay).toBeUndefined();
  });

  // Both periods start without a limit and count as free. Entering the day limit must leave the
  // month free, and the claim then carries `noLimit` as the unchanged month.
  it('can be set for one period only when there are none', () => {
    const form = new CardLimitChangeViewModel();
    form.setLimit(card, readCash(limit('CASH_DAY', noLimit), limit('CASH_MONTH', noLimit)));
    const { DayLimit, MonthLimit } = form.ControlsMap;
    expect([form.IsValid, form.isFree(DayLimit)]).toEqual([false, true]);
    form.enterLimit(DayLimit);
    // The field proposes the bank's usual limit, which is valid without a change.
    expect(form.toModel()).toMatchObject({ MaxAmountDay: 100_000 });
    form.setFormValue('DayLimit', 150_000);
    expect([form.IsValid, form.isFree(DayLimit), form.isFree(MonthLimit)]).toEqual([true, false, true]);
    const claim = form.toModel();
    expect(claim).toMatchObject({ MaxAmountDay: 150_000, NoChangeMonth: noLimit });
    expect(claim.MaxAmountMonth).toBeUndefined();
  });

  // A finished claim counts as having changed both periods unless a flag says otherwise, and the
  // flag arrives as the text "false". A declined claim has changed neither.
  it.each([
    [{ status: 'end' }, [true, true]],
    [{ status: 'end', isLimitChangedMonth: 'false' }, [true, false]],
    [{ status: 'decline' }, [false, false]],
  ])('are changed by the claim %j: %s', (answer, expected) => {
    const claim = new DocumentCardLimitChangeModel();
    claim.fromDto(answer);
    expect([claim.IsLimitChangedDay, claim.IsLimitChangedMonth]).toEqual(expected);
  });
});
