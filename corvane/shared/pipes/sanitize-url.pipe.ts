import { Pipe, PipeTransform, SecurityContext } from '@angular/core';
import { DomSanitizer, SafeUrl } from '@angular/platform-browser';

/** An address for a picture's source, such as a data URL from the server. An address that would run a script is made harmless. */
@Pipe({ name: 'sanitizeUrl' })
export class SanitizeUrlPipe implements PipeTransform {
  constructor(private readonly _sanitizer: DomSanitizer) {}

  transform(address: string | null | undefined): SafeUrl {
    return this._sanitizer.bypassSecurityTrustUrl(this._sanitizer.sanitize(SecurityContext.URL, address ?? '') ?? '');
  }
}
