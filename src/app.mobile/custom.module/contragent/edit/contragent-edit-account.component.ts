/*
 * Binds the account number and the BIC to one shared form, with the chosen bank shown below them.
 * The bank line only reads the model's SelectedBank and stays empty until there is one.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContragentAccountFormViewModel } from 'corvane/contragent/edit-form/contragent-account-form.view-model';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { SelectedBankComponent } from '../selected-bank.component';

/** One account of a counterparty: its number and its bank. */
@Component({
  selector: 'contragent-edit-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SelectedBankComponent, StringAutocompleteInputFormControlComponent, TextFormMobileControlComponent],
  template: `
    <text-control [model]="model.ControlsMap.CorrAccNumber" [form]="model.Form" />
    <string-autocomplete-input-control [model]="model.ControlsMap.CorrBankBik" [form]="model.Form" />
    <selected-bank [bank]="model.SelectedBank" />
  `,
  styles: ':host { display: contents; }',
})
export class ContragentEditAccountComponent {
  /**
   * Both controls and the form come from this one model, so the parent can check and send what is
   * typed here without any output of this component.
   */
  @Input({ required: true }) model!: ContragentAccountFormViewModel;
}
