/*
 * Holds the form in which the user picks a new purpose for a cash payment from the bank's
 * wordings. `initialize` takes in the fixed texts and the wordings, `getControls` turns the
 * wordings into options, and `updateModel` copies the chosen code into the claim. The control
 * holds only a code, and the matching text is looked up when needed.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { assertArray } from 'corvane/core/utils/array.utils';
import { guid } from 'corvane/core/utils/guid';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { ChangePurposeClaim } from './change-purpose.claim';
import type { PurposePartsDto } from './self-collection.service';
import type { SelfInkassOperation } from './self-inkass-operation.model';

/**
 * Changes the purpose of a self-collection, which is cash that the company has paid in at a terminal. The bank sets the beginning and
 * the end of the text, and the user chooses the middle part.
 */
export class ChangeDescriptionFormViewModel extends FormBaseViewModel<ChangePurposeClaim, 'Description'> {
  Ground1 = '';
  Ground3 = '';

  /**
   * Fixed for the life of the form and written over the claim's own value, so a claim filled again
   * from this form keeps the same id.
   */
  private readonly _clientUuid = guid();
  private _wordings: PurposePartsDto['descriptions'] = [];

  constructor(readonly Operation: SelfInkassOperation) {
    super(() => new ChangePurposeClaim());
  }

  /**
   * Undefined until the chosen code matches one of the wordings.
   */
  get SelectedDescription(): { Description: string } | undefined {
    const wording = this._wordings.find(({ code }) => code === this.getFormValue('Description'));
    return wording && { Description: wording.description };
  }

  /**
   * The wordings are stored before the base class initializes, because `getControls` builds the
   * options from them. Without `parts` the texts are empty.
   */
  override initialize(parts?: PurposePartsDto): void {
    this.Ground1 = parts?.ground1 ?? '';
    this.Ground3 = parts?.ground3 ?? '';
    this._wordings = assertArray(parts?.descriptions);
    super.initialize();
  }

  override getControls(): FormControlViewModel[] {
    const items = this._wordings.map(({ code, description }) => new SelectItemModel(code, description));
    return [
      new SelectFormControlViewModel('Description', null, items, {
        label: 'За что внесены деньги',
        placeholder: 'Выберите назначение',
        required: true,
      }),
    ];
  }

  /**
   * Only the code of the wording is copied, not its text.
   */
  override updateModel(claim: ChangePurposeClaim): void {
    claim.ClientUuid = this._clientUuid;
    claim.LineId = this.Operation.Id;
    claim.clientId = this.Operation.clientId;
    claim.DescriptionCode = this.getFormValue('Description');
  }
}
