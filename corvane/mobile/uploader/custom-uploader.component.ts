import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';

const megabyte = 1024 * 1024;

/** The attachments of a payment order: the control's value is the list of files. */
@Component({
  selector: 'app-custom-uploader',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomAlertComponent, CustomHintComponent, CustomIconComponent, ExpandableBlockComponent, TranslatePipe],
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
    return this._extensions.join(', ');
  }

  /** What the phone's file dialog offers. */
  get accept(): string {
    return this._extensions.map((extension) => `.${extension}`).join();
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

  private get _extensions(): string[] {
    return (this.extensions ?? []).map((extension) => extension.replace(/^\./, '').toLowerCase());
  }

  private _findError(files: File[]): string {
    const extensions = this._extensions;
    const foreign = extensions.length && files.find(({ name }) => !extensions.includes(name.split('.').pop()!.toLowerCase()));
    if (foreign) return this._describe('Файл этого типа прикрепить нельзя', foreign.name);

    const { maxFileSize, totalFilesSize } = this;
    const large = maxFileSize && files.find(({ size }) => size > maxFileSize);
    if (large) return this._describe('Размер одного файла не должен превышать', this._inMegabytes(maxFileSize));

    const total = [...this.files, ...files].reduce((sum, { size }) => sum + size, 0);
    if (totalFilesSize && total > totalFilesSize)
      return this._describe('Общий размер файлов не должен превышать', this._inMegabytes(totalFilesSize));
    return '';
  }

  private _describe(rule: string, detail: string): string {
    return `${this._translate.instant(rule)}: ${detail}`;
  }

  private _inMegabytes(size: number): string {
    return `${Math.round((size / megabyte) * 10) / 10} ${this._translate.instant('МБ')}`;
  }

  private _setFiles(files: File[]): void {
    this.control.setValue(files);
    this.control.markAsDirty();
    this.control.markAsTouched();
  }
}
