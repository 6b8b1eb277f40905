/*
 * Passes the skeleton component on to importing modules, but doesn't export CommonModule to them.
 */
import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';

import { SkeletonComponent } from 'corvane/shared/components/skeleton/skeleton.component';

@NgModule({ imports: [CommonModule, SkeletonComponent], exports: [SkeletonComponent] })
export class KwLoaderCorporateModule {}
