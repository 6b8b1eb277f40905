import { Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { FileSystemService } from 'corvane/mobile/file-share/native/file-system.service';
import { ImageLoaderConfig } from './image-loader-config';

/** Loads pictures that only signed-in users may see. They are kept only in memory and never stored on the phone. */
@Injectable()
export class ImageLoader {
  constructor(
    readonly config: ImageLoaderConfig,
    private readonly _fileSystem: FileSystemService,
    private readonly _platform: Platform,
    private readonly _request: AuthorizedRequestService,
  ) {}

  /** Whether the native file system is available. */
  get nativeAvailable(): boolean {
    return Boolean(this._fileSystem) && this._platform.is('capacitor');
  }

  load(address: string): Observable<Blob> {
    return this._request.getLocked(address, { responseType: 'blob' }).pipe(map(({ Data }) => Data as Blob));
  }
}
