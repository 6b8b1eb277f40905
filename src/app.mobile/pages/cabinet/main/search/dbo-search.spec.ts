/*
 * Checks the search popup through its rendered component, with the real search service on top of a
 * mocked HTTP layer. `create` builds the component with fake timers and returns helpers that open
 * the popup, type and wait until the pause and the pending promises are over. The tests then
 * compare the popup's state, the rendered items and the requests sent. The last groups call the
 * correction of the keyboard layout directly.
 */
import { TestBed } from '@angular/core/testing';
import { provideNoopAnimations } from '@angular/platform-browser/animations';
import { Platform } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { EMPTY, Observable, of, Subject, throwError } from 'rxjs';

import { GoBackEventBaseService } from 'corvane/core/application/back/go-back-event-base.service';
import { ServerLinkService } from 'corvane/core/application/server-link.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { PossibleStartsService } from '../../payments/possible-starts.service';
import { DboSearchComponent } from './dbo-search.component';
import { HeaderSearchPopupType } from './header-search-popup-type';

/**
 * The mocked `choose` drops addresses that end in "later", so of these two only "Платежи" counts
 * as a page that can be opened.
 */
const places = [
  { name: 'Платежи', url: '/cabinet/payments', dataId: 'p1' },
  { name: 'Кредиты', url: '/cabinet/later', dataId: 'p2' },
];

/**
 * `answer` gets the text of the search, or undefined when the default offers are requested, so a
 * test can answer the two differently.
 */
function create(answer: (text?: string) => Observable<{ Data: unknown }> = () => of({ Data: { id: 's1', result: places } })) {
  // Has to come before the component is created, so that its pause after typing runs on the fake
  // clock.
  vi.useFakeTimers();
  const get = vi.fn((_path: string, { params }: { params: { text?: string } }) => answer(params.text));
  const patch = vi.fn((_path: string, _body: unknown) => of({ Data: {} }));
  const follow = vi.fn();
  const back = { disableGoingBack: vi.fn(), enableGoingBack: vi.fn() };
  // Replaced by the component's own handler when the popup opens and subscribes to the back
  // button.
  let pressBack = () => {};
  TestBed.configureTestingModule({
    providers: [
      provideNoopAnimations(),
      provideTranslateService(),
      { provide: AuthorizedRequestService, useValue: { get, patch } },
      { provide: ServerLinkService, useValue: { follow } },
      { provide: GoBackEventBaseService, useValue: back },
      {
        provide: PossibleStartsService,
        useValue: { choose: (items: typeof places) => of(items.filter(({ url }) => !url.endsWith('later'))) },
      },
      {
        provide: Platform,
        useValue: { backButton: { subscribeWithPriority: (_: number, press: () => void) => ((pressBack = press), EMPTY.subscribe()) } },
      },
    ],
  });
  const fixture = TestBed.createComponent(DboSearchComponent);
  const search = fixture.componentInstance;
  fixture.detectChanges();
  const settle = async () => {
    // Longer than the pause of 300 ms after typing. The async variant also lets promises settle,
    // which the choice of pages needs.
    await vi.advanceTimersByTimeAsync(400);
    fixture.detectChanges();
  };
  const type = async (text: string) => {
    search.searchControl.setValue(text);
    await settle();
  };
  // Reads the page anew at each call, so it has to be called after `settle` has rendered the
  // change.
  const items = () => [...fixture.nativeElement.querySelectorAll('.item')] as HTMLElement[];
  const open = async () => {
    fixture.nativeElement.querySelector('input').dispatchEvent(new Event('focus'));
    await settle();
  };
  // `pressBack` is wrapped because the handler isn't known yet at this point; passing the variable
  // itself would hand out the empty function.
  return { back, fixture, get, items, follow, open, patch, pressBack: () => pressBack(), search, settle, type };
}

describe('DboSearchComponent', () => {
  afterEach(() => vi.useRealTimers());

  it('offers popular places until something is typed, and leaves out those that the app does not have', async () => {
    const { get, items, open } = create(() => of({ Data: { id: 's1', result: [], popular: places } }));
    await open();
    expect(items().map(({ textContent }) => textContent?.trim())).toEqual(['Платежи']);
    expect(get.mock.calls[0][1].params).toEqual({ limit: 25, offset: 0, platform: 'APP' });
  });

  it('searches for what was meant, opens the choice and reports it', async () => {
    const { get, items, follow, open, patch, search, type } = create();
    await open();
    await type('ж');
    // The one request is that for the default offers on opening; a single letter sends none.
    expect([get.mock.calls.length, search.items().type]).toEqual([1, HeaderSearchPopupType.ShortValue]);
    await type('gkfnt;b');
    // The keys g, k, f, n, t, ; and b carry п, л, а, т, е, ж and и, so the semicolon has to be
    // converted as well.
    expect(get.mock.lastCall?.[1].params.text).toBe('платежи');
    items()[0].click();
    expect(follow).toHaveBeenCalledWith('/cabinet/payments');
    expect(patch.mock.calls).toEqual([[expect.stringMatching(/searching\/s1$/), { dataId: 'p1' }]]);
    expect([search.isActive(), search.searchControl.value]).toEqual([false, '']);
  });

  it('offers again what it offered at first when the text is erased', async () => {
    const { items, open, search, type } = create();
    await open();
    await type('платежи');
    expect(search.items().type).toBe(HeaderSearchPopupType.SearchResult);
    await type('');
    // The search has discarded the first offers, so they are requested again. Both places appear
    // this time, as recent queries aren't checked for a page.
    expect([search.items().type, items().length]).toEqual([HeaderSearchPopupType.Recent, 2]);
  });

  it('reports the choice to the search that found it, however late the first offers come', async () => {
    // Holds back the answer for the default offers until the search has been answered.
    const offers = new Subject<{ Data: unknown }>();
    const { items, open, patch, type } = create((text) => (text ? of({ Data: { id: 'found', result: places } }) : offers));
    await open();
    await type('платежи');
    offers.next({ Data: { id: 'offers', popular: places } });
    // The default offers pass through an async step, so without this wait the click would come
    // before they could do any harm.
    await vi.advanceTimersByTimeAsync(0);
    items()[0].click();
    expect(patch.mock.calls[0][0]).toMatch(/searching\/found$/);
  });

  it('puts a recent query into the field without going anywhere', async () => {
    // A recent query has neither an address nor a `dataId`, just the text to search for.
    const { items, follow, open, patch, search } = create(() => of({ Data: { id: 's1', result: [{ name: 'налог' }] } }));
    await open();
    items()[0].click();
    expect([search.searchControl.value, search.isActive()]).toEqual(['налог', true]);
    expect([follow.mock.calls.length, patch.mock.calls.length]).toEqual([0, 0]);
  });

  it('says that nothing was found only when the bank has said so', async () => {
    const { open, search, type } = create((text) => (text === 'сбой' ? throwError(() => 'away') : of({ Data: { id: 's1', result: [] } })));
    await open();
    await type('щука');
    expect(search.items().type).toBe(HeaderSearchPopupType.NotFound);
    await type('сбой');
    // The failure also has to remove the NotFound left by the search before it.
    expect([search.items().type, search.isLoadingApi()]).toEqual([HeaderSearchPopupType.None, false]);
  });

  it('takes the back button as long as it is open', async () => {
    const { back, open, pressBack, search, settle } = create();
    const opened: boolean[] = [];
    // Subscribed after `create`, so the `false` emitted when the closed component is first
    // rendered isn't recorded.
    search.isOpened.subscribe((isOpen) => opened.push(isOpen));
    await open();
    expect(back.disableGoingBack).toHaveBeenCalledTimes(1);
    pressBack();
    await settle();
    expect([search.isActive(), opened]).toEqual([false, [true, false]]);
    // No count is given, as going back is also enabled at the first rendering and before each
    // change of state.
    expect(back.enableGoingBack).toHaveBeenCalled();
  });

  // "swift" is one of the exceptions, and "407" has no Latin letter to convert. A text of blanks
  // is left alone before any word is looked at.
  it.each([
    ['ghbdtn', 'привет'],
    ['старое Ghbdtn', 'старое Привет'],
    ['перевод swift', 'перевод swift'],
    ['счёт 407', 'счёт 407'],
    ['   ', '   '],
    ['', ''],
  ])('at a space turns "%s" into "%s"', (typed, expected) => {
    const { search } = create();
    // Without the event no search is started, so the result comes from `onSpacePress` alone.
    search.searchControl.setValue(typed, { emitEvent: false });
    search.onSpacePress();
    expect(search.searchControl.value).toBe(expected);
  });

  // A number on its own is kept, as it may be a card number, but beside a word it is dropped. "1С"
  // stays because it is an exception as a whole.
  it.each([
    [' yfkjub  2024 ', 'налоги'],
    ['Перевод SWIFT', 'Перевод SWIFT'],
    [' 4455 ', '4455'],
    ['загрузка из 1С', 'загрузка из 1С'],
    ['QR-код', 'QR-код'],
    [undefined, ''],
  ])('sends "%s" as "%s"', (typed, expected) => {
    expect(create().search.processUserString(typed)).toBe(expected);
  });

  it('leaves English as it is in the English app', () => {
    localStorage.setItem('lang', 'en');
    const { search } = create();
    search.searchControl.setValue('password', { emitEvent: false });
    search.onSpacePress();
    expect([search.searchControl.value, search.processUserString(' change password ')]).toEqual(['password', 'change password']);
    // The other tests expect the Russian correction, which applies when no language is stored.
    localStorage.removeItem('lang');
  });
});
