import { Directive, HostListener, Input } from '@angular/core';

import { FileShareService } from './file-share.service';

/** Lets the user share, save or open the file at this address by a tap. */
@Directive({ selector: '[fileDownload]' })
export class FileDownloadDirective {
  @Input() fileDownload?: string | null;
  @Input() fileName?: string;

  constructor(private readonly _files: FileShareService) {}

  @HostListener('click')
  download(): void {
    if (this.fileDownload) this._files.exportUrlFile(this.fileDownload, this.fileName);
  }
}
