/*
 * Shows the e-mail form in a modal and binds its single control to the form model, which
 * `initialize` ties to a product.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { ProductInfoSendFormViewModel } from './product-info-send-form.view-model';

/** A modal that asks for the e-mail address to which the requisites of a product are sent. */
@Component({
  selector: 'product-info-send',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TextFormMobileControlComponent, TranslatePipe],
  template: `
    <p>{{ 'Укажите e-mail, на который будут высланы реквизиты.' | translate }}</p>
    <text-control [model]="Model.ControlsMap['Email']" [form]="Model.Form" [options]="{ inputMode: 'email', autocomplete: 'email' }" />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      padding: var(--space-2) var(--page-padding) var(--space-6);
    }
  `,
})
export class ProductInfoSendPersonalMobileComponent extends ModalBaseComponent {
  /**
   * Gives the template a form to bind to from the start. It has no product id until `initialize`
   * has run.
   */
  Model = new ProductInfoSendFormViewModel();

  /**
   * Replaces the whole form model, so it must run before the user types: an address entered
   * earlier would be lost.
   */
  override initialize(productId: string): void {
    this.Model = new ProductInfoSendFormViewModel(productId);
  }
}
