/*
 * Connects the file list to the form's model. The uploader checks what the user picks and reports
 * accepted, refused and removed files, and this component turns those reports into a new value for
 * the model. Files that the server already holds are marked as removed and kept in the value,
 * while files that were only picked are dropped from it. The model can also ask for the phone's
 * dialog, which is why a subscription follows the current model.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { FileChangeViewModel } from 'corvane/form-controls/view-models/file-change.view-model';
import { FileUploadViewModel } from 'corvane/form-controls/view-models/file-upload.view-model';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FileUploaderIdentityControlViewModel } from 'corvane/form-controls/view-models/file-uploader-identity-control.view-model';
import { FileUploaderComponent, ListedFile } from './file-uploader.component';

/** The files of a document. Their contents are read only when the form has been saved. */
@Component({
  selector: 'file-uploader-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, FileUploaderComponent, TranslatePipe],
  template: `
    @if (model) {
      <control-layout plain hideHint [model]="model">
        <file-uploader
          [accepted]="files"
          [refused]="model.Refused"
          [isMultiple]="model.IsMultiple"
          [allowedExtensions]="model.AllowedExtensions"
          [maxSingleFileSize]="model.MaxSingleFileSize"
          [maxFilesSize]="model.MaxFilesSize"
          [attachedSize]="model.ControlOptions.attachedSize"
          [maxFileNameLength]="model.ControlOptions.maxFileNameLength"
          [fileNamePattern]="model.ControlOptions.fileNamePattern"
          [disabled]="model.Readonly || model.Disabled"
          [describedBy]="fieldId + '-hint'"
          (pick)="addFiles($event)"
          (refuse)="model.setRefused($event)"
          (remove)="removeFile($event)"
        />
        @if (model.Hint) {
          <p belowField [id]="fieldId + '-hint'">{{ model.Hint | translate }}</p>
        }
      </control-layout>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin-top: var(--space-1);
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class FileUploadFormControlComponent
  extends FormControlMobileComponent<FileUploaderControlViewModel<ListedFile>>
  implements OnDestroy
{
  /**
   * Undefined while there is no model, as the template then renders nothing.
   */
  @ViewChild(FileUploaderComponent) uploader?: FileUploaderComponent;

  private _dialogRequests?: Subscription;

  /** Removed files of the server stay in the control's value, but aren't shown. */
  get files(): ListedFile[] {
    // A plain `File` has no `IsRemove`, hence the test with `in` before the property is read.
    return this._value.filter((file) => !('IsRemove' in file && file.IsRemove));
  }

  ngOnDestroy(): void {
    this._dialogRequests?.unsubscribe();
  }

  protected override onSetModel(): void {
    // The former model must be let go first, or its requests would still open the dialog of this
    // field. The uploader is looked up at the time of the request, so it needn't exist yet when
    // the model is set.
    this._dialogRequests?.unsubscribe();
    this._dialogRequests = this.model?.OpenFileDialogRequested.subscribe(() => this.uploader?.openFileDialog());
  }

  protected addFiles(picked: File[]): void {
    // An identity model holds wrapped files, so the picked ones are wrapped before they join its
    // value.
    const files = this._isIdentity ? picked.map((file) => new FileChangeViewModel(file)) : picked;
    if (this.model?.IsMultiple) this.model.setFiles([...this._value, ...files]);
    else this._replaceFile(files[0]);
  }

  protected removeFile(file: ListedFile): void {
    // Only a file with an Id is known to the server. Marking it keeps it in the value, so the
    // removal isn't lost with the object.
    const isHeldByServer = file instanceof FileUploadViewModel && file.Id;
    if (isHeldByServer) file.markAsRemove();
    // The model gets a new array in both cases, even when the same files stay in it.
    this.model?.setFiles(isHeldByServer ? [...this._value] : this._value.filter((other) => other !== file));
  }

  private get _isIdentity(): boolean {
    return (this.model as unknown) instanceof FileUploaderIdentityControlViewModel;
  }

  private get _value(): ListedFile[] {
    return this.model?.CurrentValue ?? [];
  }

  /** In a field for one file the new file replaces the old one. */
  private _replaceFile(file: ListedFile): void {
    // Only the server's files outlive a replacement, and they are marked as removed. With a stored
    // file 7 and a picked file a, picking b leaves 7 (marked) and b, and the list shows just b.
    const held = this._value.filter((other) => other instanceof FileUploadViewModel && other.Id) as FileUploadViewModel[];
    for (const other of held) other.markAsRemove();
    this.model?.setFiles([...held, file]);
  }
}
