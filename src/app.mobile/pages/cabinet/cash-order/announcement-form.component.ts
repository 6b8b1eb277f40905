/*
 * Draws the two steps of the announcement that cash will be paid in. Step 1 asks for the account,
 * the amount and the sources of the money; any other step number shows the depositor's data and
 * the place. Both steps work on the same inherited `Model`, so the form is one whole although half
 * of it is on screen.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CashOrderElectronicAnnouncementViewModel } from 'corvane/claims/cash-order/form/cash-order-electronic-announcement.view-model';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CashOrderFormBaseComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-form-base.component';
import { CashOrderPurposesComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-purposes.component';
import { CashPlaceComponent } from 'src/app.mobile/custom.module/cash-order/cash-place.component';
import { CashRecipientComponent } from 'src/app.mobile/custom.module/cash-order/cash-recipient.component';

/**
 * Changing the step destroys the controls of the one that is left and creates the others anew.
 * State that must survive the change therefore belongs in `Model` and not in the child components.
 */
@Component({
  selector: 'announcement-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CashOrderPurposesComponent,
    CashPlaceComponent,
    CashRecipientComponent,
    KwFormGroupMobileComponent,
    SelectProductFormControlComponent,
  ],
  template: `
    @if (currentStep === 1) {
      <kw-form-group isFirst>
        <select-product-control useScrollToControl [model]="Model.ControlsMap.AccId" [form]="Model.Form" />
        <amount-control useScrollToControl [model]="Model.ControlsMap.Amount" [form]="Model.Form" />
      </kw-form-group>
      <cash-order-purposes
        title="Источники поступления"
        addText="Добавить источник"
        [model]="Model.Purposes"
        [warningText]="amountNotMatch"
      />
    } @else {
      <cash-recipient title="Личные данные вносителя" [form]="Model" />
      <cash-place [form]="Model" />
    }
  `,
})
export class AnnouncementFormComponent extends CashOrderFormBaseComponent<CashOrderElectronicAnnouncementViewModel> {
  /**
   * A template can't read a static member of an imported class, so the text is copied to a field,
   * from which it goes to the purposes block as its warning.
   */
  protected readonly amountNotMatch = CashOrderElectronicAnnouncementViewModel.AMOUNT_NOT_MATCH;
}
