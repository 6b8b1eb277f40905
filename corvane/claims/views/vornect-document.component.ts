/*
 * Lists a claim's attached files as download buttons, or a short text when there are none. The Id
 * that the claim has at initialisation is used for the request and for turning the answer into
 * AttachmentModel items, which the template renders. The subscription is held in a field so that
 * destroying the component ends a read that is still running.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import type { VornectDocumentCreateMobileModel } from 'corvane/claims/service-orders/vornect-document-create-mobile.model';
import { DocumentService } from 'corvane/document/document.service';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { FileDownloadDirective } from 'corvane/mobile/file-share/file-download.directive';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';

/** The files of a document of the partners' platform: all that it has to tell. */
@Component({
  selector: 'app-vornect-document',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FileDownloadDirective, KeyValueComponent, TranslatePipe],
  template: `
    <app-key-value key="Приложенные документы">
      @for (file of attachments; track file.Id) {
        <button type="button" [fileDownload]="file.URI" [fileName]="file.FileName">{{ file.FileName }}</button>
      } @empty {
        {{ 'Нет приложенных документов' | translate }}
      }
    </app-key-value>
  `,
  styles: `
    button {
      display: block;
      width: 100%;
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
    }
  `,
})
export class VornectDocumentComponent implements OnInit, OnDestroy {
  @Input({ required: true }) claim!: VornectDocumentCreateMobileModel;

  attachments: AttachmentModel[] = [];
  private _reading?: Subscription;

  constructor(private readonly _documents: DocumentService) {}

  ngOnInit(): void {
    const { Id = '' } = this.claim;
    this._reading = this._documents.getAttachFiles(Id).subscribe({
      next: (files) => (this.attachments = AttachmentModel.prepareData(files, Id)),
      // A failed read leaves the list empty and looks like a document without files; without this
      // handler RxJS would report the error as unhandled.
      error: () => undefined,
    });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }
}
