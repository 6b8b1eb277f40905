/*
 * Pairs a kind of document with its files as one optional row of a letter, valid when both fields
 * are filled or both are empty. Each field's validator reads the other field, so once initialize
 * has run, a change in either one rechecks its partner. fromModel and updateModel carry the row
 * between the controls and the attachment model.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { LetterDocumentDto } from '../mail-dictionaries';
import { CreditAttachmentModel } from '../mail-to-bank.model';

/** Files that are sent with a letter as a document of a certain kind. Rows that the user hasn't filled in don't count. */
export class CreditAttachmentFormViewModel extends FormBaseViewModel<CreditAttachmentModel, 'FileType' | 'File'> {
  constructor(
    private readonly _documents: LetterDocumentDto[],
    private readonly _limits: AttachmentLimits = {},
  ) {
    super(() => ({}));
  }

  get fileTypeFormControl(): FormControlViewModel {
    return this.ControlsMap.FileType;
  }

  get fileFormControl(): FormControlViewModel {
    return this.ControlsMap.File;
  }

  override getControls(): FormControlViewModel[] {
    // Builds a validator that complains only about the empty half of a half-filled row. With a
    // kind chosen and File still [], File gets the required error and FileType none; with both
    // empty, neither gets one. A control that doesn't exist counts as empty.
    const needs =
      (other: 'FileType' | 'File') =>
      ({ value }: { value: unknown }) =>
        isEmpty(value) && !isEmpty(this.getControl(other)?.CurrentValue) ? { required: true } : null;
    const items = this._documents.map(({ code, name }) => new SelectItemModel(code, name));
    return [
      new SelectFormControlViewModel('FileType', null, items, { required: false, label: 'Тип документа', customValidators: needs('File') }),
      new FileUploaderControlViewModel('File', { required: false, isMultiple: true, ...this._limits, customValidators: needs('FileType') }),
    ];
  }

  override initialize(): void {
    super.initialize();
    // Without emitEvent: false the two subscriptions would set each other off endlessly.
    this.valueChanges('File').subscribe(() => this.ControlsMap.FileType.Control.updateValueAndValidity({ emitEvent: false }));
    this.valueChanges('FileType').subscribe(() => this.ControlsMap.File.Control.updateValueAndValidity({ emitEvent: false }));
  }

  override fromModel({ file, fileTypeCode }: CreditAttachmentModel): void {
    this.setFormValue('FileType', fileTypeCode);
    // A single file becomes a list of one, and a missing file an empty list.
    this.setFormValue('File', [file ?? []].flat());
  }

  override updateModel(attachment: CreditAttachmentModel): void {
    attachment.fileTypeCode = this.getFormValue('FileType') ?? undefined;
    attachment.file = this.getFormValue('File');
  }
}

function isEmpty(value: unknown): boolean {
  // An empty array is truthy, so its length is checked separately.
  return !value || (Array.isArray(value) && !value.length);
}
