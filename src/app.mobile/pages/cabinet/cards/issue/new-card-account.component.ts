import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CorporateCardCreateFormViewModel } from 'corvane/products/cards/issue/corporate-card-create-form.view-model';

/** What a new card pays from: an account that is there, or one that is opened with it. */
@Component({
  selector: 'new-card-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomSelectFormControlComponent, KwFormGroupMobileComponent, SelectProductFormControlComponent, TranslatePipe],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group>
      @if (model.IsAccCreateMode) {
        <h2>{{ 'Новый карточный счёт' | translate }}</h2>
        <select-control useScrollToControl [model]="fields.BusinessCardAcc" [form]="model.Form" />
        @if (model.IsBusinessCardAccNumberVisible) {
          <select-product-control useScrollToControl [model]="fields.BusinessCardAccNumber" [form]="model.Form" />
        }
        @if (model.IsBusinessCardCurrVisible) {
          <select-control useScrollToControl [model]="fields.BusinessCardCurr" [form]="model.Form" />
        }
        <select-control useScrollToControl [model]="fields.DistributionType" [form]="model.Form" />
      } @else {
        <select-product-control useScrollToControl [model]="fields.AccId" [form]="model.Form" />
      }
    </kw-form-group>
  `,
})
export class NewCardAccountComponent {
  @Input({ required: true }) model!: CorporateCardCreateFormViewModel;
}
