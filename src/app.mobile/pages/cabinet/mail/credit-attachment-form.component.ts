/*
 * Draws the choice of document kind and the file upload as two controls of one form, and holds no
 * state of its own.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { FileUploadFormControlComponent } from 'corvane/form-controls/components/file/file-upload-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CreditAttachmentFormViewModel } from 'corvane/mail/form/credit-attachment-form.view-model';

/** The files of a letter, with the kind of document they contain. */
@Component({
  selector: 'kw-credit-attachment-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomSelectFormControlComponent, FileUploadFormControlComponent],
  template: `
    <select-control useScrollToControl [model]="model.fileTypeFormControl" [form]="model.Form" />
    <file-uploader-control useScrollToControl [model]="model.fileFormControl" [form]="model.Form" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
    }
  `,
})
export class CreditAttachmentFormComponent {
  /**
   * The parent creates the model and keeps it, so it can read the chosen kind and files from the
   * same object. Angular sets the input after construction, which is why it carries no initial
   * value here.
   */
  @Input({ required: true }) model!: CreditAttachmentFormViewModel;
}
