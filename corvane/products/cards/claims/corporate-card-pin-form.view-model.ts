/*
 * Collects a new PIN in two matching fields and puts it into a claim in encrypted form. The card
 * and the public key must be set before use. Encryption is asynchronous while updateModel is not,
 * so encryptPin stores its result in the model and updateModel picks it up from there. encryptPin
 * therefore has to complete before the claim is built.
 */
import { ValidatorFn } from '@angular/forms';
import { map, Observable, takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { publicEncrypt } from 'corvane/core/utils/public-encrypt';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { CardProcStatus } from '../enums/card-proc-status.enum';
import { PinChangeAction } from '../enums/pin-change-action.enum';
import { DocumentCardPinModel } from './document-card-pin.model';

/**
 * Sets both the mask and the minimum length, so a PIN that is too short or too long can't be
 * entered as valid.
 */
const pinLength = 4;

/** The name of the document type's setting that contains the public key for PINs. */
export const pinKeySetting = 'pinPublicKey';

/** A new PIN, typed twice. */
export class CorporateCardPinFormViewModel extends DocumentCreateFormViewModel<DocumentCardPinModel, 'Pin' | 'PinRepeat'> {
  card?: CardModel;
  /** The bank's public key in Base64. */
  publicKey = '';

  /**
   * Undefined until encryptPin has completed for the first time.
   */
  private _hiddenPin?: string;

  constructor() {
    super(DocumentTypes.card_pin_request, DocumentModules.rozuvoz, () => new DocumentCardPinModel());
    this.NeedButtons = [new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 10)];
    this.ButtonModels = this.NeedButtons;
  }

  /** A new card needs its first PIN; otherwise the PIN is changed. */
  get Action(): PinChangeAction {
    // Any other status, and a missing card too, gives PinChange.
    return this.card?.ProcStatus === CardProcStatus.SetPin ? PinChangeAction.PinSet : PinChangeAction.PinChange;
  }

  get FormTitle(): string {
    return this.Action === PinChangeAction.PinSet ? 'Установка ПИН-кода' : 'Изменение ПИН-кода';
  }

  override initialize(): void {
    super.initialize();
    // Check the repeated PIN again: the typo may have been in the first field.
    this.valueChanges('Pin')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.ControlsMap.PinRepeat.Control.updateValueAndValidity());
  }

  override getControls(): FormControlViewModel[] {
    // An empty repetition passes here, as the required option already reports it. The first field
    // is read at the time of the check: with 4821 in it, 4812 gives the error and 4821 passes.
    const isSame: ValidatorFn = ({ value }) =>
      !value || value === this.getFormValue('Pin') ? null : { pinRepeat: { message: 'ПИН-коды не совпадают' } };
    const pin = (name: 'Pin' | 'PinRepeat', label: string, customValidators: ValidatorFn[]) =>
      new TextFormControlViewModel(name, '', {
        required: true,
        label,
        inputType: 'password',
        inputMode: 'numeric',
        autocomplete: 'new-password',
        kwMask: { mask: '9'.repeat(pinLength) },
        minLength: pinLength,
        customValidators,
      });
    // The rules for a PIN are checked on the first field alone; the second must merely equal it.
    return [pin('Pin', 'ПИН-код', [ValidationService.pinCodeValidator]), pin('PinRepeat', 'ПИН-код ещё раз', [isSame])];
  }

  /** Encrypts the PIN, as the claim contains it only in encrypted form. */
  encryptPin(): Observable<void> {
    // The result is stored only when a caller subscribes. Each run takes the present value of the
    // field, so a corrected PIN replaces the earlier result. The void operator keeps the encrypted
    // text out of the emitted value.
    return publicEncrypt(this.publicKey, String(this.getFormValue('Pin'))).pipe(map((hidden) => void (this._hiddenPin = hidden)));
  }

  override updateModel(claim: DocumentCardPinModel): void {
    claim.CardId = this.card?.Id;
    claim.Action = this.Action;
    // Holds the result of the last completed encryption, not the field's present value.
    claim.HiddenPin = this._hiddenPin;
  }
}
