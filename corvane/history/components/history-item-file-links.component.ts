/*
 * Reads the attachments of a document as soon as its id is set and lists them as buttons. The
 * fields files and hasFailed together tell the template what to show: the loader, the list, a note
 * that there are no files, or a note that they couldn't be read. A new id starts this cycle again.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Subscription } from 'rxjs';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { FileDownloadDirective } from 'corvane/mobile/file-share/file-download.directive';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';

/** The files of a document, to open or to share. */
@Component({
  selector: 'history-item-file-links',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FileDownloadDirective, LoaderComponent, TranslatePipe],
  template: `
    @for (file of files; track file.link) {
      <button type="button" [fileDownload]="file.link" [fileName]="file.name">
        {{ file.name || ('Документ без названия' | translate) }}
      </button>
    } @empty {
      @if (files) {
        {{ (hasFailed ? 'Нет данных' : 'Нет приложенных документов') | translate }}
      } @else {
        <loader typeSize="small" typeBg="transparent" typeDisplay="inline" [loading]="true" />
      }
    }
  `,
  styles: `
    button {
      display: block;
      width: 100%;
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
      overflow-wrap: anywhere;
    }
  `,
})
export class HistoryItemFileLinksComponent implements OnDestroy {
  /**
   * Undefined while the files are being read; an empty array means that the reading is over
   * without a file to show.
   */
  files?: { link?: string; name?: string }[];
  hasFailed = false;
  private _reading?: Subscription;

  constructor(private readonly _documents: DocumentService) {}

  @Input({ required: true }) set documentId(id: DocumentId) {
    // Stops the reading for the former id, so that its files can't appear under the new one.
    this._reading?.unsubscribe();
    // Brings back the loader and removes the former document's files while the new ones are read.
    this.files = undefined;
    this.hasFailed = false;
    this._reading = this._documents
      .getAttachFiles(id)
      .pipe(map((files) => AttachmentModel.prepareData(files, id).map(({ FileName, URI }) => ({ link: URI, name: FileName }))))
      .subscribe({
        next: (files) => (this.files = files),
        error: () => {
          // Needed besides the flag: the template only looks at hasFailed once files is set, so
          // without the empty array the loader would stay.
          this.files = [];
          this.hasFailed = true;
        },
      });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }
}
