import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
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
    return [
      ['Дата создания', formatDateString(DocDate, false, true)],
      ['Номер расчетного счета', AccNumber || { accNumberById: AccId }],
    ];
  }
}
