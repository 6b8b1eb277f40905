import { AutocompleteInputFormControlViewModel } from './autocomplete-input-form-control.view-model';
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormValue } from './form-value';

/** An address or a name with the suggestions of the DaData service. */
export class AutocompleteInputDaDataFormControlViewModel extends AutocompleteInputFormControlViewModel {
  DaData?: Record<string, unknown>;
  /** The object of the address register within which addresses are suggested: the region for a city, the city for a street. */
  FiasId?: string;
  FiasName?: string;
  UseAdressWithPostIndex?: boolean;
  /** The last answer of the service. */
  foundVariables: FormValue[] = [];

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.daData) this.DaData = options.daData;
    if (options.fiasId) this.FiasId = options.fiasId;
    if (options.fiasName) this.FiasName = options.fiasName;
    if (options.useAdressWithPostIndex !== undefined) this.UseAdressWithPostIndex = options.useAdressWithPostIndex;
  }

  nullifyFias(): void {
    this.FiasId = undefined;
    this.FiasName = undefined;
    this.ControlOptions = { ...this.ControlOptions, fiasId: undefined, fiasName: undefined };
  }
}
