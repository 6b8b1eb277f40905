import { Injectable } from '@angular/core';

/** What image elements start with, unless they say otherwise. */
@Injectable()
export class ImageLoaderConfig {
  useImg = true;
  fallbackUrl?: string;
  fallbackAsPlaceholder = false;
  backgroundSize = 'contain';
  backgroundRepeat = 'no-repeat';
}
