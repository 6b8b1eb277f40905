import { Directive } from '@angular/core';
import { Observable } from 'rxjs';

import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditLineDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-line-details-corporate.view-model';
import { CreditLineAreaPage } from '../product/credit-area.page';

/** The base of pages that only show data of a credit line. */
@Directive()
export abstract class CreditLineInfoPage extends CreditLineAreaPage {
  CreditLine?: CreditLineDetailsCorporateViewModel;

  protected override show(line: CreditLineModel): Observable<unknown> | void {
    this.CreditLine = new CreditLineDetailsCorporateViewModel(line);
  }
}
