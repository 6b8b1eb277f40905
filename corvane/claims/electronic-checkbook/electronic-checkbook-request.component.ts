/*
 * Builds the two detail rows of an electronic checkbook claim: the creation date and the account
 * number. ClaimView is expected to supply `rows`, which the template hands on to `claim-rows`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { DocumentElectronicCheckbookRequestModel } from './data/models/document-electronic-checkbook-request.model';

/** A claim that connects or disconnects an account's electronic checkbook. */
@Component({
  selector: 'app-electronic-checkbook-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class ElectronicCheckbookRequestComponent extends ClaimView<DocumentElectronicCheckbookRequestModel> {
  protected describe({ AccId, AccNumber, DocDate }: DocumentElectronicCheckbookRequestModel): DetailRow[] {
    // `||` also catches an empty AccNumber. The row then carries an object with AccId in place of
    // a text, so the account can still be identified.
    return [
      ['Дата создания', new DateFormatPipe().transform(DocDate, 'dd MMMM yyyy')],
      ['Номер расчетного счета', AccNumber || { accNumberById: AccId }],
    ];
  }
}
