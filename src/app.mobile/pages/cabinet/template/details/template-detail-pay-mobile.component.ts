/*
 * Shows the form that pays from a template, under a title that depends on the kind of recipient.
 * Reading and finding the form are inherited.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { TemplateDetailLayoutMobileComponent } from './template-detail-layout-mobile.component';
import { TemplateDetailsFormBaseComponent } from './template-details-form-base.component';

/**
 * Kinds that are left out get the general title.
 */
const names: Partial<Record<ContragentTypes, string>> = {
  [ContragentTypes.UL]: 'Рублёвый платеж',
  [ContragentTypes.TAMOZH]: 'Таможенный платеж',
  [ContragentTypes.NALOG]: 'Налоговый платеж',
};

/** Makes a payment from a template. */
@Component({
  selector: 'template-detail-pay',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TemplateDetailLayoutMobileComponent],
  template: `<template-detail-layout [title]="templateName" [page]="this" />`,
})
export class TemplateDetailPayMobileComponent extends TemplateDetailsFormBaseComponent {
  protected get templateName(): string {
    // Before the template is read, FL stands in; it has no entry above, so the general title shows
    // first and may then change.
    return names[this.reading.value?.template.CorrType ?? ContragentTypes.FL] ?? 'Создать платёж';
  }
}
