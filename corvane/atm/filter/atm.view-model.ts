/*
 * Keeps the state of every filter and derives `AtmItems` from it. A change goes through one of the
 * `change…` methods, which store the choice and call `internalFilter`; that starts again from all
 * places of the active types, narrows them step by step, sorts them by distance and then emits
 * `FilterApplied`. Types have to exist first, then the service switches made by `setFilter`, and
 * then the subscription to them in `changeFilter`.
 */
import { merge, Subject, Subscription } from 'rxjs';

import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import { onlyUnique } from 'corvane/core/utils/array.utils';
import { workNow } from 'corvane/core/utils/work-hours.utils';
import { AtmModel } from '../atm.model';
import { OfficeTypes } from '../office-types';
import { AtmModuleOptions } from '../options/atm-module.options';
import { AtmFilterViewModel } from './atm-filter.view-model';
import { AtmItemViewModel } from './atm-item.view-model';
import { AtmTypeViewModel } from './atm-type.view-model';
import { calculateDistance, Coords } from './distance';
import { MapCitiesFilterFormViewModel } from './map-cities-filter-form.view-model';

export interface WorkTimeOption {
  Text: string;
  Enable: boolean;
}

export interface CurrencyOption {
  BaseCode: string;
  Enable: boolean;
}

/** The position from which distances are measured. */
export interface ReferencePosition extends Coords {
  Zoom?: number;
  /** True for the user's own position. */
  IsUser?: boolean;
}

const allDay = 'Круглосуточно';
const anyTime = 'Режим работы';

/**
 * The directory on the offices page. Each change of a filter filters the loaded list anew, and `FilterApplied` tells the
 * map.
 */
export class AtmViewModel {
  readonly Filter = new SearchFormViewModel('Адрес или название', true);
  readonly CitiesFilter = new MapCitiesFilterFormViewModel();
  AtmItems: AtmItemViewModel[] = [];
  Types: AtmTypeViewModel[] = [];
  Filters: AtmFilterViewModel[] = [];
  /** The number of chosen services. */
  CountFilter = 0;
  readonly WorkTime: WorkTimeOption[] = [{ Text: allDay, Enable: false }];
  EnableWorkTime = anyTime;
  readonly CurrencyType: CurrencyOption[] = ['EUR', 'USD', 'RUR'].map((BaseCode) => ({ BaseCode, Enable: false }));
  SearchKey?: string;
  City?: string;
  /**
   * Turns true with the first run of `internalFilter`, which tells an empty result from a list
   * that hasn't been filtered yet.
   */
  Initialized?: boolean;
  readonly FilterApplied = new Subject<void>();
  Position?: ReferencePosition;

  private _serviceChoice?: Subscription;

  /** Titles of the chosen services. */
  get EnabledFilters(): string[] {
    return this.Filters.filter(({ Enabled }) => Enabled).map(({ Title }) => Title);
  }

  /** At the start only the first type that has places is shown, unless several may be shown together. */
  createAtmTypes(atms: AtmModel[], cityId?: string): void {
    const { Branches, Atms, Terminals, MultipleTypes } = OfficeTypes;
    const groups: [codes: string[], title: string][] = [
      [Branches, 'Офисы'],
      [Atms, 'Банкоматы'],
      [Terminals, 'Терминалы'],
    ];
    // Stays true until a type with places is found, or for all groups if several types may be
    // shown. With ATMs and terminals but no offices, single mode activates only the ATMs.
    let mayBeActive = true;
    this.Types = groups.flatMap(([codes, title], index) => {
      // A kind without codes gets no entry, but the ids come from the position in `groups`, so
      // ATMs keep the id "1" even then.
      if (!codes.length) return [];
      const places = atms.filter(({ Typecode }) => !!Typecode && codes.includes(Typecode));
      // The city only decides whether the type counts as found; its items still come from all
      // cities.
      const isFound = cityId === undefined ? places.length > 0 : places.some(({ CitiId }) => CitiId === cityId);
      const type = new AtmTypeViewModel(AtmItemViewModel.prepareData(places), String(index), title, mayBeActive && isFound);
      mayBeActive &&= MultipleTypes || !isFound;
      return type;
    });
  }

  changeType(type: AtmTypeViewModel): void {
    const active = this.Types.filter(({ IsActive }) => IsActive);
    // The last active type can't be switched off, so at least one stays active once one is.
    if (active.length === 1 && active[0] === type) return;
    if (AtmModuleOptions.Instance.AtmOptions.MultipleTypes) type.IsActive = !type.IsActive;
    else this.Types.forEach((one) => (one.IsActive = one === type));

    // The order matters: the switches are replaced first, then subscribed to, and the list is
    // filtered last with the new, unset switches.
    this.setFilter(this._activeItems);
    this.changeFilter();
    this.internalFilter();
  }

  changeWorkTime({ Text }: WorkTimeOption): void {
    // Choosing the enabled option again switches it off, and any other option goes off too.
    for (const option of this.WorkTime) option.Enable = option.Text === Text && !option.Enable;
    this.EnableWorkTime = this.WorkTime.find(({ Enable }) => Enable)?.Text ?? anyTime;
    this.applySearchFilter();
  }

  changeCurrency(currency: CurrencyOption): void {
    // Changes the passed object itself, so it has to be an element of `CurrencyType`, which
    // `internalFilter` reads.
    currency.Enable = !currency.Enable;
    this.internalFilter();
  }

  /** Without a city, all cities are shown. */
  changeCity(city?: string): void {
    this.City = city;
    // Empties the field without notifying listeners, as the list is filtered just below.
    if (!city) this.CitiesFilter.setFormValue('SelectCity', '', false, false);
    this.internalFilter();
  }

  /** Subscribes to the current switches of the services. */
  changeFilter(): void {
    // Drops the switches that `setFilter` has replaced. The subscription also keeps `Enabled` up
    // to date, because `OnChangeSelected` sets it before `internalFilter` reads it.
    this._serviceChoice?.unsubscribe();
    this._serviceChoice = merge(...this.Filters.map(({ OnChangeSelected }) => OnChangeSelected)).subscribe(() => this.internalFilter());
  }

  /** Makes a switch for each service that these offices offer. */
  setFilter(offices: AtmItemViewModel[]): void {
    // Copied first, since `reverse` would turn the caller's array round.
    const services = [...offices].reverse().flatMap(({ Services }) => Services ?? []);
    this.Filters = services.filter(onlyUnique).map((service) => new AtmFilterViewModel(service));
    // All active types share one array of switches; hidden types get none.
    for (const type of this.Types) type.Filters = type.IsActive ? this.Filters : [];
    this.CountFilter = 0;
  }

  /** Switches on these services and no others. */
  selectFilters(titles: string[]): void {
    for (const filter of this.Filters) filter.select(titles.includes(filter.Title));
    this.internalFilter();
  }

  applySearchFilter(): void {
    // Also called by `changeWorkTime`, so text still waiting for the typing pause takes effect at
    // once.
    this.SearchKey = this.Filter.getValue()?.trim();
    this.internalFilter();
  }

  /** Only resets the services: the other filters are visible above the list, where the user can clear them. */
  resetFilter(): void {
    this.selectFilters([]);
  }

  /** Doesn't filter: the map calls this while it answers `FilterApplied`. */
  setCoords(position: ReferencePosition): void {
    this.Position = position;
  }

  internalFilter(): void {
    const workTimes = this.WorkTime.filter(({ Enable }) => Enable);
    this.filterAll(this.SearchKey, workTimes.length === 1 ? workTimes[0].Text : '', this.CurrencyType);
    if (this.City) this.AtmItems = this.AtmItems.filter(({ Atm }) => Atm?.City === this.City);
    // Only active types have switches, so this holds as soon as there is any switch. An office
    // must then satisfy every chosen service.
    if (this.Types.find(({ Filters }) => Filters.length)?.IsActive) {
      const filters = this.Filters.filter(({ Enabled }) => Enabled);
      this.AtmItems = this.AtmItems.filter((item) => filters.every(({ Predicate }) => Predicate(item)));
    }
    this.CountFilter = this.EnabledFilters.length;
    this.filterCoords();
    this.Initialized = true;
    // Subscribers run before this call returns, so the list has to be final here. One that called
    // `internalFilter` would come straight back to this line.
    this.FilterApplied.next();
  }

  filterAll(keyword: string | undefined, workTime: string, currencies: CurrencyOption[]): void {
    // Starting from the full lists brings back offices when a filter is cleared.
    this.AtmItems = this._activeItems;
    this.filterByCurrencies(currencies);
    this.filterByWorktime(workTime);
    this.filterByKeyword(keyword);
  }

  /** An office that doesn't list its currencies stays in the list. */
  filterByCurrencies(currencies: CurrencyOption[]): void {
    const codes = currencies.filter(({ Enable }) => Enable).map(({ BaseCode }) => BaseCode);
    this.AtmItems = this.AtmItems.filter(({ Currencies }) => {
      // Only a missing list counts as unknown. An office with an empty list drops out once a
      // currency is chosen.
      const served = Currencies?.map((code) => code.toUpperCase());
      return !served || codes.every((code) => served.includes(code));
    });
  }

  filterByWorktime(workTime: string): void {
    if (!workTime) return;
    // The whole text has to match, so "сб: круглосуточно" doesn't count as round the clock. Any
    // other choice is left to `workNow`.
    const fits = workTime === allDay ? (text = '') => text.toLowerCase() === allDay.toLowerCase() : workNow;
    this.AtmItems = this.AtmItems.filter(({ Worktime }) => fits(Worktime));
  }

  filterByKeyword(keyword?: string): void {
    if (!keyword) return;
    const key = keyword.toUpperCase();
    this.AtmItems = this.AtmItems.filter(({ Addinfo, Addr, Objname, Phone }) =>
      [Addinfo, Addr, Objname, Phone].some((text) => text?.toUpperCase().includes(key)),
    );
  }

  /** The nearest first; offices without coordinates come last. */
  filterCoords(): void {
    const { Position } = this;
    if (!Position) return;
    // Only listed offices are measured; one that is filtered out keeps its former distance until
    // it is listed again.
    for (const item of this.AtmItems) {
      const distance = this.calculateDistance(item, Position);
      item.Distance = isNaN(distance) ? undefined : distance;
    }
    // A finite number, so that two offices without a distance differ by 0 and keep their order.
    const rank = ({ Distance }: AtmItemViewModel) => Distance ?? Number.MAX_SAFE_INTEGER;
    this.AtmItems = [...this.AtmItems].sort((one, other) => rank(one) - rank(other));
  }

  calculateDistance(one: Coords, other: Coords): number {
    return calculateDistance(one, other);
  }

  private get _activeItems(): AtmItemViewModel[] {
    return this.Types.filter(({ IsActive }) => IsActive).flatMap(({ Items }) => Items);
  }
}
