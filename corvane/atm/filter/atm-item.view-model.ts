/*
 * Flattens one `AtmModel` into the fields that the list and the map show, keeping the source in
 * `Atm`. `prepareData` makes one item for each office, in the same order. `Distance` isn't set
 * here: `AtmViewModel` writes it into the item later, once a position is known.
 */
import { workNow } from 'corvane/core/utils/work-hours.utils';
import { AtmModel } from '../atm.model';
import { AtmModuleOptions } from '../options/atm-module.options';

/** One office as the list and the map show it. */
export class AtmItemViewModel {
  Id?: string;
  AbsCode?: string | number;
  Typecode?: string;
  TypeCaption?: string;
  TypeColor?: string;
  Objname?: string;
  Addr?: string;
  Addinfo?: string;
  Phone?: string;
  Worktime?: string;
  Latitude?: string;
  Longitude?: string;
  Services?: string[];
  Currencies?: string[];
  Atm?: AtmModel;
  /** Undefined when the bank's options hide it. */
  IsWorking?: boolean;
  WorkingStatus?: string;
  /** Whole metres from the reference position; undefined for an office without coordinates. */
  Distance?: number;

  constructor(atm?: AtmModel) {
    if (!atm) return;
    this.Atm = atm;
    this.Id = atm.Id;
    this.AbsCode = atm.AbsCode;
    this.Typecode = atm.Typecode;
    this.TypeCaption = atm.TypeCaption;
    this.TypeColor = atm.TypeColor;
    this.Objname = atm.Objname;
    this.Addr = atm.Addr;
    this.Addinfo = atm.Addinfo;
    this.Phone = atm.Phone;
    this.Worktime = atm.Worktime;
    this.Latitude = atm.Latitude;
    this.Longitude = atm.Longitude;
    // Both arrays are shared with the model, not copied, so changing them here would change the
    // model too.
    this.Services = atm.Services;
    this.Currencies = atm.ServicesCurrency;
    // Leaves both fields undefined, not false, when the option is off. Otherwise the state is
    // worked out once, for the moment when the item is made.
    if (!AtmModuleOptions.Instance.AtmOptions.CheckWorking) return;
    this.IsWorking = workNow(atm.Worktime);
    this.WorkingStatus = this.IsWorking ? 'Открыто' : 'Закрыто';
  }

  get ServicesExists(): boolean {
    return !!this.Services?.length;
  }

  static prepareData(atms: AtmModel[]): AtmItemViewModel[] {
    return atms.map((atm) => new AtmItemViewModel(atm));
  }
}
