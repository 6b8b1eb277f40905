import { ChangeDetectionStrategy, Component } from '@angular/core';

import { TemplateDetailLayoutMobileComponent } from './template-detail-layout-mobile.component';
import { TemplateDetailsFormBaseComponent } from './template-details-form-base.component';

/** Changes what a template pays. */
@Component({
  selector: 'template-detail-edit',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TemplateDetailLayoutMobileComponent],
  template: `<template-detail-layout title="Редактирование" [page]="this" />`,
})
export class TemplateDetailEditMobileComponent extends TemplateDetailsFormBaseComponent {
  override readonly isChanging = true;
}
