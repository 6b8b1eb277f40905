/*
 * Loads the directory of offices and keeps the model that the map, the list and the filter work
 * on. loadAtm starts a reading; _readDirectory joins the directory with the company's branch and
 * stores the company's office in the container, and _showDirectory then builds the model, which
 * needs that office. The services applied last live in the container, apart from the switches in
 * the model, so unconfirmed changes can be undone. Where there is no map, the user's position is
 * asked for separately to sort the list.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of, Subscription } from 'rxjs';

import { AtmBaseService, AtmQuery } from 'corvane/atm/atm-base.service';
import { AtmCorporateService } from 'corvane/atm/atm-corporate.service';
import { AtmModel } from 'corvane/atm/atm.model';
import { AtmItemViewModel } from 'corvane/atm/filter/atm-item.view-model';
import { AtmMobileViewModel } from 'corvane/atm/filter/atm-mobile.view-model';
import { AtmTypeViewModel } from 'corvane/atm/filter/atm-type.view-model';
import { AtmViewModel } from 'corvane/atm/filter/atm.view-model';
import { AtmClusterBalloonListViewModel } from 'corvane/atm/map/atm-cluster-balloon-list.view-model';
import { AtmMapMobileComponent } from 'corvane/atm/map/atm-map-mobile.component';
import { AtmModuleOptions } from 'corvane/atm/options/atm-module.options';
import { askPhone } from 'corvane/atm/phone-position';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { openAtmDetails } from './atm-details-address';
import { AtmListComponent } from './atm-list.component';
import { AtmRowComponent } from './atm-row.component';
import { AtmServicesFilterComponent } from './atm-services-filter.component';
import { AtmsContainerService } from './atms-container.service';
import { findClientOffice, putFirst } from './client-office';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** The bank's offices, ATMs and terminals, on a map and as a list. */
@Component({
  selector: 'atms-root',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AtmListComponent,
    AtmMapMobileComponent,
    AtmRowComponent,
    AtmServicesFilterComponent,
    ContainerWithArrowComponent,
    CustomChipComponent,
    IconButtonComponent,
    CustomModalComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './atms-root.page.html',
  styleUrl: './atms-root.page.scss',
})
export class AtmsRootPage implements OnInit, OnDestroy {
  /**
   * An empty model stands in until the directory has arrived, so the template and the methods
   * never meet undefined.
   */
  Model: AtmViewModel = new AtmViewModel();
  isFilterMode = false;
  /** Without a map service only the list is shown. */
  readonly hasMap = !!AtmModuleOptions.Instance.AtmOptions.YandexApiUrl;
  /**
   * Field initialisers run from top to bottom, so hasMap has to be declared above.
   */
  viewType: 'map' | 'list' = this.hasMap ? 'map' : 'list';
  readonly directory = new Reading(() => this._readDirectory(), { show: (atms) => this._showDirectory(atms), isFixed: true });
  /** The shown type has services to choose from. */
  IsFilterActive = true;
  isCityOpen = false;
  /** The offices that the user has tapped on the map. */
  tapped?: AtmClusterBalloonListViewModel;

  /**
   * Set only while a map is rendered, hence the optional call in showItemOnMap.
   */
  @ViewChild(AtmMapMobileComponent) map?: AtmMapMobileComponent;

  protected readonly checksWorking = AtmModuleOptions.Instance.AtmOptions.CheckWorking;

  /**
   * The reading calls _readDirectory without arguments, so the query is passed through this field.
   */
  private _query?: AtmQuery;
  private _search?: Subscription;

  constructor(
    private readonly _atms: AtmBaseService,
    private readonly _corporate: AtmCorporateService,
    private readonly _container: AtmsContainerService,
    private readonly _modals: IModalService,
    private readonly _router: Router,
  ) {}

  /** The services applied last. */
  get selectedFilters(): string[] {
    return this._container.selectedFilters$.value;
  }

  ngOnInit(): void {
    this.loadAtm();
  }

  ngOnDestroy(): void {
    // Drops a request for the position that is still pending, so its answer doesn't reach a page
    // that is gone.
    this._search?.unsubscribe();
    this._container.selectedFilters$.next([]);
  }

  loadAtm(query?: AtmQuery): void {
    // A position asked for earlier belongs to the model being discarded. The query has to be
    // stored before readAnew, which leads to _readDirectory.
    this._search?.unsubscribe();
    this.Model = new AtmViewModel();
    this.isFilterMode = false;
    this._query = query;
    this.directory.readAnew();
  }

  initModel(atms: AtmModel[]): void {
    const model = new AtmMobileViewModel();
    const office = this._container.clientAtm$.value;
    // The office's coordinates are in the model before the items are, so distances can be counted
    // from it. A coordinate of 0 counts as missing.
    if (office?.Latitude && office.Longitude) model.setCoords(office);
    model.init(atms);
    // The new model knows nothing of the earlier choice, so the services applied last are selected
    // in it again.
    if (this.selectedFilters.length) model.selectFilters(this.selectedFilters);
    this.Model = model;
    this._container.init(model);
    this.checkFilters();
  }

  changeType(type: AtmTypeViewModel): void {
    this.Model.changeType(type);
    // Read after the change, so the container holds the services enabled under the new type and
    // not those of the previous one.
    this._container.selectedFilters$.next(this.Model.EnabledFilters);
    this.checkFilters();
  }

  /** Sorts the list anew, as the map may have found the user's position meanwhile. */
  changeView(): void {
    this.viewType = this.viewType === 'map' ? 'list' : 'map';
    // Needed only on the way to the list, where the order is visible.
    if (this.viewType === 'list') this.Model.internalFilter();
  }

  chooseCity(city?: string): void {
    // Without a city the model itself decides what changes; the chooser closes in both cases.
    if (city) this.Model.CitiesFilter.setFormValue('SelectCity', city);
    else this.Model.changeCity();
    this.isCityOpen = false;
  }

  toFilterPage(): void {
    // A toggle, so the methods that use it to leave the filter expect it to be open; called while
    // it is closed, they would open it.
    this.isFilterMode = !this.isFilterMode;
  }

  /**
   * As an arrow function it can be handed over as a callback. Declining leaves the filter open
   * with its switches as they are.
   */
  readonly openConfirmModal = (): void => {
    const question = { title: 'Закрыть', text: 'Вы уверены? Изменения будут не сохранены.' };
    this._modals.ask(question).subscribe((agrees) => agrees && this.closeFilterPage());
  };

  closeFilterPage(): void {
    this.toFilterPage();
    // The switches have already changed the model, so the services applied last are selected again
    // to undo that.
    this.Model.selectFilters(this.selectedFilters);
  }

  applySearchFilter(): void {
    this.Model.applySearchFilter();
    // Only here do the user's switches become the applied services, which later models and
    // closeFilterPage go back to.
    this._container.selectedFilters$.next(this.Model.EnabledFilters);
    this.toFilterPage();
  }

  resetFilterAndBack(): void {
    this.Model.resetFilter();
    // Emptied together with the model; otherwise the next model would select the old services
    // again.
    this._container.selectedFilters$.next([]);
    this.toFilterPage();
  }

  clickItemOnMap(item: AtmItemViewModel): void {
    // A single office takes the same path as a cluster, as a list of one.
    this.clickItemsOnMap([item]);
  }

  clickItemsOnMap(items: AtmItemViewModel[]): void {
    this.tapped = new AtmClusterBalloonListViewModel(items);
  }

  showItemOnMap(id: string): void {
    this.viewType = 'map';
    this.map?.selectAtmByExternal(id);
  }

  toDetails(item: AtmItemViewModel): void {
    // Clears the tapped offices before leaving.
    this.tapped = undefined;
    openAtmDetails(this._router, item);
  }

  /** The company's own office comes first and the others by their distance from it; without it the directory has its own order. */
  private _readDirectory(): Observable<AtmModel[]> {
    // The company's branch is optional: if its request fails, null takes its place and the
    // directory is still shown. A failure of the directory itself isn't caught here and fails the
    // whole reading.
    const branch = this._corporate.getBankByUserBranch().pipe(catchError(() => of(null)));
    return forkJoin([branch, this._atms.getAtm(this._query)]).pipe(
      map(([userBranch, atms]) => {
        const office = userBranch ? findClientOffice(atms, userBranch) : undefined;
        // Stored before the list is passed on, as initModel reads it from there. Null also clears
        // an office left by an earlier reading.
        this._container.clientAtm$.next(office ? new AtmItemViewModel(office) : null);
        return putFirst(atms, office);
      }),
    );
  }

  private _showDirectory(atms: AtmModel[]): void {
    this.initModel(atms);
    // Comes after initModel, so that the position goes into the new model.
    if (!this.hasMap) this._findNearest(this.Model);
  }

  /** Finds the user's position for the list; the map does that by itself. */
  private _findNearest(model: AtmViewModel): void {
    this._search = askPhone().subscribe({
      next: (position) => {
        // The coordinates must be set first, as internalFilter then sorts the list by them.
        model.setCoords(position);
        model.internalFilter();
      },
      // Without the user's position the order of the list doesn't change.
      error: () => undefined,
    });
  }

  private checkFilters(): void {
    // False both when the active type has no services and when no type is active.
    this.IsFilterActive = !!this.Model.Types.find(({ IsActive }) => IsActive)?.Filters.length;
  }
}
