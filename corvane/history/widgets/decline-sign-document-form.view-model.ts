/*
 * Collects the reason for a refusal together with the Id of the document it concerns. The
 * constructor puts the Id into a hidden control, the user fills in the required reason, and
 * updateModel copies both form values into the model.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { assertArray } from 'corvane/core/utils/array.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export class DeclineSignDocumentModel {
  reason = '';
  docId?: DocumentId;
}

interface Declined {
  Id?: DocumentId;
}

/** The user's reason for refusing to sign a document. */
export class DeclineSignDocumentFormViewModel extends FormBaseViewModel<DeclineSignDocumentModel, 'docId' | 'reason'> {
  constructor(documents: Declined | Declined[]) {
    super(() => new DeclineSignDocumentModel());
    this.initialize();
    // The form is initialized first, then the Id is written into it. An array contributes the Id
    // of its first document, and an empty one leaves docId undefined.
    this.setFormValue('docId', assertArray(documents)[0]?.Id);
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('reason', '', { required: true, placeholder: 'Причина отказа', label: 'Причина отказа' }),
      new HiddenFormControlViewModel('docId'),
    ];
  }

  override updateModel(model: DeclineSignDocumentModel): void {
    model.reason = this.getFormValue('reason');
    model.docId = this.getFormValue('docId');
  }
}
