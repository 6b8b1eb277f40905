import { Observable } from 'rxjs';

import { ReferencePosition } from 'corvane/atm/filter/atm.view-model';

/** How long, in milliseconds, the phone may look for itself. */
export const positionLimit = 2000;

/** Where the user stands, if they let the app know. */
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
