import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AttachedFileComponent, StoredFile } from './attached-file.component';

/**
 * The files that a saved document already has. A tap opens a file, the bin removes it. New files are chosen in the field below:
 *
 *     <attached-files [files]="Model.Attachments" (remove)="Model.deleteAttach($event)" />
 *     <file-uploader-control [model]="Model.ControlsMap.Files" [form]="Model.Form" />
 */
@Component({
  selector: 'attached-files',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AttachedFileComponent, TranslatePipe],
  template: `
    @if (files?.length) {
      <h3>{{ 'Приложенные документы' | translate }}{{ counted ? ': ' + files?.length : '' }}</h3>
      @for (file of files; track file) {
        <attached-file
          [name]="file.FileName || ('Документ без названия' | translate)"
          [size]="file.FileSize"
          [source]="file"
          [locked]="locked"
          (remove)="remove.emit(file)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    h3 {
      margin: 0 0 var(--space-1);
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class AttachedFilesComponent<TFile extends StoredFile> {
  @Input() files?: TFile[] | null;
  @Input({ transform: booleanAttribute }) locked = false;
  /** The heading tells how many files there are. */
  @Input({ transform: booleanAttribute }) counted = false;
  @Output() readonly remove = new EventEmitter<TFile>();
}
