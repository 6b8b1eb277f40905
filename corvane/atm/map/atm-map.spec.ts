/*
 * Checks where the map opens when the list is empty, and which position the model then remembers.
 * Each case sets the answers of the map service and of the phone, creates the component with a
 * fake map and compares the centre passed to it.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';

import { AtmMobileViewModel } from '../filter/atm-mobile.view-model';
import { AtmMapMobileComponent } from './atm-map-mobile.component';
import { YaMapLoaderService } from './ya-map-loader.service';

const unknown = () => Promise.reject(new Error('unknown'));
const found = () => Promise.resolve({ geoObjects: { get: () => ({ properties: { get: () => 'bounds' } }) } });

describe('the map without offices to show', () => {
  afterEach(() => {
    vi.unstubAllGlobals();
    delete window.ymaps;
  });

  // Columns: the title, the map service's answer, the phone's coordinates or null for a refusal,
  // the expected centre and the expected Position.
  it.each([
    ['where the map service finds the user', found, null, [1, 2], { Latitude: '1', Longitude: '2', Zoom: 15, IsUser: true }],
    [
      'where the phone finds him',
      unknown,
      { latitude: 3, longitude: 4 },
      [3, 4],
      { Latitude: '3', Longitude: '4', Zoom: 10, IsUser: true },
    ],
    ['at the bank’s own choice, which is nobody’s position', unknown, null, [55.7558, 37.6173], undefined],
  ])('begins %s', async (_, get, coords, center, position) => {
    const states: { center: number[] }[] = [];
    // One class plays the map, the object manager and both controls. Only the map is constructed
    // with a second argument, so states collects map centres alone.
    const part = class {
      events = { add: vi.fn() };
      objects = { events: this.events };
      clusters = this.objects;
      controls = { add: vi.fn() };
      geoObjects = this.controls;
      add = vi.fn();
      removeAll = vi.fn();
      destroy = vi.fn();

      constructor(_element: unknown, state?: { center: number[] }) {
        if (state) states.push(state);
      }
    };
    window.ymaps = {
      geolocation: { get },
      util: { bounds: { getCenterAndZoom: () => ({ center: [1, 2], zoom: 15 }) } },
      Map: part,
      ObjectManager: part,
      control: { ZoomControl: part, GeolocationControl: part },
    } as never;
    const getCurrentPosition: Geolocation['getCurrentPosition'] = (tell, fail) =>
      coords ? tell({ coords } as GeolocationPosition) : fail?.({} as GeolocationPositionError);
    vi.stubGlobal('navigator', { geolocation: { getCurrentPosition } });
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: YaMapLoaderService, useValue: { load: () => of(undefined) } }],
    });
    const model = new AtmMobileViewModel();
    model.init([]);
    const fixture = TestBed.createComponent(AtmMapMobileComponent);
    // The component reads its model once, after the first detectChanges, so the input has to be
    // set before that.
    fixture.componentRef.setInput('model', model);
    fixture.detectChanges();

    // Drawing starts 100 ms after the view is ready, hence the wait. Comparing the whole list also
    // shows that just one map was made.
    await vi.waitFor(() => expect(states.map((state) => state.center)).toEqual([center]));
    expect(model.Position).toEqual(position);
  });
});
