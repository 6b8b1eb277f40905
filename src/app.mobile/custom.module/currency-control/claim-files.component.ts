/*
 * Shows a claim's stored attachments above the field for new files, both inside one form group.
 * The component keeps no list of its own: it reads everything from the model and passes removals
 * back to it. The note appears only while both lists are empty, so one stored attachment or one
 * newly chosen file is enough to hide it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { AttachmentModel } from 'corvane/document/models/attachment.model';
import type { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { AttachedFilesComponent } from 'corvane/form-controls/components/file/attached-files.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';

/**
 * Names just the members that the template uses, so a view model of another kind fits as long as
 * it has a Files field and these members.
 */
interface FormWithFiles extends Pick<FormBaseViewModel<never, 'Files'>, 'Form' | 'getControl' | 'getFormValue'> {
  /**
   * May be absent; the note's condition treats that the same as an empty list.
   */
  Attachments?: AttachmentModel[];
  deleteAttach(file: AttachmentModel): void;
}

/** The files of a claim: those that the bank already has, and new ones. */
@Component({
  selector: 'claim-files',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AttachedFilesComponent, ClaimFieldsComponent, KwFormGroupMobileComponent, TranslatePipe],
  template: `
    <kw-form-group>
      <attached-files [files]="model.Attachments" (remove)="model.deleteAttach($event)" />
      <claim-fields [form]="$any(model)" [names]="['Files']" />
      @if (note && !model.Attachments?.length && !model.getFormValue('Files')?.length) {
        <p class="note">{{ note | translate }}</p>
      }
    </kw-form-group>
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class ClaimFilesComponent {
  @Input({ required: true }) model!: FormWithFiles;
  /** Tells what the bank does with a claim without files. */
  @Input() note = '';
}
