/*
 * Renders the form for three kinds of order and compares the headings and fields on the page with
 * the expected ones. `Order` is a small real view model whose flags each case overrides, and its
 * labels make the drawn fields recognisable in the page's text.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { TransitPayField, TransitPayFormComponent } from './transit-pay-form.component';

/**
 * Samples from the sections, with both alternatives for the account and for the contract.
 * `NotifyReceiverPhone` is expected in no case, because the switch that reveals it has no control
 * here.
 */
const fields: TransitPayField[] = ['NoticeNumber', 'RecvRurAccId', 'AccCreditId', 'AccCredit', 'DealPass', 'DpNum', 'NotifyReceiverPhone'];

/**
 * Its defaults are the first case: enrollment to an account in this bank, without a notice.
 */
class Order extends FormBaseViewModel<never, TransitPayField> {
  IsSale = false;
  IsEnrollment = true;
  AccCreditSelfBnk = true;
  UseDealPass = false;
  Notice?: { Title: string; DocNumber: string; Amount: number };

  constructor() {
    super(() => undefined as never);
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    // The brackets keep the search exact: `[AccCredit]` isn't part of `[AccCreditId]`, though the
    // bare name would be.
    return fields.map((name) => new TextFormControlViewModel(name, '', { label: `[${name}]` }));
  }
}

// Each case gives the overrides, the visible fields and the headings. In the last one
// `IsEnrollment` keeps its default, so both sections are drawn and both get a heading.
it.each<[Partial<Order>, TransitPayField[], string[]]>([
  [{}, ['NoticeNumber', 'AccCreditId', 'DpNum'], ['Поступление']],
  [{ IsSale: true, IsEnrollment: false, UseDealPass: true }, ['NoticeNumber', 'RecvRurAccId', 'DealPass'], ['Поступление']],
  [
    { IsSale: true, AccCreditSelfBnk: false, Notice: { Title: 'Зачисление', DocNumber: '7', Amount: 5 } },
    ['RecvRurAccId', 'AccCredit', 'DpNum'],
    ['Поступление', 'Продать', 'Зачислить'],
  ],
])('an order on a credit of %o asks for %s', (order, expected, headings) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(TransitPayFormComponent);
  fixture.componentRef.setInput('model', Object.assign(new Order(), order));
  fixture.detectChanges();
  const page: HTMLElement = fixture.nativeElement;
  const texts = (selector: string) => [...page.querySelectorAll(selector)].map(({ textContent }) => textContent?.trim());
  expect(texts('h3')).toEqual(headings);
  // The filter keeps the order of `fields`, not that of the page, so the expected names must be
  // listed in that order too.
  expect(fields.filter((name) => page.textContent?.includes(`[${name}]`))).toEqual(expected);
});
