/*
 * Draws the model's offices on a map and tells the parent which of them were tapped. A first draw,
 * each applied filter and each retry take the same path: initAtms creates or moves the map, then
 * setPlacemarks replaces the placemarks. The map is created once, which isLoaded records, and
 * later draws reuse it. It starts at the first office with coordinates if
 * changeCoordsOnChangeCollection asks for that, otherwise at the result of getGeolocation. Taps go
 * the other way, from placemark ids back to the model's items.
 */
import { AfterViewInit, ChangeDetectionStrategy, Component, EventEmitter, Input, NgZone, Output } from '@angular/core';
import { catchError, EMPTY, filter, map, merge, Observable, of, Subject, switchMap, timer } from 'rxjs';

import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { AtmItemViewModel } from '../filter/atm-item.view-model';
import { AtmMapBaseComponent, defaultDuration, defaultZoom } from './atm-map-base.component';
import { AtmMarkerMobileService } from './atm-marker.service';
import { YaMapLoaderService } from './ya-map-loader.service';
import { MapState, YMaps, YPlacemark } from './ymaps';

/** Shows the offices of the filtered list on a map and reports taps; the page decides what they open. */
@Component({
  selector: 'atm-map',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LoaderComponent, LoadStateComponent],
  template: `
    <div #container class="map"></div>
    @if (hasFailed) {
      <kw-load-state failedText="Не удалось загрузить карту" [failed]="true" (retry)="retries.next()" />
    } @else {
      <loader [loading]="!isLoaded" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    .map {
      position: absolute;
      inset: 0;
      overflow: hidden;
    }
  `,
})
export class AtmMapMobileComponent extends AtmMapBaseComponent implements AfterViewInit {
  /** The map goes to the first listed office whenever the list changes. */
  @Input() changeCoordsOnChangeCollection = false;
  /** One office was tapped. */
  @Output() readonly balloonClicked = new EventEmitter<AtmItemViewModel>();
  /** Offices that share a place on the map were tapped. */
  @Output() readonly clusterClicked = new EventEmitter<AtmItemViewModel[]>();

  protected isLoaded = false;
  protected hasFailed = false;
  protected readonly retries = new Subject<void>();

  constructor(
    loader: YaMapLoaderService,
    zone: NgZone,
    private readonly _markers: AtmMarkerMobileService,
  ) {
    super(loader, zone);
  }

  /**
   * The model has to be set before the view is ready: it is read once here, and without it nothing
   * is drawn. Through switchMap a new trigger drops a draw that is still waiting, so an old one
   * can't finish after it.
   */
  ngAfterViewInit(): void {
    const { model } = this;
    if (!model) return;
    // The page gets its size only after a moment.
    const drawings = timer(100).pipe(
      switchMap(() => merge(of(undefined), model.FilterApplied, this.retries)),
      filter(() => !!model.Initialized),
      switchMap(() => this.initAtms()),
    );
    this._subscriptions.add(drawings.subscribe());
  }

  /**
   * Errors are caught in this inner stream. If they reached the stream of ngAfterViewInit, that
   * would end, and neither a retry nor a new filter could draw again.
   */
  private initAtms(): Observable<void> {
    this.hasFailed = false;
    // Without a placed office the other path is taken: a new map starts at the geolocation, a
    // loaded one stays where it is.
    const first = this.changeCoordsOnChangeCollection ? this._placedItems[0] : undefined;
    return (first ? this.initAtmsWithChangeCoords(first) : this.initAtmsWithFixedCoords()).pipe(
      map(() => this.setPlacemarks()),
      catchError(() => {
        this._zone.run(() => (this.hasFailed = true));
        return EMPTY;
      }),
    );
  }

  /** Measures distances from the first office, until the user's position is known. */
  private initAtmsWithChangeCoords(office: AtmItemViewModel): Observable<unknown> {
    const center = getCoordinates(office);
    // Fills in a missing Position only, so a user's position that is already known stays the
    // reference.
    const remember = () => {
      const { Latitude, Longitude } = office;
      if (!this.model?.Position) this.model?.setCoords({ Latitude, Longitude, Zoom: defaultZoom });
    };
    if (!this.isLoaded)
      return this._loader.load().pipe(
        map(() => {
          this.onMapLoaded({ center, zoom: defaultZoom });
          remember();
        }),
      );
    this._map?.setCenter(center, defaultZoom, { duration: defaultDuration });
    remember();
    return timer(10);
  }

  /**
   * A loaded map keeps its centre and zoom here; only its placemarks change.
   */
  private initAtmsWithFixedCoords(): Observable<unknown> {
    if (this.isLoaded) return of(undefined);
    return this.getGeolocation().pipe(
      map((state) => {
        this.onMapLoaded(state);
        // Only a position that was really found is stored as the user's: a centre of [3, 4]
        // becomes '3' and '4'. Otherwise the map opens at the centre, but the model learns nothing
        // from it.
        const [Latitude, Longitude] = state.center.map(String);
        if (state.isFound) this.model?.setCoords({ Latitude, Longitude, Zoom: state.zoom, IsUser: true });
      }),
    );
  }

  /**
   * Runs in Angular's zone, whatever zone the map's callbacks arrive in. initMap has to come
   * first, because initObjects adds its layer to the map.
   */
  private onMapLoaded(state: MapState): void {
    this._zone.run(() => {
      this.initMap(state);
      this.initObjects();
      this.isLoaded = true;
      this.onMapLoad.emit(true);
    });
  }

  /**
   * The map's own reactions to a tap, zoom and balloons, are switched off, so the two click
   * handlers decide alone what happens.
   */
  private initObjects(): void {
    const { ObjectManager } = window.ymaps as YMaps;
    const objects = new ObjectManager({
      clusterize: true,
      clusterDisableClickZoom: true,
      clusterOpenBalloonOnClick: false,
      geoObjectOpenBalloonOnClick: false,
      // The cluster's pie chart shows the share of open and closed offices.
      clusterIconLayout: 'default#pieChart',
    });
    // The handlers are attached once, but the list is read at each tap, so they stay right after a
    // filter. Placemark ids are text, hence the String around Id. If none of the tapped offices is
    // listed any more, nothing is emitted.
    const report = (placemarks: YPlacemark[], tell: (items: AtmItemViewModel[]) => void) => {
      const ids = placemarks.map(({ id }) => id);
      const items = this._placedItems.filter(({ Id }) => ids.includes(String(Id)));
      if (items.length) this._zone.run(() => tell(items));
    };
    objects.objects.events.add('click', (event) => {
      const placemark = objects.objects.getById(String(event.get('objectId')));
      if (!placemark) return;
      this.toggleActivePlacemark(placemark.id);
      report([placemark], ([item]) => this.balloonClicked.emit(item));
    });
    objects.clusters.events.add('click', (event) => {
      report(objects.clusters.getById(event.get('objectId'))?.features ?? [], (items) => this.clusterClicked.emit(items));
    });
    this._map?.geoObjects.add(objects);
    this._objects = objects;
  }

  /**
   * Adding doesn't replace what is there, so the old placemarks go first. An empty list leaves an
   * empty map.
   */
  private setPlacemarks(): void {
    this._objects?.removeAll();
    this._objects?.add({ type: 'FeatureCollection', features: this._placedItems.map((item) => this.toPlacemark(item)) });
  }

  private toPlacemark(item: AtmItemViewModel): YPlacemark {
    const {
      marker_open,
      marker_close,
      marker_active,
      marker_size_x: width,
      marker_size_y: height,
      color_open,
      color_close,
    } = this._markers;
    // An office whose state is unknown counts as open.
    const isOpen = item.IsWorking ?? true;
    // The negative half sizes put the middle of the picture on the point: 34 by 34 is shifted by
    // -17 and -17. The pictures carry their own colours; iconColor is for the cluster's pie chart.
    const icon = (iconImageHref: string) => ({
      iconLayout: 'default#image',
      iconImageHref,
      iconImageSize: [width, height],
      iconImageOffset: [-width / 2, -height / 2],
      iconColor: isOpen ? color_open : color_close,
    });
    // Goes into the options twice: spread out, as the icon to draw now, and whole, so that it can
    // be put back after activeIcon.
    const defaultIcon = icon(isOpen ? marker_open : marker_close);
    return {
      type: 'Feature',
      id: String(item.Id),
      geometry: { type: 'Point', coordinates: getCoordinates(item) },
      options: { ...defaultIcon, defaultIcon, activeIcon: icon(marker_active) },
    };
  }

  /** Offices without coordinates can't be drawn. */
  private get _placedItems(): AtmItemViewModel[] {
    return this.model?.AtmItems.filter((item) => !getCoordinates(item).some(isNaN)) ?? [];
  }
}

/**
 * Latitude comes first, as in MapState. '55.75' and '37.61' give [55.75, 37.61]; a missing or
 * empty value gives NaN, by which _placedItems leaves the office out.
 */
function getCoordinates({ Latitude, Longitude }: AtmItemViewModel): number[] {
  return [Latitude, Longitude].map((degrees) => parseFloat(degrees ?? ''));
}
