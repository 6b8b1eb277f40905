/*
 * Gives importing modules the picture component and the pipe, and provides the loader and the
 * defaults that these inject.
 */
import { NgModule } from '@angular/core';

import { ImageLoader } from './image-loader';
import { ImageLoaderConfig } from './image-loader-config';
import { ImgLoader } from './img-loader';
import { SecurePipe } from './secure.pipe';

@NgModule({ imports: [ImgLoader, SecurePipe], exports: [ImgLoader, SecurePipe], providers: [ImageLoader, ImageLoaderConfig] })
export class ImageLoaderModule {}
