import { Observable } from 'rxjs';

import { ReferencePosition } from 'corvane/atm/filter/atm.view-model';

/** The phone has so many milliseconds to find its position. */
export const positionLimit = 2000;

/** The user's position, if they allow the app to read it. */
export function askPhone(): Observable<Required<Omit<ReferencePosition, 'Zoom'>>> {
  return new Observable((subscriber) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => {
        subscriber.next({ Latitude: coords.latitude, Longitude: coords.longitude, IsUser: true });
        subscriber.complete();
      },
      (error) => subscriber.error(error),
      { timeout: positionLimit },
    );
  });
}
