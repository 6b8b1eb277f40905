import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import type { BeneficiaryDto, BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import type { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { markChosen, SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { NonResidentModel } from './non-resident.model';

/** The suggestions show the countries. The field itself doesn't, as the partner's country has a field of its own. */
class PartnerNameViewModel extends AutocompleteInputFormControlViewModel {
  override setDescription(): void {}
}

/** A foreign party of the contract: a saved one or a new one. */
export class NonresidentFormViewModel extends FormBaseViewModel<NonResidentModel, 'NonresidentName' | 'CountryCode'> {
  /** The party's data in the claim, until the user changes the name. */
  private _line?: NonResidentModel;
  /** The country that was filled in with the name. Any other was chosen by the user. */
  private _countryOfName?: string;

  constructor(
    private readonly _countries: DictionaryBaseModel[],
    private readonly _saved: BeneficiaryModel[] = [],
  ) {
    super(() => new NonResidentModel());
  }

  private get _namesakes(): BeneficiaryModel[] {
    const name = this.getFormValue('NonresidentName');
    return this._saved.filter(({ Fullname }) => !!name && Fullname === name);
  }

  /** The saved party with this name and country: in another country the same name belongs to another company. */
  private get _chosen(): BeneficiaryModel | undefined {
    const country = this.getFormValue('CountryCode');
    const meant = this._namesakes.filter(({ CountryCode }) => !CountryCode || CountryCode === country);
    const id = this._line?.Id ?? this._picked?.Id;
    return meant.find(({ Id }) => id !== undefined && String(Id) === String(id)) ?? meant[0];
  }

  /** The party that the user has chosen from the suggestions. */
  private get _picked(): BeneficiaryModel | undefined {
    const item = this.getControl<AutocompleteInputFormControlViewModel>('NonresidentName')?.getSelectedItem();
    return this._namesakes.find(({ Fullname, Id }) => Fullname === item?.Value && Id === item?.RelatedData.Id);
  }

  override initialize(): void {
    super.initialize();
    this.valueChanges('NonresidentName')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => {
        this._line = undefined;
        this._followName();
      });
  }

  getControls(): FormControlViewModel[] {
    const saved = this._saved.map(
      ({ Country, Fullname, ...more }) => new SelectItemModel(Fullname, Fullname ?? '', Country, undefined, more),
    );
    const countries = this._countries.map(({ Code, Caption, Name }) => new SelectItemModel(Code, Caption ?? Name ?? ''));
    return [
      new PartnerNameViewModel('NonresidentName', '', saved, {
        label: 'Наименование',
        required: true,
        allowInput: true,
        maxLength: 160,
      }),
      new SelectFormControlViewModel('CountryCode', undefined, countries, { label: 'Страна', required: true, showSearch: true }),
    ];
  }

  override fromModel(line?: NonResidentModel): void {
    if (!line) return;
    this.setFormValue('NonresidentName', line.NonResidentName, true, false);
    this.setFormValue('CountryCode', line.CountryCode, true, false);
    this._line = line;
    this._countryOfName = line.CountryCode;
  }

  override updateModel(line: NonResidentModel): void {
    line.NonResidentName = this.getFormValue('NonresidentName');
    line.CountryCode = this.getFormValue('CountryCode');
    line.Id = this._chosen?.Id;
    line.IsAffilated = !!this._line?.IsAffilated;
  }

  /** The data with which the party is saved in the directory: that of the form, added to the known data. */
  toRecord(): BeneficiaryDto {
    const { Address, Iban, BankSwift, Id, Place } = this._chosen ?? {};
    return {
      id: Id,
      fullname: this.getFormValue('NonresidentName'),
      countryCode: this.getFormValue('CountryCode'),
      place: Place,
      address: Address,
      iban: Iban,
      bankSwift: BankSwift,
      actions: [''],
    };
  }

  private _followName(): void {
    const country = this.getFormValue('CountryCode');
    const isOwn = !!country && country !== this._countryOfName;
    const meant = this._picked ?? (isOwn ? undefined : this._namesakes[0]);
    // After the name has been typed anew, the former choice no longer counts.
    if (!this._namesakes.length) markChosen(this.getControl<AutocompleteInputFormControlViewModel>('NonresidentName')?.items ?? []);
    if (isOwn && !meant?.CountryCode) return;
    this._countryOfName = meant?.CountryCode;
    this.setFormValue('CountryCode', meant?.CountryCode ?? null, true, false);
    if (!meant?.CountryCode) this.getControl('CountryCode')?.Control.markAsUntouched();
  }
}
