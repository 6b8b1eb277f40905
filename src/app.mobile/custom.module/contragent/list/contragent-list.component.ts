/*
 * Keeps a paged list of counterparties in step with a search text and a type filter. Either of
 * them leads to getFilter(), whose expression reopens the list from its first page, while the load
 * button asks for further pages with the same list object. The list holds the items and the
 * loading state, and the getters here only read them. Leaving the page stops the listening and
 * empties the list.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, map, merge, Subscription } from 'rxjs';

import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { ContragentListViewModel } from 'corvane/contragent/list/contragent-list.view-model';
import { PagedList } from 'corvane/core/lists/paged-list';
import { cleanCompanyName, removeInnCaption } from 'corvane/core/utils/company-name.utils';
import { containing, filterCondition, filterNames, joinConditions } from 'corvane/core/utils/filter-expression';
import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { contragentActions } from '../app-contragent-action.service';
import { ContragentListItemComponent } from './contragent-list-item.component';

/**
 * In milliseconds: the search waits for a pause in typing, so that not every letter sends a
 * request.
 */
const typingTime = 300;

/** The company's counterparties, page by page. */
@Component({
  selector: 'contragent-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    ContragentListItemComponent,
    CustomButtonComponent,
    CustomChipComponent,
    ListEndComponent,
    LoadStateComponent,
    RouterLink,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  providers: [contragentActions],
  templateUrl: './contragent-list.component.html',
  styleUrl: './contragent-list.component.scss',
})
export class ContragentListComponent implements OnInit, OnDestroy {
  protected readonly view = new ContragentListViewModel();
  protected readonly addresses = pageAddresses;
  /**
   * The second type parameter is the filter expression that open() gets and load() receives as its
   * first argument. Page numbers start at 0, so with 20 rows a page and a total of 45, page 0
   * gives 20 < 45 and there is more, while page 2 gives 60 < 45 and ends the list. An answer
   * without a total counts as 0 and ends it too.
   */
  protected readonly list = new PagedList<ContragentModel, string>({
    idOf: ({ Id }) => Id,
    load: (additional, page) =>
      this._contragents
        .getContragentsPageableWithStatements({
          docModule: DocumentModules.ibankfl,
          docType: DocumentTypes.client_corr,
          filter: { additional },
          page,
          sorting: [{ field: 'fullname', direction: 'asc' }],
        })
        .pipe(
          map(({ documents = [], page: answered }) => ({
            items: documents,
            hasMore: (page.number + 1) * page.size < Number(answered?.total ?? 0),
          })),
        ),
  });

  private _changes?: Subscription;

  constructor(private readonly _contragents: ContragentService) {}

  get Contragents(): ContragentModel[] {
    return this.list.Items;
  }

  /** Only for the first page: while further ones load, the list stays visible. */
  get Loading(): boolean {
    return this.list.Loading && !this.list.Items.length;
  }

  get showLoadButton(): boolean {
    return this.list.HasMore;
  }

  /**
   * Builds the filter from the current fields, not from the last request, so it may already be
   * true while a typed text still waits for its search.
   */
  protected get isFiltered(): boolean {
    return !!this.getFilter();
  }

  ngOnInit(): void {
    // The first page does not wait for any event from the search or the filter.
    this.loadContragents(true);
    const { searchModel, FilterModel } = this.view;
    // Only the typed text is delayed. A chosen type is a single deliberate step, so it reloads at
    // once.
    const questions = merge(searchModel.OnChangeSearch.pipe(debounceTime(typingTime)), FilterModel.valueChanges('ContragentType'));
    this._changes = questions.subscribe(() => this.loadContragents(true));
  }

  ngOnDestroy(): void {
    // Unsubscribing also drops a search that still waits for its 300 ms. It comes before the
    // clearing, so that no late search can fill the list again.
    this._changes?.unsubscribe();
    this.list.clear();
  }

  /** Loads the first page for the current search, or the next page. */
  loadContragents(reset: boolean): void {
    // Only a reset hands over a filter. A further page has to continue the same selection, or its
    // rows would not follow those already shown.
    if (reset) this.list.open(this.getFilter());
    else this.list.loadMore();
  }

  /**
   * Starts no load itself: a reload comes only through the two streams that ngOnInit listens to.
   */
  protected resetSearch(): void {
    this.view.FilterModel.resetValue();
    this.view.searchModel.fromModel('');
  }

  private getFilter(): string {
    // The bank stores the legal form in full and uses other quotes, so the text is cleaned before the search.
    const typed = this.view.searchModel.getValue();
    // This pattern serves the kpp condition and also tells whether anything was typed at all.
    const text = containing(cleanCompanyName(typed));
    // The INN gets its own clean-up, since users may type or paste it together with its caption.
    const inn = containing(normalizeQuery(removeInnCaption(typed)));
    const { ContragentType } = this.view.FilterModel.toModel();
    // One field takes a name, an INN or a KPP, so a match in any of the three is enough.
    const byText = joinConditions(
      [filterNames('fullname', typed), filterCondition`inn like ${inn}`, filterCondition`kpp like ${text}`],
      'or',
    );
    // The brackets hold the three alternatives together, so that the chosen type limits all of
    // them and not just the last. When cleaning leaves no text, the pattern equals containing('')
    // and false is passed in place of the text condition; without a type, its empty value is
    // passed likewise.
    return joinConditions([text !== containing('') && `(${byText})`, ContragentType && filterCondition`corrType = ${ContragentType}`]);
  }
}
