/*
 * Bundles both standalone directives, so that one import makes them available in a template.
 */
import { NgModule } from '@angular/core';

import { AttachmentDownloadDirective } from './attachment-download.directive';
import { FileDownloadDirective } from './file-download.directive';

@NgModule({
  imports: [FileDownloadDirective, AttachmentDownloadDirective],
  exports: [FileDownloadDirective, AttachmentDownloadDirective],
})
export class FileShareModule {}
