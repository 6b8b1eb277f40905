/*
 * Imports Angular's common directives for itself and exports nothing to its importers.
 */
import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';

@NgModule({ imports: [CommonModule] })
export class SharedStylesModule {}
