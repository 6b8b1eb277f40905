/*
 * Draws one row for each contract and reports the row that was clicked. It neither navigates nor
 * changes the active contract: the parent supplies the list and decides what a choice means. The
 * active contract is marked by the aria-current attribute, which the styles also use to colour its
 * title.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { SalaryProjectContractModel } from 'corvane/salary-project/data/salary-project-contract.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';

/** A list of contracts to choose from. */
@Component({
  selector: 'salary-contract-rows',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, TranslatePipe],
  template: `
    @for (contract of contracts; track contract.Id) {
      <app-container-with-arrow [attr.aria-current]="contract.Active || null" (click)="choose.emit(contract)">
        <b>{{ 'Зарплатный проект' | translate }} {{ contract.DocNumber }}</b>
        <small>{{ contract.ProjectCode }}</small>
        <small>{{ 'от' | translate }} {{ contract.DocDateString }}</small>
      </app-container-with-arrow>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    app-container-with-arrow {
      padding: var(--space-3) 0;
      overflow-wrap: anywhere;
      border-bottom: 1px solid var(--border);
      border-radius: 0;

      &:last-child {
        border-bottom: 0;
      }

      &[aria-current] b {
        color: var(--brand);
      }
    }

    b {
      font: var(--font-body-strong);
    }

    small {
      margin-top: var(--space-1);
    }
  `,
})
export class SalaryContractRowsComponent {
  /**
   * For a contract with a false Active the template passes null, which removes aria-current. A
   * plain false would be written as the text "false" and would still match the style for the
   * current row.
   */
  @Input({ required: true }) contracts!: SalaryProjectContractModel[];
  /**
   * Emits the whole contract, not just its Id.
   */
  @Output() readonly choose = new EventEmitter<SalaryProjectContractModel>();
}
