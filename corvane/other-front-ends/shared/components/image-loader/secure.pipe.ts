/*
 * Loads the picture for an address and emits its object URL in the form Angular takes for a URL
 * binding. The created URLs are collected and revoked together when the pipe is destroyed.
 */
import { OnDestroy, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeUrl } from '@angular/platform-browser';
import { map, Observable } from 'rxjs';

import { ImageLoader } from './image-loader';

/** Loads a picture that needs authorisation and gives an address for an image element: `<img [src]="address | secure | async" />`. */
@Pipe({ name: 'secure' })
export class SecurePipe implements PipeTransform, OnDestroy {
  private readonly _objectUrls: string[] = [];

  constructor(
    private readonly _imageLoader: ImageLoader,
    private readonly _sanitizer: DomSanitizer,
  ) {}

  /**
   * The pipe is pure, so this runs again when the address changes and not at each change
   * detection, which would otherwise start new loads.
   */
  transform(address: string): Observable<SafeUrl> {
    return this._imageLoader.load(address).pipe(
      map((picture) => {
        const objectUrl = URL.createObjectURL(picture);
        this._objectUrls.push(objectUrl);
        return this._sanitizer.bypassSecurityTrustUrl(objectUrl);
      }),
    );
  }

  ngOnDestroy(): void {
    for (const objectUrl of this._objectUrls) URL.revokeObjectURL(objectUrl);
  }
}
