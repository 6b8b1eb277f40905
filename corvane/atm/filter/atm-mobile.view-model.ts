import { debounceTime } from 'rxjs';

import { onlyUnique } from 'corvane/core/utils/array.utils';
import { AtmModel } from '../atm.model';
import { AtmViewModel } from './atm.view-model';

/** The list is filtered after a pause of so many milliseconds in typing. */
const pause = 300;

export class AtmMobileViewModel extends AtmViewModel {
  /** Called once, with the loaded directory. */
  init(atms: AtmModel[]): void {
    this.createAtmTypes(atms);
    this.internalFilter();
    this.setFilter(this.AtmItems);
    this.changeFilter();
    this.Filter.OnChangeSearch.pipe(debounceTime(pause)).subscribe(() => this.applySearchFilter());

    const cities = atms.flatMap(({ City }) => City ?? []).filter(onlyUnique);
    this.CitiesFilter.initialize(cities.sort((one, other) => one.localeCompare(other, 'ru')).map((Name) => ({ Name })));
    this.CitiesFilter.OnSelectCity.subscribe((city) => this.changeCity(city));
  }
}
