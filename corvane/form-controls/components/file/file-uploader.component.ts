import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { FileChangeViewModel } from 'corvane/form-controls/view-models/file-change.view-model';
import { FileUploadViewModel } from 'corvane/form-controls/view-models/file-upload.view-model';
import { AccordionItemMobileComponent } from 'corvane/shared/components/expandable/accordion-item-mobile.component';
import { AttachButtonComponent } from './attach-button.component';
import { AttachedFileComponent } from './attached-file.component';
import { findFileError, isSameFile, readExtensions, toAccept, withAllowedEnding } from './file-rules';

/** A file of the list: just chosen, refused, returned after a failed upload, or stored on the server. */
export type ListedFile = (File | FileUploadViewModel) & {
  /** Why the file can't be sent. */
  ErrorMessage?: string;
  /** Its upload has failed. */
  Error?: unknown;
};

/** The button to attach files, and the list of files. Refused files are listed with the reason and aren't sent. */
@Component({
  selector: 'file-uploader',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccordionItemMobileComponent, AttachButtonComponent, AttachedFileComponent, TranslatePipe],
  templateUrl: './file-uploader.component.html',
  styles: `
    :host {
      display: block;
    }
  `,
})
export class FileUploaderComponent {
  /** The files that will be sent. */
  @Input() accepted: ListedFile[] = [];
  /** The refused files, each with its reason. */
  @Input() refused: ListedFile[] = [];
  @Input({ transform: booleanAttribute }) isMultiple = false;
  @Input() allowedExtensions?: string[];
  /** In bytes, for one file and for all together. */
  @Input() maxSingleFileSize?: number;
  @Input() maxFilesSize?: number;
  /** The size of all files of the document, when not all of them are in `accepted`. */
  @Input() attachedSize?: () => number;
  @Input() maxFileNameLength?: number;
  @Input() fileNamePattern?: RegExp;
  @Input({ transform: booleanAttribute }) showUpload = true;
  @Input({ transform: booleanAttribute }) showDragAndDrop = true;
  @Input({ transform: booleanAttribute }) showList = true;
  @Input({ transform: booleanAttribute }) disabled = false;
  @Input() describedBy?: string;
  @Output() readonly pick = new EventEmitter<File[]>();
  @Output() readonly refuse = new EventEmitter<ListedFile[]>();
  @Output() readonly remove = new EventEmitter<ListedFile>();

  @ViewChild('fileInput', { static: true }) fileInput!: ElementRef<HTMLInputElement>;
  @ViewChild(AccordionItemMobileComponent) private readonly _list?: AccordionItemMobileComponent;

  constructor(private readonly _translate: TranslateService) {}

  /** Whether the list is open. */
  get IsOpened(): boolean {
    return this._list?.Show ?? true;
  }

  get files(): ListedFile[] {
    return [...this.accepted, ...this.refused];
  }

  get formattedAllowedExtensions(): string {
    return this._extensions.join(', ');
  }

  protected get accept(): string {
    return toAccept(this._extensions);
  }

  openFileDialog(): void {
    this.fileInput.nativeElement.click();
  }

  handleFiles(event: Event): void {
    const input = event.target as HTMLInputElement;
    const picked: ListedFile[] = [...(input.files ?? [])]
      .map((file) => withAllowedEnding(file, this.allowedExtensions))
      .filter((file) => !this._isAttached(file));
    // Otherwise the same file couldn't be chosen again after it was removed.
    input.value = '';
    if (!picked.length) return;

    this.findErrors(picked);
    // A refused file stays in the list until the user removes it or chooses it again.
    const isStill = (file: ListedFile) => this.isMultiple && !picked.some((other) => this.getName(other) === this.getName(file));
    this.refuse.emit([...this.refused.filter(isStill), ...picked.filter(({ ErrorMessage }) => ErrorMessage)]);
    if (this._list) this._list.Show = true;
    const accepted = picked.filter(({ ErrorMessage }) => !ErrorMessage) as File[];
    if (accepted.length) this.pick.emit(accepted);
  }

  protected removeFile(file: ListedFile): void {
    if (this.refused.includes(file)) this.refuse.emit(this.refused.filter((other) => other !== file));
    else this.remove.emit(file);
  }

  protected getName(file: ListedFile): string {
    return file instanceof File ? file.name : file.FullName;
  }

  protected getSize(file: ListedFile): number {
    return file instanceof File ? file.size : file.Size;
  }

  protected getError(file: ListedFile): string {
    return file.ErrorMessage || (file.Error ? this._translate.instant('Не удалось отправить файл') : '');
  }

  /** A field for one file accepts the same file again, as it replaces the old one. */
  private _isAttached(file: File): boolean {
    const picked = this.accepted.map((other) => (other instanceof FileChangeViewModel ? other.File : other));
    return this.isMultiple && picked.some((other) => other instanceof File && isSameFile(file, other));
  }

  private findErrors(picked: ListedFile[]): void {
    const limits = {
      extensions: this.allowedExtensions,
      singleSize: this.maxSingleFileSize,
      totalSize: this.maxFilesSize,
      nameLength: this.maxFileNameLength,
      namePattern: this.fileNamePattern,
    };
    const own = this.accepted.reduce((sum, file) => sum + this.getSize(file), 0);
    // In a field for one file the new file replaces the old one.
    let attached = (this.attachedSize?.() ?? own) - (this.isMultiple ? 0 : own);
    for (const file of picked) {
      file.ErrorMessage = findFileError(file as File, limits, attached, this._translate);
      if (!file.ErrorMessage) attached += this.getSize(file);
    }
  }

  private get _extensions(): string[] {
    return readExtensions(this.allowedExtensions);
  }
}
