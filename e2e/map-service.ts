/*
 * Two routes put a stub in place of the map script: one writes a local script address into the
 * page's empty maps setting, the other answers that address with the source of mapService, called
 * with the position. In the page the function puts its classes on window.ymaps, where the app can
 * create a map and hand it an object manager and controls. Presses on the drawn buttons travel
 * back to the app as events. The routes affect later requests only, so serveMaps has to run before
 * the page is opened.
 */
import { Page } from '@playwright/test';

const address = '/maps/api.js';

/** Replaces the map service by a small one, which draws every placemark as a button and knows the user's position. */
export async function serveMaps(page: Page, { position }: { position?: number[] } = {}): Promise<void> {
  // "/account/login" and "/cabinet/settings" match, but "/" doesn't and is served unchanged.
  const isPage = ({ pathname }: URL) => /^\/(account|cabinet)\//.test(pathname);
  await page.route(isPage, async (route) => {
    const response = await route.fetch();
    // The text has to match exactly: if the tag is written in another way, nothing is replaced and
    // the page gets no script address.
    const body = (await response.text()).replace('name="maps" content=""', `name="maps" content="${address}"`);
    await route.fulfill({ response, body });
  });
  // The function travels as source text, so [55.79, 49.11] ends up as the argument in
  // "(function…)([55.79,49.11])".
  await page.route(`**${address}`, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: `(${mapService.toString()})(${JSON.stringify(position ?? null)})` }),
  );
}

/** This function runs in the page, so it can't use anything else from this file. */
function mapService(found: number[] | null): void {
  interface Placemark {
    id: string;
    geometry: { coordinates: number[] };
    options: Record<string, unknown>;
  }
  type Handler = (event: { get(name: string): unknown }) => void;
  const button = (label: string, press: () => void) => {
    const element = document.createElement('button');
    element.setAttribute('aria-label', label);
    element.style.cssText = 'width:34px;height:34px;background:#fff';
    element.onclick = press;
    return element;
  };

  class Events {
    private readonly _handlers: Handler[] = [];

    /**
     * The event name is ignored, so a handler gets whatever this instance fires.
     */
    add(_name: string, handler: Handler): void {
      this._handlers.push(handler);
    }

    fire(values: Record<string, unknown>): void {
      this._handlers.forEach((handler) => handler({ get: (name) => values[name] }));
    }
  }

  class YandexMap {
    readonly controls = { add: (control: { element?: HTMLElement }) => control.element && this._element.append(control.element) };
    readonly geoObjects = { add: (objects: ObjectManager) => objects.drawIn(this._element) };

    constructor(
      private readonly _element: HTMLElement,
      state: { center: number[]; zoom: number },
    ) {
      _element.style.background = '#dfe8dc';
      this.setCenter(state.center, state.zoom);
    }

    setCenter(center: number[], zoom?: number): void {
      // The centre is kept as text such as "55.79,49.11", which tests can read from the
      // data-center attribute.
      this._element.dataset['center'] = center.join();
      if (zoom) this._element.dataset['zoom'] = String(zoom);
    }

    destroy(): void {
      this._element.replaceChildren();
    }
  }

  /** Shows all placemarks in one row. The last button is a cluster with all of them. */
  class ObjectManager {
    private readonly _layer = document.createElement('div');
    private _placemarks: Placemark[] = [];
    /**
     * The cluster ignores the requested id and reads the placemarks at the time of the call, so it
     * follows later changes.
     */
    readonly clusters = { events: new Events(), getById: () => ({ features: this._placemarks }) };
    readonly objects = {
      events: new Events(),
      getById: (id: string) => this._placemarks.find((placemark) => placemark.id === id) ?? null,
      // This changes the placemark's own options and redraws. An unknown id throws, because
      // getById then gives null.
      setObjectOptions: (id: string, options: object) => {
        Object.assign(this.objects.getById(id)!.options, options);
        this._draw();
      },
    };

    drawIn(element: HTMLElement): void {
      element.append(this._layer);
    }

    add({ features }: { features: Placemark[] }): void {
      // A new set takes the place of the former one and isn't appended to it.
      this._placemarks = features;
      this._draw();
    }

    removeAll(): void {
      this._placemarks = [];
      this._draw();
    }

    private _draw(): void {
      const marks = this._placemarks.map(({ id, options }) => {
        const mark = button(`placemark ${id}`, () => this.objects.events.fire({ objectId: id }));
        const [width, height] = options['iconImageSize'] as number[];
        // The size comes from iconImageSize, so a placemark without that option makes the drawing
        // throw.
        mark.style.cssText = `width:${width}px;height:${height}px;background:center/contain url("${String(options['iconImageHref'])}")`;
        return mark;
      });
      this._layer.replaceChildren(
        ...marks,
        button('cluster', () => this.clusters.events.fire({ objectId: 1 })),
      );
    }
  }

  class GeolocationControl {
    readonly events = new Events();
    /**
     * Without a position the event still fires, with null as its value.
     */
    readonly element = button('locate', () => this.events.fire({ position: found }));
  }

  Object.assign(window, {
    ymaps: {
      ready: () => Promise.resolve(),
      geolocation: { get: () => Promise.reject(new Error('unknown')) },
      util: { bounds: {} },
      Map: YandexMap,
      ObjectManager,
      control: { ZoomControl: class {}, GeolocationControl },
    },
  });
}
