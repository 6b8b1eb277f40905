/*
 * Builds the two strings that the modal compares for one reconciliation row: the payment's own
 * value and the matching `gisGmpData` value. Both methods put the row's main value first and the
 * `additionalData` parts after it in the same order, so the strings line up part by part.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ReconcilationRow } from './gis-gmp-check';
import { ModalReconcilationDetailsBaseComponent } from './modal-reconcilation-details-base.component';

/** Shows how a payment differs from its charge, and lets the user decide. */
@Component({
  selector: 'payment-reconcilation-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, LoadStateComponent, MoneyComponent, TranslatePipe],
  templateUrl: './payment-reconcilation-details.component.html',
  styleUrl: './payment-reconcilation-details.component.scss',
})
export class PaymentReconcilationDetailsComponent extends ModalReconcilationDetailsBaseComponent {
  /** A tax period has three parts. */
  protected getOwn({ docData, additionalData }: ReconcilationRow): string {
    return join([docData, ...additionalData.map((part) => part.docData)]);
  }

  protected getOfState({ gisGmpData, additionalData }: ReconcilationRow): string {
    return join([gisGmpData, ...additionalData.map((part) => part.gisGmpData)]);
  }
}

/**
 * Empty parts are dropped before joining, so ['01', '', '2024'] gives "01.2024". With nothing
 * left, the empty string falls back to the dash.
 */
const join = (parts: string[]) => parts.filter(Boolean).join('.') || '—';
