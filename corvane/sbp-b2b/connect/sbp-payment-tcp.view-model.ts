/*
 * Edits one trade point: its name, address, contacts and sphere of activity with an MCC code. The
 * sphere drives the code: a change of sphere replaces the codes on offer, drops the chosen one and
 * sets `GroupCat`, and a change of code sets `mccText`. The dictionary has to be in place before
 * the controls are built, and the subscriptions before an activity is proposed. `fromModel` fills
 * the form from a stored point, and `updateModel` writes the form's values to the model.
 */
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { readKnownEmails } from 'corvane/core/storage/email-store';
import { AutocompleteInputDaDataFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-da-data-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { IChangeType } from 'corvane/sbp-b2b/change/change-type.enum';
import { writeInLatin } from 'corvane/sbp-b2b/change/write-in-latin';
import type { MccDictionaryDto, MccDto } from 'corvane/sbp-b2b/data/sbp-service.dto';
import { isOwn, MccDictionary } from './mcc-dictionary';
import type { SbpTradePointDto } from './sbp-claim.dto';
import { SbpConnectTcpModel } from './sbp-connect-tcp.model';

export type TradePointField =
  'NameTSP' | 'AddressTsp' | 'ContactPersonTSP' | 'ContactPhoneTSP' | 'ActivitySphere' | 'ActivityType' | 'ContactMail';

/** One trade point of a claim. */
export class SbpPaymentTcpViewModel extends FormBaseViewModel<SbpConnectTcpModel, TradePointField> {
  /** The group of the chosen sphere. */
  GroupCat?: string;
  /** The description of the chosen code. */
  mccText = '';
  changeType?: IChangeType;

  /**
   * Made without data so that the field is usable at once; `initialize` replaces it with one that
   * holds the bank's activities.
   */
  private _dictionary = new MccDictionary();

  constructor() {
    super(() => new SbpConnectTcpModel());
  }

  override initialize(activityData?: MccDictionaryDto, changeType?: IChangeType): void {
    // Has to come before the controls are built, since `getControls` reads the spheres from here
    // and would otherwise take them from the dictionary without data.
    this._dictionary = new MccDictionary(activityData);
    this.changeType = changeType;
    super.initialize({ useControlCounter: true });
    // Both subscriptions are made before `_proposeActivity` sets its values, so that those changes
    // can reach `_offerCodes` and the description too. `takeUntil$` ends them.
    this.valueChanges('ActivitySphere')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((sphere) => this._offerCodes(sphere));
    this.valueChanges('ActivityType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((code) => (this.mccText = this._dictionary.describe(code)));
    this._proposeActivity();
  }

  override getControls(): FormControlViewModel[] {
    // The name is both the value and the text of an item, because `_offerCodes` later looks the
    // sphere up by that name.
    const spheres = this._dictionary.spheres.map(({ businessCat }) => new SelectItemModel(businessCat, businessCat));
    return [
      new TextFormControlViewModel('NameTSP', '', {
        required: true,
        label: 'Название торговой точки',
        maxLength: 100,
        customValidators: ValidationService.notOnlySpaces(),
      }),
      new AutocompleteInputDaDataFormControlViewModel('AddressTsp', '', [], {
        required: true,
        label: 'Адрес торговой точки',
        maxLength: 250,
        customValidators: ValidationService.notOnlySpaces(),
      }),
      new SelectFormControlViewModel('ActivitySphere', null, spheres, { required: true, label: 'Сфера деятельности' }),
      new SelectFormControlViewModel('ActivityType', null, [], { required: true, label: 'Код MCC' }),
      new TextFormControlViewModel('ContactPersonTSP', '', {
        required: true,
        label: 'Контактное лицо',
        maxLength: 150,
        customValidators: ValidationService.notOnlySpaces(),
      }),
      new PhoneFormControlViewModel('ContactPhoneTSP', '', { required: true, label: 'Контактный телефон' }),
      new AutocompleteInputFormControlViewModel('ContactMail', '', this.getPreviousEmails(), {
        required: true,
        label: 'E-mail',
        allowInput: true,
        inputMode: 'email',
        maxLength: 100,
        customValidators: ValidationService.emailValidator,
      }),
    ];
  }

  /**
   * Without a point the form is left as it is, so an activity proposed by `initialize` stays.
   */
  override fromModel(point?: SbpTradePointDto): void {
    if (!point) return;
    this.setFormValue('NameTSP', point.nameTtTsp);
    this.setFormValue('AddressTsp', point.addressTsp);
    this.setFormValue('ContactPersonTSP', point.contactPersonTsp);
    this.setFormValue('ContactPhoneTSP', point.contactPhoneTsp);
    // A new sphere clears the code.
    this.setFormValue('ActivitySphere', point.activitySphere);
    this.setFormValue('ActivityType', point.activityType);
    this.setFormValue('ContactMail', point.contactEmail);
    // Set after the sphere, whose change puts the dictionary's group here. The group stored with
    // the point has the last word.
    this.GroupCat = point.groupCat;
  }

  override updateModel(point: SbpConnectTcpModel): void {
    const address = this.getFormValue('AddressTsp');
    point.NameTtTsp = this.getFormValue('NameTSP');
    // The Latin name is derived from the current name on each update, so the two can't drift
    // apart; a missing name is passed on as empty text.
    point.NameEnTtTsp = writeInLatin(this.getFormValue('NameTSP') ?? '');
    // The control may give an item or bare text: `{ Value: 'A' }` and `'A'` both become `'A'`. If
    // there is no address, null or undefined goes through unchanged.
    point.AddressTsp = address?.Value ?? address;
    point.ContactPersonTsp = this.getFormValue('ContactPersonTSP');
    point.ContactPhoneTsp = this.getFormValue('ContactPhoneTSP');
    point.ActivitySphere = this.getFormValue('ActivitySphere');
    point.ActivityType = this.getFormValue('ActivityType');
    point.ContactEmail = this.getFormValue('ContactMail');
    point.GroupCat = this.GroupCat;
  }

  /** Email addresses that the user has entered in earlier documents. */
  getPreviousEmails(): SelectItemModel[] {
    return readKnownEmails().map((email) => new SelectItemModel(email, email));
  }

  /** Proposes the company's registered activity. */
  private _proposeActivity(): void {
    const sphere = this._dictionary.findOwnSphere();
    if (!sphere) return;
    // The sphere goes first, because its change resets the code.
    this.setFormValue('ActivitySphere', sphere.businessCat, true, false);
    const { data } = sphere;
    // Among several codes, the first that `isOwn` accepts is chosen: of 1111 and 2222, where the
    // second is the company's own, 2222 is set. A single activity that comes without a list is
    // chosen in `_offerCodes` instead.
    if (Array.isArray(data) && data.length > 1) this.setFormValue('ActivityType', data.find(isOwn)?.mcc, true, false);
  }

  /**
   * Brings the codes, the chosen code and the group in line with the sphere. An empty or unknown
   * name finds no sphere, which leaves no codes on offer and `GroupCat` undefined.
   */
  private _offerCodes(name?: string | null): void {
    const codes = this.getControl<SelectFormControlViewModel>('ActivityType')!;
    const sphere = this._dictionary.findSphere(name);
    const offer = (list: MccDto[]) => codes.setItems(list.map(({ mcc }) => new SelectItemModel(mcc, mcc)));
    // A code of the former sphere must not stay chosen under the new one. If none is chosen, there
    // is nothing to reset.
    if (codes.CurrentValue) this.setFormValue('ActivityType', null, true, false);
    this.GroupCat = sphere?.groupCat;
    // `data` has three shapes. A list is offered for the user to choose from; a single object such
    // as `{ mcc: '1111' }` is offered and chosen at once; missing data empties the list.
    if (Array.isArray(sphere?.data)) offer(sphere.data);
    else if (sphere?.data) {
      offer([sphere.data]);
      this.setFormValue('ActivityType', sphere.data.mcc, true, false);
    } else offer([]);
  }
}
