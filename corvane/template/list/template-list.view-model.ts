/*
 * Keeps one list in three stages: everything received, the templates of the chosen kind, and those
 * on show. setList and filterByType rebuild the second stage from the first, and filering builds
 * the third from the second by sorting, filtering and cutting to a page. initFilter connects the
 * form, whose changes then run filering again. Sliding and expanding replace the shown list
 * directly, without going through the filter.
 */
import { Subject } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { isCardTransfer } from 'corvane/document/kinds/document-kind';
import { TemplateModel } from '../template.model';
import { TemplateListFilterFormViewModel, TemplateListFilterModel } from './template-list-filter-form.view-model';

/** "regular" templates are paid by a schedule, "temp" ones by hand. */
export type TemplateListType = 'all' | 'regular' | 'temp';

/** One list of templates as a screen shows it: of one kind, sorted, searched, and cut to a page. */
export class TemplateListViewModel {
  readonly Filter = new TemplateListFilterFormViewModel();
  /** Fires after each filtering. */
  readonly OnCompleteFiltering = new Subject<void>();

  TemplateListOriginal: TemplateModel[] = [];
  /** The templates of the chosen kind. */
  TemplateListFiltered: TemplateModel[] = [];
  /** The templates on show. */
  TemplateList: TemplateModel[] = [];

  ShowSearchControl = false;
  ShowAllBtnText = 'Показать все';
  /** Set when the search has found nothing. */
  SearchError = '';

  activeSlide = 0;
  IsToRight = false;
  IsToLeft = false;

  private _isFullShow = false;
  /**
   * Typed as unknown[] so that includes accepts a DocType of whatever type the template declares.
   */
  private readonly _currTypes: unknown[] = [DocumentTypes.doc_platpor_curr];

  constructor(
    list: TemplateModel[] = [],
    /** How many templates a page holds; `null` for all. */
    readonly CountShow: number | null = null,
    public Type: TemplateListType = 'all',
  ) {
    this.setList(list);
  }

  /**
   * Seven templates in pages of three give 3 slides. With a page size and an empty list the result
   * is 0, so slideTo refuses every step.
   */
  get slideNum(): number {
    return this.CountShow ? Math.ceil(this.TemplateListFiltered.length / this.CountShow) : 1;
  }

  /** Takes a list that has been read again; kind and search stay. */
  setList(list: TemplateModel[]): void {
    // A copy, as sorting in place would change the caller's list.
    this.TemplateListOriginal = [...list];
    // This has to precede filering, which starts from TemplateListFiltered and would otherwise
    // show the previous list.
    this.TemplateListFiltered = this._getOfType(this.Type);
    this.filering(this.Filter.toModel());
  }

  /**
   * TemplateList stays as it was, so a call of initFilter or filering has to follow before the new
   * kind is on show.
   */
  filterByType(type: TemplateListType): void {
    this.Type = type;
    this.TemplateListFiltered = this._getOfType(type);
    if (!this.CountShow) return;
    this.TemplateListFiltered = this.TemplateListFiltered.slice(0, this.CountShow);
    this._isFullShow = false;
  }

  /** The expanded list holds every template, of all kinds. */
  toggleList(): void {
    if (!this.CountShow || !this.TemplateList.length) return;
    this._isFullShow = !this._isFullShow;
    this.ShowSearchControl = this._isFullShow;
    this.ShowAllBtnText = this._isFullShow ? 'Скрыть' : 'Показать все';
    const cut = (list: TemplateModel[]) => (this._isFullShow ? this.TemplateListOriginal : list.slice(0, this.CountShow!));
    this.TemplateListFiltered = cut(this.TemplateListFiltered);
    this.TemplateList = cut(this.TemplateList);
  }

  /**
   * Call it once for each model, as every call adds another subscription to the form.
   */
  initFilter(): void {
    this.filering();
    this.Filter.OnChange().subscribe(() => this.filering(this.Filter.toModel()));
  }

  /**
   * Without a filter the templates are sorted from A to Z and none is searched out; a filter
   * without Sort keeps the order of TemplateListFiltered. The page is cut last, so sorting and
   * search start from all of TemplateListFiltered.
   */
  filering(filter?: TemplateListFilterModel): void {
    this.TemplateList = [...this.TemplateListFiltered];
    if (!filter || filter.Sort === '>') this.sortAlphabetUp();
    else if (filter.Sort === '<') this.sortAlphabetDown();
    if (filter) this._applyFilter(filter);
    if (this.CountShow && !this._isFullShow) this.TemplateList = this.TemplateList.slice(0, this.CountShow);
    this.OnCompleteFiltering.next();
  }

  sortAlphabetUp(): void {
    this._sort(1);
  }

  sortAlphabetDown(): void {
    this._sort(-1);
  }

  slideTo(step: number): void {
    const target = this.activeSlide + step;
    if (target >= 0 && target < this.slideNum) this.toggleSlide(target);
  }

  toggleSlide(index: number): void {
    const count = this.CountShow ?? Infinity;
    this.activeSlide = index;
    this.IsToRight = this.TemplateListFiltered.length > count * (index + 1);
    this.IsToLeft = index > 0;
    // Without a page size count is Infinity, and Infinity * 0 would be NaN; "index &&" gives a
    // plain 0 for the first slide instead.
    this.TemplateList = this.TemplateListFiltered.slice(index && count * index, count * (index + 1));
  }

  private _getOfType(type: TemplateListType): TemplateModel[] {
    // This is the original array itself, not a copy, so sorting the original reorders
    // TemplateListFiltered too.
    if (type === 'all') return this.TemplateListOriginal;
    return this.TemplateListOriginal.filter(({ IsPlanned }) => IsPlanned === (type === 'regular'));
  }

  /**
   * The order of the steps matters: the count cuts first, so with a CountInBlock of 5 a match in
   * sixth place is not found.
   */
  private _applyFilter({ ContragentType, CountInBlock, Search }: TemplateListFilterModel): void {
    if (CountInBlock) this.TemplateList = this.TemplateList.slice(0, CountInBlock);
    if (ContragentType) this.TemplateList = this.TemplateList.filter((template) => this._isOfKind(template, ContragentType));
    if (!Search) return;
    const wanted = Search.toUpperCase();
    this.TemplateList = this.TemplateList.filter(({ Info }) => Info.toUpperCase().includes(wanted));
    this.SearchError = this.TemplateList.length ? '' : 'Шаблоны не найдены';
  }

  /**
   * B2C and BEN are recognised by the type of the document; the other kinds are compared with
   * CorrType.
   */
  private _isOfKind({ CorrType, DocType }: TemplateModel, kind: ContragentTypes): boolean {
    if (kind === ContragentTypes.B2C) return isCardTransfer(DocType);
    return kind === ContragentTypes.BEN ? this._currTypes.includes(DocType) : CorrType === kind;
  }

  private _sort(direction: 1 | -1): void {
    const nameOf = ({ Info }: TemplateModel) => Info.trim().toLowerCase();
    const compare = (one: TemplateModel, other: TemplateModel) => {
      const [first, second] = [nameOf(one), nameOf(other)];
      // With direction 1, "а" against "б" gives -1 and comes first; with -1 the sign flips. Equal
      // names keep their order, as the sort is stable.
      return first === second ? 0 : first < second ? -direction : direction;
    };
    this.TemplateList.sort(compare);
    // The original is sorted as well, because toggleList takes the expanded list straight from it.
    this.TemplateListOriginal.sort(compare);
  }
}
