/*
 * Describes the map service's global object to the compiler and turns its promises into
 * observables. The types check nothing at run time, so they have to match what the service's
 * script really provides.
 */
import { Observable } from 'rxjs';

/** The part of the map service's script interface that the app uses. */
export interface YMaps {
  ready(): PromiseLike<unknown>;
  geolocation: {
    get(options: object): PromiseLike<{ geoObjects: { get(index: number): { properties: { get(name: string): unknown } } } }>;
  };
  util: { bounds: { getCenterAndZoom(bounds: unknown, size: number[]): MapState } };
  Map: new (element: HTMLElement, state: object, options: object) => YMap;
  control: {
    ZoomControl: new (parameters: object) => object;
    GeolocationControl: new (parameters: object) => { events: YEvents };
  };
  ObjectManager: new (options: object) => YObjectManager;
}

export interface MapState {
  /** Latitude and longitude. */
  center: number[];
  zoom: number;
}

export interface YMap {
  controls: { add(control: object): unknown };
  geoObjects: { add(objects: object): unknown };
  setCenter(coordinates: number[], zoom?: number, options?: { duration?: number }): unknown;
  destroy(): void;
}

export interface YEvents {
  add(name: string, handler: (event: { get(name: string): unknown }) => void): unknown;
}

export interface YObjectManager {
  /**
   * Both lookups return null for an id that isn't on the map, so callers have to check.
   */
  objects: { getById(id: string): YPlacemark | null; setObjectOptions(id: string, options: object): unknown; events: YEvents };
  clusters: { getById(id: unknown): { features: YPlacemark[] } | null; events: YEvents };
  add(objects: object): unknown;
  removeAll(): unknown;
}

/**
 * The id is text, and lookups use the same text. Both icons travel with the placemark, so
 * switching between them needs no access to the office.
 */
export interface YPlacemark {
  type: 'Feature';
  id: string;
  geometry: { type: 'Point'; coordinates: number[] };
  options: { defaultIcon: object; activeIcon: object };
}

declare global {
  interface Window {
    /**
     * Missing until the script has run, so code that needs it has to wait for the loader.
     */
    ymaps?: YMaps;
  }
}

/** The map service returns promises of its own kind, which RxJS doesn't accept. */
export function fromThenable<T>(ask: () => PromiseLike<T>): Observable<T> {
  // The request starts at subscription, once for each subscriber. If ask itself throws, RxJS
  // passes that on as an error too. Unsubscribing doesn't stop the request, but its late answer is
  // ignored.
  return new Observable((subscriber) => {
    ask().then(
      (value) => {
        subscriber.next(value);
        subscriber.complete();
      },
      (error) => subscriber.error(error),
    );
  });
}
