/*
 * Groups the offices of a cluster by `TypeCaption` for the balloon and tracks which one is chosen.
 * The constructor opens the first group and selects its first office; `selectAtm` then moves the
 * `Selected` flag and updates the street.
 */
import { groupBy } from 'corvane/core/utils/array.utils';
import { AtmItemViewModel } from '../filter/atm-item.view-model';

export interface AtmClusterBalloonItemViewModel {
  Atm: AtmItemViewModel;
  Selected: boolean;
}

/** The offices of one kind. */
export interface AtmClusterBalloonCaptionViewModel {
  Caption?: string;
  List: AtmClusterBalloonItemViewModel[];
  Opened: boolean;
}

/** The offices that share a place on the map, by kind. */
export class AtmClusterBalloonListViewModel {
  readonly Captions: AtmClusterBalloonCaptionViewModel[];
  ClusterStreet = '';
  /**
   * Separate from the `Selected` flags: `selectAtm` doesn't set it and `getSelectedAtm` doesn't
   * read it.
   */
  SelectedAtm?: AtmClusterBalloonItemViewModel;

  constructor(atms: AtmItemViewModel[]) {
    this.Captions = groupBy(atms, ({ TypeCaption }) => TypeCaption).map(({ Key, Values }, index) => ({
      Caption: Key,
      List: Values.map((Atm) => ({ Atm, Selected: false })),
      Opened: index === 0,
    }));
    // An empty cluster has no first group to select from.
    if (!this.Empty) this.selectAtm(this.Captions[0].List[0]);
  }

  get Empty(): boolean {
    return !this.Captions.length;
  }

  get InSeveralCaptionsMode(): boolean {
    return this.Captions.length > 1;
  }

  selectAtm(item: AtmClusterBalloonItemViewModel): void {
    // Compares by identity, so the item must come from `Captions`; a copy would leave nothing
    // selected.
    for (const other of this._items) other.Selected = other === item;
    // The address begins with the city.
    const [, ...street] = (item.Atm.Addr ?? '').split(',').map((part) => part.trim());
    // Empty when the address is missing or has no comma.
    this.ClusterStreet = street.join(', ');
  }

  getSelectedAtm(): AtmItemViewModel | undefined {
    return this._items.find(({ Selected }) => Selected)?.Atm;
  }

  setSelectedAtm(item?: AtmClusterBalloonItemViewModel | null): void {
    // Null keeps the former choice; `ResetSelected` clears it.
    if (item) this.SelectedAtm = item;
  }

  ResetSelected(): void {
    this.SelectedAtm = undefined;
  }

  private get _items(): AtmClusterBalloonItemViewModel[] {
    return this.Captions.flatMap(({ List }) => List);
  }
}
