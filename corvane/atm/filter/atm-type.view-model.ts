import { AtmFilterViewModel } from './atm-filter.view-model';
import { AtmItemViewModel } from './atm-item.view-model';

/** Offices, ATMs or terminals. */
export class AtmTypeViewModel {
  /** The services that its places offer; ATMs mostly name none. */
  Filters: AtmFilterViewModel[] = [];

  constructor(
    readonly Items: AtmItemViewModel[],
    readonly Id: string,
    readonly Title: string,
    public IsActive: boolean,
  ) {}
}
