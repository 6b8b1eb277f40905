import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { SalaryProjectContractModel } from 'corvane/salary-project/data/salary-project-contract.model';

/** Contracts to choose one from. */
@Component({
  selector: 'salary-contract-rows',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @for (contract of contracts; track contract.Id) {
      <button type="button" [attr.aria-current]="contract.Active || null" (click)="choose.emit(contract)">
        <b>{{ 'Зарплатный проект' | translate }} {{ contract.DocNumber }}</b>
        <small>{{ contract.ProjectCode }}</small>
        <small>{{ 'от' | translate }} {{ contract.DocDateString }}</small>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: grid;
      gap: var(--space-1);
      width: 100%;
      min-height: var(--touch-target);
      padding: var(--space-3) 0;
      overflow-wrap: anywhere;
      text-align: start;
      border-bottom: 1px solid var(--border);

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
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class SalaryContractRowsComponent {
  @Input({ required: true }) contracts!: SalaryProjectContractModel[];
  @Output() readonly choose = new EventEmitter<SalaryProjectContractModel>();
}
