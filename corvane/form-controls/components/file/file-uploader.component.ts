import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { FileUploadViewModel } from 'corvane/form-controls/view-models/file-upload.view-model';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';

/** A file of the list: just picked, refused, handed back after a failed upload, or held by the server. */
export type ListedFile = (File | FileUploadViewModel) & {
  /** Why the file can't be sent. */
  ErrorMessage?: string;
  /** Its upload has failed. */
  Error?: unknown;
};

const icons: [Icons, RegExp][] = [
  [Icons.file_pdf, /\.pdf$/i],
  [Icons.file_xls, /\.(xlsx?|csv|ods)$/i],
  [Icons.file_image, /\.(jpe?g|png|gif|bmp|tiff?|heic|webp)$/i],
  [Icons.file_archive, /\.(zip|rar|7z)$/i],
];
const kilobyte = 1024;
const megabyte = 1024 * kilobyte;

/** The place to attach files, and the list of those attached. Refused files are listed with the reason and go no further. */
@Component({
  selector: 'file-uploader',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  templateUrl: './file-uploader.component.html',
  styleUrl: './file-uploader.component.scss',
})
export class FileUploaderComponent {
  /** The files that will be sent. */
  @Input() accepted: ListedFile[] = [];
  @Input({ transform: booleanAttribute }) isMultiple = false;
  @Input() allowedExtensions?: string[];
  /** The size of one file, in bytes. */
  @Input() maxFilesSize?: number;
  @Input({ transform: booleanAttribute }) showUpload = true;
  @Input({ transform: booleanAttribute }) showDragAndDrop = true;
  @Input({ transform: booleanAttribute }) showList = true;
  @Input({ transform: booleanAttribute }) disabled = false;
  @Input() describedBy?: string;
  @Output() readonly pick = new EventEmitter<File[]>();
  @Output() readonly remove = new EventEmitter<ListedFile>();

  @ViewChild('fileInput', { static: true }) fileInput!: ElementRef<HTMLInputElement>;

  IsOpened = true;
  private _refused: ListedFile[] = [];

  constructor(private readonly _translate: TranslateService) {}

  get files(): ListedFile[] {
    return [...this.accepted, ...this._refused];
  }

  get formattedAllowedExtensions(): string {
    return this._extensions.join(', ');
  }

  /** What the phone's file dialog offers. */
  protected get accept(): string {
    return this._extensions.map((extension) => `.${extension}`).join();
  }

  openFileDialog(): void {
    this.fileInput.nativeElement.click();
  }

  handleFiles(event: Event): void {
    const input = event.target as HTMLInputElement;
    const picked: ListedFile[] = [...(input.files ?? [])];
    // The same file may be chosen again after it was removed.
    input.value = '';
    if (!picked.length) return;

    for (const file of picked) file.ErrorMessage = this._findError(file as File);
    this._refused = picked.filter(({ ErrorMessage }) => ErrorMessage);
    this.IsOpened = true;
    const accepted = picked.filter(({ ErrorMessage }) => !ErrorMessage) as File[];
    if (accepted.length) this.pick.emit(accepted);
  }

  protected removeFile(file: ListedFile): void {
    if (this._refused.includes(file)) this._refused = this._refused.filter((other) => other !== file);
    else this.remove.emit(file);
  }

  protected getName(file: ListedFile): string {
    return file instanceof File ? file.name : file.FullName;
  }

  protected getIcon(file: ListedFile): Icons {
    return icons.find(([, extension]) => extension.test(this.getName(file)))?.[0] ?? Icons.file_doc;
  }

  protected getSize(file: ListedFile): string {
    return this._formatSize(file instanceof File ? file.size : file.Size);
  }

  protected getError(file: ListedFile): string {
    return file.ErrorMessage || (file.Error ? this._translate.instant('Не удалось отправить файл') : '');
  }

  private get _extensions(): string[] {
    return (this.allowedExtensions ?? []).map((extension) => extension.trim().replace(/^\./, '').toLowerCase()).filter(Boolean);
  }

  private _findError({ name, size }: File): string {
    const extensions = this._extensions;
    if (extensions.length && !extensions.includes(name.split('.').pop()!.toLowerCase())) {
      return this._translate.instant('Файл этого типа прикрепить нельзя');
    }
    if (!this.maxFilesSize || size <= this.maxFilesSize) return '';
    return `${this._translate.instant('Размер одного файла не должен превышать')} ${this._formatSize(this.maxFilesSize)}`;
  }

  private _formatSize(bytes: number): string {
    const [unit, name] = bytes < megabyte ? [kilobyte, 'КБ'] : [megabyte, 'МБ'];
    const size = Math.max(0.1, Math.round((bytes / unit) * 10) / 10);
    return `${String(size).replace('.', ',')} ${this._translate.instant(name)}`;
  }
}
