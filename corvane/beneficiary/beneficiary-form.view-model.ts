/*
 * Describes the form for a foreign payee and turns its input into the record that is sent to the
 * bank. getControls sets up the fields and their checks, updateModel puts the entered values into
 * a BeneficiaryModel in a uniform spelling, and toDto renames the fields of that model for the
 * request. The countries have to be loaded before the form is created, since the select takes its
 * items from the constructor.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { checkWithoutRu, notOnlySpaces } from 'corvane/core/forms/validation/text.validators';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { BeneficiaryDto, BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { getIbanControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

type BeneficiaryField = 'Fullname' | 'CountryCode' | 'Place' | 'Address' | 'Iban' | 'BankSwift';

/** A foreign payee. Banks abroad expect capital Latin letters. */
export class BeneficiaryFormViewModel extends FormBaseViewModel<BeneficiaryModel, BeneficiaryField> {
  constructor(private readonly _countries: SelectItemModel[]) {
    super(() => new BeneficiaryModel());
    // getControls reads _countries, which is assigned only after super returns, so initialize has
    // to be called here and not in the base constructor.
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    // The options are spread last, so a field can replace a default; customValidators given by a
    // field would replace both checks, not add to them.
    const latin = (name: BeneficiaryField, options: FormControlOptions) =>
      new TextFormControlViewModel(name, '', { required: true, customValidators: [checkWithoutRu(), notOnlySpaces()], ...options });
    // The SWIFT pattern takes six letters, two letters or digits and optionally three more:
    // ABCDEF12 and ABCDEF12XYZ pass, the nine characters of ABCDEF12X fail. Small letters pass
    // too, because updateModel capitalises them.
    return [
      latin('Fullname', { label: 'Наименование бенефициара', hint: 'Латинскими буквами, как в договоре', maxLength: 140 }),
      new SelectFormControlViewModel('CountryCode', null, this._countries, { label: 'Страна', required: true, showSearch: true }),
      latin('Place', { label: 'Населенный пункт', maxLength: 35 }),
      latin('Address', { label: 'Адрес', maxLength: 70 }),
      latin('Iban', getIbanControlOptions({ label: 'Номер Счета (IBAN)', hint: 'От 5 до 34 латинских букв и цифр' })),
      latin('BankSwift', {
        label: 'SWIFT-код банка',
        hint: '8 или 11 латинских букв и цифр',
        maxLength: 11,
        regexp: /^[a-z]{6}[a-z\d]{2}([a-z\d]{3})?$/i,
        regexpReplaceMask: /[^a-z\d]/gi,
      }),
    ];
  }

  override updateModel(model: BeneficiaryModel): void {
    // A null or undefined value becomes an empty string; ' Main st. 5 ' is stored as 'MAIN ST. 5'.
    const read = (name: BeneficiaryField) =>
      String(this.getFormValue(name) ?? '')
        .trim()
        .toUpperCase();
    model.Fullname = read('Fullname');
    model.CountryCode = read('CountryCode');
    model.Place = read('Place');
    model.Address = read('Address');
    model.Iban = read('Iban');
    model.BankSwift = read('BankSwift');
  }

  /** The bank keeps a beneficiary as a document, so the module and the type of one are sent along. */
  toDto(): BeneficiaryDto & Record<'docModule' | 'docType', string> {
    const { Fullname, CountryCode, Place, Address, Iban, BankSwift } = this.toModel();
    return {
      fullname: Fullname,
      countryCode: CountryCode,
      place: Place,
      address: Address,
      iban: Iban,
      bankSwift: BankSwift,
      docModule: DocumentModules.ibankfl,
      docType: 'beneficiary',
    };
  }
}
