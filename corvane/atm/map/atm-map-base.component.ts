import { Directive, ElementRef, EventEmitter, Input, NgZone, OnDestroy, Output, ViewChild } from '@angular/core';
import { catchError, map, Observable, of, Subscription, switchMap } from 'rxjs';

import { AtmViewModel } from '../filter/atm.view-model';
import { AtmModuleOptions } from '../options/atm-module.options';
import { askPhone, positionLimit } from '../phone-position';
import { YaMapLoaderService } from './ya-map-loader.service';
import { fromThenable, MapState, YMap, YMaps, YObjectManager } from './ymaps';

const defaultBehaviors = ['drag', 'scrollZoom', 'dblClickZoom', 'multiTouch', 'rightMouseButtonMagnifier'];
/** The zoom at the user's own position or at an office. */
export const defaultZoom = 13;
/** Duration of a move in milliseconds. */
export const defaultDuration = 300;
/** The size of the view for which the found position is framed. */
const viewport = [1280, 700];

/** The map's first view; `isFound` when it shows the user's position. */
export interface StartState extends MapState {
  isFound: boolean;
}

/** The map with its buttons, the user's position and the chosen placemark. Subclasses draw the offices. */
@Directive()
export abstract class AtmMapBaseComponent implements OnDestroy {
  @Input() model?: AtmViewModel;
  @Output() readonly onMapLoad = new EventEmitter<boolean>();

  @ViewChild('container', { static: true }) container!: ElementRef<HTMLElement>;

  protected _map?: YMap;
  protected _objects?: YObjectManager;
  protected readonly _subscriptions = new Subscription();

  private _activeId?: string;
  private _move?: ReturnType<typeof setTimeout>;

  constructor(
    protected readonly _loader: YaMapLoaderService,
    protected readonly _zone: NgZone,
  ) {}

  ngOnDestroy(): void {
    clearTimeout(this._move);
    this._subscriptions.unsubscribe();
    this._map?.destroy();
  }

  /** Selects an office that was chosen outside the map, for example in the list. */
  selectAtmByExternal(id: string): void {
    if (this._objects) this.toggleActivePlacemark(id);
  }

  /** The position from the map service, otherwise from the phone, otherwise the default of the options. */
  protected getGeolocation(): Observable<StartState> {
    const { DefaultCoords, DefaultZoom } = AtmModuleOptions.Instance.AtmOptions;
    return this._loader.load().pipe(
      switchMap(() =>
        this.askService().pipe(
          catchError(() =>
            askPhone().pipe(map(({ Latitude, Longitude }) => ({ center: [Number(Latitude), Number(Longitude)], zoom: DefaultZoom }))),
          ),
          map((state) => ({ ...state, isFound: true })),
          catchError(() => of({ center: DefaultCoords, zoom: DefaultZoom, isFound: false })),
        ),
      ),
    );
  }

  protected initMap({ center, zoom }: MapState): void {
    const { AtmOptions, AtmControlptions } = AtmModuleOptions.Instance;
    const { Map, control } = window.ymaps as YMaps;
    this._map = new Map(
      this.container.nativeElement,
      {
        center,
        zoom,
        controls: [],
        type: 'yandex#map',
        behaviors: AtmOptions.CustomBehavior.length ? AtmOptions.CustomBehavior : defaultBehaviors,
      },
      { autoFitToViewport: 'ifNull', minZoom: 6, maxZoom: 20, suppressMapOpenBlock: true, yandexMapDisablePoiInteractivity: true },
    );
    this._map.controls.add(new control.ZoomControl({ options: { size: 'small', position: AtmControlptions.zoomPosition } }));
    this.addGeolocationControl();
  }

  /** Adds the button that finds the user; offices are then sorted by their distance. */
  protected addGeolocationControl(): void {
    const { GeolocationControl } = (window.ymaps as YMaps).control;
    const { geolocationPosition } = AtmModuleOptions.Instance.AtmControlptions;
    const button = new GeolocationControl({ options: { position: geolocationPosition } });
    button.events.add('locationchange', (event) => {
      const position = event.get('position') as number[];
      this.model?.setCoords({ Latitude: position[0], Longitude: position[1], IsUser: true });
      // The control has just moved the map itself, and would undo a zoom that is set at once.
      clearTimeout(this._move);
      this._move = setTimeout(() => this._map?.setCenter(position, defaultZoom), 100);
    });
    this._map?.controls.add(button);
  }

  protected toggleActivePlacemark(id: string): void {
    const objects = this._objects?.objects;
    const former = this._activeId === undefined ? null : objects?.getById(this._activeId);
    if (former) objects?.setObjectOptions(former.id, former.options.defaultIcon);

    this._activeId = id;
    const placemark = objects?.getById(id);
    if (!placemark) return;
    this._map?.setCenter(placemark.geometry.coordinates, undefined, { duration: defaultDuration });
    objects?.setObjectOptions(id, placemark.options.activeIcon);
  }

  private askService(): Observable<MapState> {
    const { geolocation, util } = window.ymaps as YMaps;
    const question = { provider: 'auto', mapStateAutoApply: true, timeout: positionLimit, useMapMargin: true, autoReverseGeocode: true };
    return fromThenable(() => geolocation.get(question)).pipe(
      map(({ geoObjects }) => util.bounds.getCenterAndZoom(geoObjects.get(0).properties.get('boundedBy'), viewport)),
    );
  }
}
