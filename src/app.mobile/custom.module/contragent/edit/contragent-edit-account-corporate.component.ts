/*
 * Puts the form of an account and the form of its contract one after the other. The two have
 * separate view models, which the parent creates and passes in, and nothing here keeps them in
 * step. The host has no box of its own, so both forms take part directly in the parent's layout.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentAccountFormViewModel } from 'corvane/contragent/edit-form/contragent-account-form.view-model';
import { UniqueContractFormViewModel } from 'corvane/payment-order-curr/form/unique-contract-form.view-model';
import { UniqueContractFormComponent } from '../../payment-order-curr/unique-contract-form.component';
import { ContragentEditAccountComponent } from './contragent-edit-account.component';

/** A counterparty's account for payments under a contract that is registered with the bank's currency control. */
@Component({
  selector: 'contragent-edit-account-corporate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContragentEditAccountComponent, UniqueContractFormComponent],
  template: `
    <contragent-edit-account [model]="model" />
    <kw-unique-contract-form [model]="contract" />
  `,
  styles: ':host { display: contents; }',
})
export class ContragentEditAccountCorporateComponent {
  @Input({ required: true }) model!: ContragentAccountFormViewModel;
  @Input({ required: true }) contract!: UniqueContractFormViewModel;
}
