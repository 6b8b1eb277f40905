/*
 * Hands itself to the shared layout as the page, so that the layout takes the reading, the flag
 * and the way out from the inherited base.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { TemplateDetailLayoutMobileComponent } from './template-detail-layout-mobile.component';
import { TemplateDetailsFormBaseComponent } from './template-details-form-base.component';

/** Changes the payment of a template. */
@Component({
  selector: 'template-detail-edit',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TemplateDetailLayoutMobileComponent],
  template: `<template-detail-layout title="Редактирование" [page]="this" />`,
})
export class TemplateDetailEditMobileComponent extends TemplateDetailsFormBaseComponent {
  /**
   * The layout passes this on to the head above the form.
   */
  override readonly isChanging = true;
}
