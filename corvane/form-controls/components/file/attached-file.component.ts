/*
 * Shows one attachment as a row with an icon, its name, size and error, and a button to remove it.
 * With a `source` the name is a button that opens the stored file; without one it is plain text.
 * The component changes no data: it only reports a tap on the bin, and the parent must take the
 * file out of its list.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { FieldButtonComponent } from 'corvane/form-controls/components/base/field-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { AttachmentDownloadDirective } from 'corvane/mobile/file-share/attachment-download.directive';
import { formatFileSize } from './file-rules';

/** A file that the server keeps with a document. */
export interface StoredFile {
  FileName?: string;
  FileSize?: number;
  URI?: string;
}

/**
 * The first match wins, and a name that matches none gets the general document icon. The patterns
 * look at the end of the name, so "report.pdf.zip" counts as an archive.
 */
const icons: [Icons, RegExp][] = [
  [Icons.file_pdf, /\.pdf$/i],
  [Icons.file_xls, /\.(xlsx?|csv|ods)$/i],
  [Icons.file_image, /\.(jpe?g|png|gif|bmp|tiff?|heic|webp)$/i],
  [Icons.file_archive, /\.(zip|rar|7z)$/i],
];

/** A file in a list of attachments. */
@Component({
  selector: 'attached-file',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AttachmentDownloadDirective, CustomIconComponent, FieldButtonComponent, TranslatePipe],
  template: `
    <app-custom-icon width="28" height="28" [name]="icon" />
    <span class="about">
      @if (source) {
        <button type="button" class="name" [attachmentDownload]="source">{{ name }}</button>
      } @else {
        <span>{{ name }}</span>
      }
      @if (size) {
        <small>{{ formattedSize }}</small>
      }
      @if (error) {
        <small class="error" role="alert">{{ error }}</small>
      }
    </span>
    @if (!locked) {
      <button type="button" fieldButton="bin" [attr.aria-label]="('Удалить' | translate) + ' ' + name" (click)="remove.emit()"></button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: 56px;
      padding-block: var(--space-1);
    }

    .about {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .error {
      color: var(--danger);
    }

    .name {
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
      overflow-wrap: anywhere;
    }

    [fieldButton] {
      margin-right: calc(-1 * var(--space-3));
    }
  `,
})
export class AttachedFileComponent {
  @Input({ required: true }) name!: string;
  /** In bytes. */
  @Input() size?: number;
  /** Where the server keeps the file: a tap on the name opens it. */
  @Input() source?: StoredFile;
  /** Why the file can't be sent, or why sending it has failed. */
  @Input() error = '';
  /**
   * Hides the bin. Through the transform, the bare attribute `locked` also counts as true.
   */
  @Input({ transform: booleanAttribute }) locked = false;
  @Output() readonly remove = new EventEmitter<void>();

  constructor(private readonly _translate: TranslateService) {}

  protected get icon(): Icons {
    // Without the `g` flag a pattern keeps no position between calls, so the shared patterns give
    // the same answer each time the getter runs.
    return icons.find(([, extension]) => extension.test(this.name))?.[0] ?? Icons.file_doc;
  }

  protected get formattedSize(): string {
    // The template asks for this only when the size isn't zero or missing. Small files are shown
    // as at least 0.1 of a unit: 10 bytes read "0,1 КБ", and 3000 bytes read "2,9 КБ".
    return formatFileSize(this.size ?? 0, this._translate);
  }
}
