/*
 * Shows a claim for a salary project as label and value rows, which the template hands to
 * claim-rows. The claim comes in through the ClaimView base class, and this class only decides
 * which of its fields become rows, in what order and with what formatting.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { SalaryPackageRequestModel } from './salary-package-request.model';

/** A company's claim for a salary project. */
@Component({
  selector: 'app-salary-package-req',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class SalaryPackageReqComponent extends ClaimView<SalaryPackageRequestModel> {
  /**
   * A count or wage fund of 0 becomes undefined instead of a printed zero. The plus sign is added
   * only to a phone that is present, so an empty one never shows as a lone "+".
   */
  protected describe(claim: SalaryPackageRequestModel): DetailRow[] {
    return [
      ['Номер расчетного счета', { accNumberById: claim.AccId }],
      ['Количество сотрудников', claim.ClientCount || undefined],
      ['Месячный фонд оплаты труда', claim.WageFund ? `${numberSeparator(claim.WageFund)} ₽` : undefined],
      ['Плановые даты перечисления средств', claim.PaymentDates],
      ['Офис, в котором сотрудники будут получать карты', claim.OfficeName],
      ['ФИО ответственного лица', claim.ResponsibleEmployee],
      ['Телефон', claim.Phone && `+${claim.Phone}`],
      ['E-mail', claim.Email],
    ];
  }
}
