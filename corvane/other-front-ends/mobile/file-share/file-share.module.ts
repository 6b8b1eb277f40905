/*
 * Passes on two standalone download directives, so that a module importing this one can use both
 * in its templates.
 */
import { NgModule } from '@angular/core';

import { AttachmentDownloadDirective } from 'corvane/mobile/file-share/attachment-download.directive';
import { FileDownloadDirective } from 'corvane/mobile/file-share/file-download.directive';

@NgModule({
  imports: [FileDownloadDirective, AttachmentDownloadDirective],
  exports: [FileDownloadDirective, AttachmentDownloadDirective],
})
export class FileShareModule {}
