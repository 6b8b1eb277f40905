/*
 * Keeps the payer's name, address and place, which share one space of limited length with the tax
 * number, and a box that confirms them. Each change of a text clears the box and works out the
 * limits anew, as the text before decides how much is left for the next. The Info setter fills in
 * all fields from outside, and updateModel gives the three texts back without the confirmation.
 */
import { merge, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { keepInCapitals } from 'corvane/form-controls/view-models/capitals';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { PayerInfoDto } from '../payment-order-curr.dto';

type PayerField = 'PayerInfoCheck' | PayerText;
type PayerText = 'PayerName' | 'PayerAddress' | 'PayerPlace';

const texts: PayerText[] = ['PayerName', 'PayerAddress', 'PayerPlace'];
/** A payment abroad has four lines for all data of the payer. */
const room = 140;
/** "INN", a blank before the number and one after it. */
const innFrame = 5;

/** The payer in Latin letters, for foreign banks. After each change the user has to confirm the data again. */
export class PayerInfoFormViewModel extends FormBaseViewModel<PayerInfoDto, PayerField> {
  readonly PayerInnLength: number;

  constructor(organization?: OrganizationInfoModel) {
    super(() => ({}));
    // A number of 10 digits takes 15 characters with its frame, which leaves 125 for the three
    // texts. Without a number nothing is set aside.
    this.PayerInnLength = organization?.INN ? organization.INN.length + innFrame : 0;
    this.initialize({ useControlCounter: true });
    // Comes last, as it needs both the controls and the length of the tax number, from which the
    // limits are counted.
    this._setPayerValidators();
  }

  /** Complete data from the bank counts as confirmed. */
  set Info(info: PayerInfoDto | null | undefined) {
    this.setFormValue('PayerName', info?.name?.toUpperCase() ?? '', true, false);
    this.setFormValue('PayerAddress', info?.address?.toUpperCase() ?? '', true, false);
    this.setFormValue('PayerPlace', info?.place?.toUpperCase() ?? '', true, false);
    // Must stay the last of the four: changing a text clears the box, so a confirmation set
    // earlier would be lost. One missing text leaves it empty.
    this.setFormValue('PayerInfoCheck', !!info?.name && !!info.address && !!info.place, true, false);
  }

  get PayerNameLength(): number {
    return textOf(this.getFormValue('PayerName')).length;
  }
  get PayerAddressLength(): number {
    return textOf(this.getFormValue('PayerAddress')).length;
  }

  /** Each text may use the room that the ones before it leave. */
  get _PayerNameMaxLength(): number {
    return room - this._getStrLength('inn');
  }
  get _PayerAddressMaxLength(): number {
    // With 15 characters for the tax number and a name of 30, the address may have 95; an address
    // of 60 then leaves 35 for the place. A text that is too long would make the rest negative, so
    // it ends at zero.
    return Math.max(0, room - this._getStrLength('inn_name'));
  }
  get _PayerPlaceMaxLength(): number {
    return Math.max(0, room - this._getStrLength('inn_name_address'));
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('PayerName', '', { label: 'Наименование плательщика', hint: 'Латинскими буквами', required: true }),
      new TextFormControlViewModel('PayerAddress', '', {
        label: 'Адрес плательщика',
        hint: 'Улица и дом латинскими буквами',
        required: true,
      }),
      new TextFormControlViewModel('PayerPlace', '', { label: 'Город и страна плательщика', required: true }),
      new CheckboxFormControlViewModel('PayerInfoCheck', false, { label: 'Данные плательщика верны', required: true }),
    ];
  }

  initializeValueChanges(): void {
    const { PayerInfoCheck, ...fields } = this.ControlsMap;
    PayerInfoCheck.ValueChanges.pipe(takeUntil(this.takeUntil$)).subscribe(() => this._setPayerValidators());
    // Text typed in small letters turns into capitals in the field itself, so updateModel needs no
    // conversion.
    for (const name of texts) keepInCapitals(fields[name], this.takeUntil$);
    // One subscription serves all three texts, since a change of any of them has the same two
    // effects.
    merge(...texts.map((name) => this.valueChanges(name)))
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => {
        this.setFormValue('PayerInfoCheck', false, true, false);
        // A longer name shortens the room for the address and the place, so the validators of all
        // texts are replaced, not just those of the changed one.
        this._setPayerValidators();
      });
  }

  /** Emits no events, as the resulting changes would call it again without end. */
  _setPayerValidators(): void {
    const limits = {
      PayerName: this._PayerNameMaxLength,
      PayerAddress: this._PayerAddressMaxLength,
      PayerPlace: this._PayerPlaceMaxLength,
    };
    for (const name of texts) {
      // The limits are part of the validators, which don't follow later changes by themselves. The
      // first validator rejects Russian letters, so "МОСКВА" stays invalid even when the box is
      // ticked.
      const customValidators = [ValidationService.checkWithoutRu(), ValidationService.minMaxLength(0, limits[name])];
      this.getControl(name)?.replaceOptions({ customValidators }, { emitEvent: false });
    }
  }

  /**
   * Adds up what stands before a text: the tax number, then the name, then the address. An unknown
   * key counts as 0, which leaves the full room.
   */
  _getStrLength(key: string): number {
    const { PayerAddressLength, PayerInnLength, PayerNameLength } = this;
    if (key === 'inn') return PayerInnLength;
    if (key === 'inn_name') return PayerInnLength + PayerNameLength;
    return key === 'inn_name_address' ? PayerInnLength + PayerNameLength + PayerAddressLength : 0;
  }

  override updateModel(model: PayerInfoDto): void {
    // An empty control may hold null, but the model gets an empty string.
    model.name = this.getFormValue('PayerName') ?? '';
    model.address = this.getFormValue('PayerAddress') ?? '';
    model.place = this.getFormValue('PayerPlace') ?? '';
  }
}
