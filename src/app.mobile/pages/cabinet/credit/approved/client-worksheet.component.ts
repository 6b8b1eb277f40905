import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ApprovedCreditCreateFormViewModel } from 'corvane/approved-credit/form/approved-credit-create-form.view-model';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';

/** All that the claim says of the company and of the borrower, to be read before it is signed. */
@Component({
  selector: 'app-client-worksheet',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, TranslatePipe],
  template: `
    <h2>{{ 'Анкета клиента' | translate }}</h2>
    @for (row of rows; track $index) {
      @if (row[1]) {
        <app-key-value [key]="row[0]" [value]="row[1]" />
      }
    }
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-2);
      font: var(--font-subtitle);
    }
  `,
})
export class ClientWorksheetComponent {
  protected rows: [caption: string, value?: string][] = [];

  @Input({ required: true }) set model({ company, ControlsMap, CorpInfo }: ApprovedCreditCreateFormViewModel) {
    this.rows = [
      ['Наименование', company.FirmName],
      ['ИНН', company.Inn],
      ['ОГРН', company.Ogrn],
      ['Дата регистрации', formatDateTostring(company.RegistrationDate)],
      ['Адрес регистрации компании', company.RegistrationAddress],
      ['Основной ОКВЭД', company.Okved],
      ...[ControlsMap.Email, ControlsMap.Phone, ...CorpInfo.data].map(toRow),
    ];
  }
}

function toRow({ CurrentValue, Label }: FormControlViewModel): [string, string] {
  return [Label, CurrentValue instanceof Date ? formatDateTostring(CurrentValue) : String(CurrentValue ?? '')];
}
