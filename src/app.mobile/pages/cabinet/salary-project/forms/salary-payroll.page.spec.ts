/*
 * Builds the payroll page by hand in an injection context, with no template rendered, and compares
 * the staff on offer before and after the company ends.
 */
import { ChangeDetectorRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER, of } from 'rxjs';

import { endCompany } from 'corvane/core/storage/company-holder';
import { SalaryPayrollPage } from './salary-payroll.page';

describe('the page of a payroll', () => {
  it('offers the staff of the company for which it is open', () => {
    // The first call answers with one name and later calls with another, so the second name can
    // only come from a second read.
    const getStaff = vi
      .fn()
      .mockReturnValueOnce(of(['Белов']))
      .mockReturnValue(of(['Юдин']));
    // NEVER emits nothing and doesn't complete.
    const manager = { getStaff, initialize: () => NEVER };
    TestBed.configureTestingModule({ providers: [{ provide: ChangeDetectorRef, useValue: { detectChanges: () => undefined } }] });
    const route = { snapshot: { data: {}, params: {} } };
    const none = {} as never;
    const page = TestBed.runInInjectionContext(() => new SalaryPayrollPage(route as never, manager as never, none, none, none, none));
    page.ngOnInit();
    expect(page.staff).toEqual(['Белов']);
    endCompany();
    page.ionViewWillEnter();
    expect(page.staff).toEqual(['Юдин']);
  });
});
