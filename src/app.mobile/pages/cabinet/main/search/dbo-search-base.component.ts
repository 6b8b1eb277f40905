/*
 * Turns what the user types into the content of the search popup. A change of the form control is
 * copied at once to the `userInput` signal and, after a pause, passes through the layout
 * correction, the request and the choice of pages that can be opened, to end in `_found`. The
 * computed `items` derives the popup's content from `userInput`, `defaultItems`, `isLoadingApi`
 * and `_found`, so a method changes the popup by setting one of these. The default offers and the
 * searches share `searchId`, which has to belong to the items on show, because a choice is
 * reported with it.
 */
import { computed, Directive, ElementRef, OnDestroy, signal, ViewChild } from '@angular/core';
import { FormControl } from '@angular/forms';
import {
  catchError,
  debounceTime,
  EMPTY,
  finalize,
  firstValueFrom,
  map,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';

import { ServerLinkService } from 'corvane/core/application/server-link.service';
import { getDateLanguage } from 'corvane/core/utils/date-names';
import { stopPropagation } from 'corvane/core/utils/dom.utils';
import { PossibleStartsService } from '../../payments/possible-starts.service';
import { DboSearchService } from './dbo-search.service';
import { HeaderSearchPopupType } from './header-search-popup-type';
import { convertEngToRus, isExceptionMatch, removeNonRussianLetters } from './keyboard-layout';
import { SearchItemDto } from './search.dto';

export interface SearchPopupContent {
  type: HeaderSearchPopupType;
  items: SearchItemDto[];
}

/**
 * In milliseconds, counted from the last change of the text.
 */
const typingPause = 300;
const isNumber = /^\s*\d+\s*$/;

const titles: Partial<Record<HeaderSearchPopupType, string>> = {
  [HeaderSearchPopupType.Popular]: 'Популярное',
  [HeaderSearchPopupType.Recent]: 'Вы искали',
  [HeaderSearchPopupType.SearchResult]: 'Результаты поиска',
};

/** Searches for pages of the app; the bank finds and sorts the results. */
@Directive()
export abstract class DboSearchBaseComponent implements OnDestroy {
  /**
   * Checked twice: on the trimmed text as typed, and in `getItems` on the corrected text, which
   * can be shorter.
   */
  readonly minUserLength = 2;
  readonly searchControl = new FormControl('', { nonNullable: true });
  readonly userInput = signal('');
  readonly isActive = signal(false);
  readonly isLoadingApi = signal(false);
  readonly defaultItems = signal<SearchPopupContent | undefined>(undefined);
  searchId?: string;

  /** The results for the typed text. */
  protected readonly _found = signal<SearchPopupContent | undefined>(undefined);
  protected readonly _destroyed = new Subject<void>();

  /**
   * The order of the checks matters: an empty text shows the default offers even while a request
   * runs, and a single letter such as "ж" gives ShortValue whatever was found before.
   */
  readonly items = computed<SearchPopupContent>(() => {
    const text = this.userInput().trim();
    const nothing = { type: HeaderSearchPopupType.None, items: [] };
    if (!text) return this.defaultItems() ?? nothing;
    if (text.length < this.minUserLength) return { type: HeaderSearchPopupType.ShortValue, items: [] };
    return this.isLoadingApi() ? { type: HeaderSearchPopupType.Pending, items: [] } : (this._found() ?? nothing);
  });
  readonly title = computed(() => titles[this.items().type] ?? '');
  readonly isPending = computed(() => this.items().type === HeaderSearchPopupType.Pending);

  @ViewChild('input') protected readonly _input?: ElementRef<HTMLInputElement>;

  constructor(
    protected readonly _service: DboSearchService,
    protected readonly _links: ServerLinkService,
    private readonly _starts: PossibleStartsService,
  ) {
    // The loading flag is set before the pause, so that the popup shows Pending and not the
    // results for the previous text. `switchMap` drops the request for an older text, and errors
    // are caught inside it, as an error that got out would end the search for the rest of the
    // component's life.
    this.searchControl.valueChanges
      .pipe(
        tap((text) => this.userInput.set(text)),
        tap((text) => text.trim().length >= this.minUserLength && this.isLoadingApi.set(true)),
        tap((text) => !text.trim() && this.isActive() && !this.defaultItems() && this.getDefaultItems()),
        debounceTime(typingPause),
        switchMap((text) =>
          this.getItems(this.processUserString(text)).pipe(
            switchMap((found) => this._withPages(found ?? [])),
            // A missing answer doesn't mean that nothing was found.
            catchError(() => of(undefined)),
          ),
        ),
        takeUntil(this._destroyed),
      )
      .subscribe((items) => {
        // `getItems` doesn't touch the flag when it sends no request. Typing "a1" sets it, but the
        // corrected text is "ф", one letter, so it has to be cleared here.
        this.isLoadingApi.set(false);
        const type = items?.length ? HeaderSearchPopupType.SearchResult : HeaderSearchPopupType.NotFound;
        // After an error `items` is undefined and so is `_found`, which the popup shows as None;
        // an empty array gives NotFound.
        this._found.set(items && { type, items });
      });
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
  }

  /**
   * A failed request leaves `defaultItems` undefined, so the next opening or erasing of the text
   * asks again.
   */
  getDefaultItems(): void {
    this._service
      .getItems()
      .pipe(
        take(1),
        catchError(() => EMPTY),
        switchMap(async (answer) => ({ answer, popular: await this._withPages(answer?.popular ?? []) })),
        takeUntil(this._destroyed),
      )
      .subscribe(({ answer, popular }) => {
        // The user has already typed something: with this answer's id the choice would be reported to the wrong search.
        if (this.userInput().trim()) return;
        const recent = answer?.result ?? [];
        this.searchId = answer?.id;
        // Recent queries win over popular pages. They are texts to search for, not pages, so they
        // don't go through `_withPages`.
        this.defaultItems.set(
          recent.length ? { type: HeaderSearchPopupType.Recent, items: recent } : { type: HeaderSearchPopupType.Popular, items: popular },
        );
      });
  }

  getItems(searchStr: string): Observable<SearchItemDto[] | undefined> {
    if (searchStr.length < this.minUserLength) return of(undefined);
    // Set again, as the end of an earlier request may have cleared the flag during the pause.
    this.isLoadingApi.set(true);
    return this._service.getItems(searchStr).pipe(
      map((answer) => {
        if (!answer) return [];
        this.searchId = answer.id;
        // `searchId` now belongs to this search, so the default offers can't stay with it. They
        // are read anew when the text is erased.
        this.defaultItems.set(undefined);
        return answer.result ?? [];
      }),
      finalize(() => this.isLoadingApi.set(false)),
    );
  }

  onItemClick({ dataId, name, url }: SearchItemDto, event?: Event): void {
    stopPropagation(event);
    if (this.items().type === HeaderSearchPopupType.Recent) {
      this.searchControl.setValue(name ?? '');
      this._input?.nativeElement.focus();
      return;
    }
    this._links.follow(url);
    this._service
      .sendPatch(this.searchId, dataId)
      .pipe(takeUntil(this._destroyed))
      .subscribe({ error: () => undefined });
    // Must come before the text is cleared: the search has emptied `defaultItems`, and clearing
    // the text of an active popup would request them again.
    this.isActive.set(false);
    this.clearUserInput();
  }

  clearUserInput(): void {
    this.searchControl.setValue('');
  }

  /** Corrects the last word if the user forgot to switch to the Russian keyboard. Not needed in the English app. */
  onSpacePress(): void {
    const text = this.searchControl.value;
    if (!text?.trim() || !isRussian()) return;
    // Without a blank `lastIndexOf` gives -1, so the word starts at 0. In "старое Ghbdtn" the
    // blank is at 6, the word starts at 7 and becomes "Привет".
    const lastWord = text.lastIndexOf(' ') + 1;
    const word = text.slice(lastWord);
    if (isExceptionMatch(word)) return;
    // Without the event no new search starts, which is why `userInput` has to be set by hand
    // afterwards.
    this.searchControl.setValue(text.slice(0, lastWord) + convertEngToRus(word), { emitEvent: false });
    this.userInput.set(this.searchControl.value);
  }

  processUserString(str?: string | null): string {
    // A card number needs no correction of the keyboard layout.
    if (!isRussian() || isNumber.test(str ?? '')) return (str ?? '').trim();
    // For " yfkjub  2024 " the first word becomes "налоги", while "2024" has no Russian letters
    // and disappears. The pattern's group keeps the blanks between the words as parts of their
    // own.
    const normalize = (part: string) => (isExceptionMatch(part) ? part : removeNonRussianLetters(convertEngToRus(part)));
    return (str ?? '')
      .split(/(\s+)/)
      .map((part) => (part.trim() ? normalize(part) : part))
      .join('')
      .trim();
  }

  /** Leaves out pages that this version of the app doesn't have, or that the company isn't offered. */
  private _withPages(items: SearchItemDto[]): Promise<SearchItemDto[]> {
    return firstValueFrom(this._starts.choose(items, ({ url }) => url ?? ''));
  }
}

function isRussian(): boolean {
  return getDateLanguage() === 'ru';
}
