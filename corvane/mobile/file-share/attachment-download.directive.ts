import { Directive, HostListener, Input } from '@angular/core';

import { FileShareService } from './file-share.service';

/** Lets the user share, save or open a document's attachment by a tap. */
@Directive({ selector: '[attachmentDownload]' })
export class AttachmentDownloadDirective {
  @Input() attachmentDownload?: { URI?: string; FileName?: string } | null;

  constructor(private readonly _files: FileShareService) {}

  @HostListener('click')
  download(): void {
    const { URI, FileName } = this.attachmentDownload ?? {};
    if (URI) this._files.exportUrlFile(URI, FileName);
  }
}
