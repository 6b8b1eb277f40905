/*
 * Attaches files to a form control and tells the user why a file was refused. `addFiles` takes the
 * choice from the input, `_sort` checks it file by file against the limits, and `_setFiles` writes
 * the new list to the control. The component keeps no list of its own, so the control's value is
 * the one source for display, checks and removal.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { escapeHtml } from 'corvane/core/utils/html.utils';
import { AttachButtonComponent } from 'corvane/form-controls/components/file/attach-button.component';
import { AttachedFileComponent } from 'corvane/form-controls/components/file/attached-file.component';
import { findFileError, isSameFile, readExtensions, toAccept, withAllowedEnding } from 'corvane/form-controls/components/file/file-rules';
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
  /** In bytes, like `totalFilesSize`. */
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

  /**
   * The browser's dialog only suggests these types and the user can get past them, so `_sort`
   * checks each file again.
   */
  protected get accept(): string {
    return toAccept(readExtensions(this.extensions));
  }

  addFiles(input: HTMLInputElement): void {
    // Copied into an array first, because emptying the input also empties its `files`.
    const files = [...(input.files ?? [])].map((file) => withAllowedEnding(file, this.extensions));
    // Otherwise the same file couldn't be chosen again after it was removed.
    input.value = '';
    if (!files.length) return;

    const { fitting, errors } = this._sort(files);
    // Files that fit are attached even if others are refused. If none fits, the control isn't
    // touched and doesn't become dirty.
    if (fitting.length) this._setFiles([...this.files, ...fitting]);
    this.errorText = errors.join('<br>');
    if (this.errorText) this.toggleErrorAlert();
  }

  deleteFile(index: number): void {
    this._setFiles(this.files.filter((_, position) => position !== index));
  }

  toggleErrorAlert(): void {
    this.isErrorShown = !this.isErrorShown;
  }

  /** Separates files that can be attached from those that can't. Files that are attached already are skipped. */
  private _sort(files: File[]): { fitting: File[]; errors: string[] } {
    const limits = { extensions: this.extensions, singleSize: this.maxFileSize, totalSize: this.totalFilesSize };
    const fitting: File[] = [];
    const errors: string[] = [];
    for (const file of files) {
      // Includes the files accepted earlier in this loop, so a duplicate within one choice is
      // found and the total grows. With 10 bytes attached and a total of 70, a file of 15 fits,
      // and one of 50 after it would make 75. A refused file adds nothing, so a smaller one after
      // it can still fit.
      const attached = [...this.files, ...fitting];
      if (attached.some((other) => isSameFile(file, other))) continue;
      const size = attached.reduce((sum, other) => sum + other.size, 0);
      const error = findFileError(file, limits, size, this._translate);
      // The alert shows markup, so the name is escaped.
      if (error) errors.push(`${escapeHtml(file.name)}: ${error}`);
      else fitting.push(file);
    }
    return { fitting, errors };
  }

  /**
   * Takes a new array each time. `setValue` alone leaves a control pristine and untouched, so both
   * marks are set here as for a user's edit.
   */
  private _setFiles(files: File[]): void {
    this.control.setValue(files);
    this.control.markAsDirty();
    this.control.markAsTouched();
  }
}
