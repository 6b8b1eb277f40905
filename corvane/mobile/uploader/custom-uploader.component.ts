import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { escapeHtml } from 'corvane/core/utils/html.utils';
import { AttachButtonComponent } from 'corvane/form-controls/components/file/attach-button.component';
import { AttachedFileComponent } from 'corvane/form-controls/components/file/attached-file.component';
import { findFileError, readExtensions, toAccept } from 'corvane/form-controls/components/file/file-rules';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';

/** The attachments of a payment order: the control's value is the list of files. */
@Component({
  selector: 'app-custom-uploader',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AttachButtonComponent,
    AttachedFileComponent,
    CustomAlertComponent,
    CustomHintComponent,
    ExpandableBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './custom-uploader.component.html',
  styleUrl: './custom-uploader.component.scss',
})
export class CustomUploaderComponent {
  @Input() hint?: string;
  /** In bytes, as is the total. */
  @Input() maxFileSize?: number;
  @Input() totalFilesSize?: number;
  @Input() extensions?: string[] = [];
  @Input({ required: true }) control!: AbstractControl;

  errorText = '';
  isErrorShown = false;

  constructor(private readonly _translate: TranslateService) {}

  get files(): File[] {
    return this.control.value ?? [];
  }

  get formattedExtensions(): string {
    return readExtensions(this.extensions).join(', ');
  }

  protected get accept(): string {
    return toAccept(readExtensions(this.extensions));
  }

  addFiles(input: HTMLInputElement): void {
    const files = [...(input.files ?? [])];
    // The same file may be chosen again after it was removed.
    input.value = '';
    if (!files.length) return;

    this.errorText = this._findError(files);
    if (this.errorText) this.toggleErrorAlert();
    else this._setFiles([...this.files, ...files]);
  }

  deleteFile(index: number): void {
    this._setFiles(this.files.filter((_, position) => position !== index));
  }

  toggleErrorAlert(): void {
    this.isErrorShown = !this.isErrorShown;
  }

  private _findError(files: File[]): string {
    const limits = { extensions: this.extensions, singleSize: this.maxFileSize, totalSize: this.totalFilesSize };
    let attached = this.files.reduce((sum, { size }) => sum + size, 0);
    for (const file of files) {
      const error = findFileError(file, limits, attached, this._translate);
      // The alert shows markup.
      if (error) return `${escapeHtml(file.name)}: ${error}`;
      attached += file.size;
    }
    return '';
  }

  private _setFiles(files: File[]): void {
    this.control.setValue(files);
    this.control.markAsDirty();
    this.control.markAsTouched();
  }
}
