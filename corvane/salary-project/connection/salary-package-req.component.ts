import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ClaimRow } from 'corvane/claims/views/claim-row';
import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import { numberSeparator } from 'corvane/core/utils/number.utils';
import { SalaryPackageRequestModel } from './salary-package-request.model';

/** A company's claim for a salary project. */
@Component({
  selector: 'app-salary-package-req',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class SalaryPackageReqComponent extends ClaimView<SalaryPackageRequestModel> {
  protected describe(claim: SalaryPackageRequestModel): ClaimRow[] {
    const rows: ClaimRow[] = [
      ['Номер расчетного счета', claim.AccId && { accNumberById: claim.AccId }],
      ['Количество сотрудников', claim.ClientCount],
      ['Месячный фонд оплаты труда', claim.WageFund && `${numberSeparator(claim.WageFund)} ₽`],
      ['Плановые даты перечисления средств', claim.PaymentDates],
      ['Офис, в котором сотрудники будут получать карты', claim.OfficeName],
      ['ФИО ответственного лица', claim.ResponsibleEmployee],
      ['Телефон', claim.Phone && `+${claim.Phone}`],
      ['E-mail', claim.Email],
    ];
    return rows.filter(([, value]) => value);
  }
}
