/*
 * Lets code that is built from Angular modules use the standalone `kw-skeleton`.
 */
import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';

import { SkeletonComponent } from './skeleton.component';

@NgModule({ imports: [CommonModule, SkeletonComponent], exports: [SkeletonComponent] })
export class KwLoaderCorporateModule {}
