import { Injectable } from '@angular/core';

/** The defaults of image elements. */
@Injectable()
export class ImageLoaderConfig {
  useImg = true;
  fallbackUrl?: string;
  fallbackAsPlaceholder = false;
  backgroundSize = 'contain';
  backgroundRepeat = 'no-repeat';
}
