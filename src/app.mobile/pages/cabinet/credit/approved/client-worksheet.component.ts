/*
 * Turns the form of an approved credit into pairs of caption and text for reading. The setter does
 * all the work when the input is bound: it fills one list with the company's data and the ordinary
 * controls, and another with the controls named in `previousDocuments`. The lists are snapshots,
 * so a later change inside the same form object doesn't show until a new object is bound.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ApprovedCreditCreateFormViewModel } from 'corvane/approved-credit/form/approved-credit-create-form.view-model';
import { previousDocuments } from 'corvane/approved-credit/form/approved-credit-individual-info.view-model';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';

/** The data of the company and of the borrower in the claim, to be checked before signing. */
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
    @if (previous.length) {
      <h3>{{ 'Сведения о ранее выданных документах' | translate }}</h3>
      @for (row of previous; track $index) {
        <app-key-value [key]="row[0]" [value]="row[1]" />
      }
    }
  `,
  styles: `
    h2,
    h3 {
      margin: var(--space-2) 0;
      font: var(--font-subtitle);
    }
  `,
})
export class ClientWorksheetComponent {
  /**
   * A pair with an empty value may stand here, since the template skips it.
   */
  protected rows: [caption: string, value?: string][] = [];
  /** Former identity documents of a sole proprietor. */
  protected previous: [caption: string, value: string][] = [];

  @Input({ required: true }) set model({ company, ControlsMap, CorpInfo }: ApprovedCreditCreateFormViewModel) {
    // Email and phone lead the controls, then the corporate ones follow without checkboxes and
    // former documents.
    this.rows = [
      ['Наименование', company.FirmName],
      ['ИНН', company.Inn],
      ['ОГРН', company.Ogrn],
      ['Дата регистрации', formatDateTostring(company.RegistrationDate)],
      ['Адрес регистрации компании', company.RegistrationAddress],
      ['Основной ОКВЭД', company.Okved],
      ...[ControlsMap.Email, ControlsMap.Phone, ...CorpInfo.data.filter((control) => !isPrevious(control) && !isMark(control))].map(toRow),
    ];
    // Empty controls are dropped here because the template draws this second list without a check
    // of its own.
    const former = CorpInfo.data.filter((control) => isPrevious(control) && control.CurrentValue);
    // The bank only gets the reason together with the former name.
    const hasName = former.some(({ Name }) => Name === 'PreviousFullname');
    // If `ReasonChange` is the only filled control among them, `hasName` is false, the list ends
    // up empty and its heading disappears too.
    this.previous = former.filter(({ Name }) => hasName || Name !== 'ReasonChange').map(toRow);
  }
}

/**
 * The pipe is created once by hand, as it is needed in code and not in a template. These constants
 * may stand below the class because the setter runs after the module has been evaluated.
 */
const { transform: formatPhoneNumber } = new FormatPhoneNumberPipe();
const isMark = ({ Type }: FormControlViewModel) => Type === FormControlTypes.Checkbox;
const isPrevious = ({ Name }: FormControlViewModel) => previousDocuments.includes(Name);

function toRow({ CurrentValue, Label, Name }: FormControlViewModel): [string, string] {
  if (Name === 'Phone') return [Label, formatPhoneNumber(CurrentValue ?? '')];
  // Null and undefined become an empty string, which hides the row, while a 0 becomes '0' and
  // stays visible.
  return [Label, CurrentValue instanceof Date ? formatDateTostring(CurrentValue) : String(CurrentValue ?? '')];
}
