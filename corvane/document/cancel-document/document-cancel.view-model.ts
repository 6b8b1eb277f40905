/*
 * Form with one required text field, whose value becomes the cause of a revocation request. The
 * constructor makes the request, puts the document's id and the date into it and then initializes
 * the form; after that, fromModel and updateModel carry the cause between the request and the
 * field.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentCancelRequest } from 'corvane/document/models/document-cancel-request';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';

/** The cause of a revocation. The request's date is the day on which the form was opened. */
export class DocumentCancelViewModel extends FormBaseViewModel<DocumentCancelRequest> {
  readonly DocDate = getBankNow();

  constructor(id?: DocumentId) {
    const request = new DocumentCancelRequest();
    // The request is a local constant made before super, so that the factory passed here returns
    // the same object that the lines below fill in.
    super(() => request);
    request.CancelDocId = id;
    request.DocDate = this.DocDate;
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    return [new TextAreaFormControlViewModel('Cause', '', { label: 'Причина отзыва', floatLabelMode: true, required: true, minRows: 1 })];
  }

  override fromModel({ Cause }: DocumentCancelRequest): void {
    this.setFormValue('Cause', Cause);
  }

  override updateModel(request: DocumentCancelRequest): void {
    request.Cause = this.getFormValue('Cause');
  }
}
