/*
 * Draws the part of a card claim that concerns the account. The model's IsAccCreateMode picks one
 * of two faces: the fields for an account still to be opened, or a picker of existing accounts
 * with a warning if the model has one. The controls and the flags that show or hide them come from
 * the model, so the rules about which field is needed stay there. The component's own state is
 * only whether the modal with the organisation's details is open.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { RequiredComponent } from 'corvane/mobile/required/required.component';
import { CorporateCardCreateFormViewModel, kppWarning } from 'corvane/products/cards/issue/corporate-card-create-form.view-model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { ClientProfileComponent } from 'src/app.mobile/pages/cabinet/user/profile/client-profile.component';

/** The account of a new card: an existing one, or one that is opened together with the card. */
@Component({
  selector: 'new-card-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ClientProfileComponent,
    CustomModalComponent,
    CustomSelectFormControlComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    RequiredComponent,
    SelectProductFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group>
      @if (model.IsAccCreateMode) {
        <h2>{{ 'Новый карточный счёт' | translate }}</h2>
        <p>{{ 'Для использования бизнес-карты будет открыт карточный счет' | translate }} {{ model.openAccCurrency | translate }}</p>
        @if (model.ShowKppWarning) {
          <kw-notification-alert type="attention">{{ kppWarning | translate }}</kw-notification-alert>
        }
        <app-required
          ><span class="label">{{ fields.BusinessCardAcc.Label | translate }}</span></app-required
        >
        <select-control useScrollToControl [model]="fields.BusinessCardAcc" [form]="model.Form" />
        @if (model.IsBusinessCardAccNumberVisible) {
          <app-required
            ><span class="label">{{ fields.BusinessCardAccNumber.Label | translate }}</span></app-required
          >
          <select-product-control useScrollToControl [model]="fields.BusinessCardAccNumber" [form]="model.Form" />
        }
        @if (model.IsBusinessCardCurrVisible) {
          <select-control useScrollToControl [model]="fields.BusinessCardCurr" [form]="model.Form" />
        }
        <app-required
          ><span class="label">{{ fields.DistributionType.Label | translate }}</span></app-required
        >
        <select-control useScrollToControl [model]="fields.DistributionType" [form]="model.Form" />
        @if (model.ShowKpp) {
          <text-control [model]="fields.Kpp" [form]="model.Form" />
        }
        <button type="button" (click)="toggleClientInfoModal()">{{ 'Данные организации' | translate }}</button>
      } @else {
        <select-product-control useScrollToControl [model]="fields.AccId" [form]="model.Form" />
        @if (model.openAccWarningMessage; as warning) {
          <kw-notification-alert type="attention">{{ warning | translate }}</kw-notification-alert>
        }
      }
    </kw-form-group>

    @if (showClientInfoModal) {
      <app-custom-modal [showTabsOnClose]="false" (close)="toggleClientInfoModal()"><app-client-profile /></app-custom-modal>
    }
  `,
  styles: `
    p,
    .label {
      font: var(--font-small);
      color: var(--text-muted);
    }

    button {
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class NewCardAccountComponent {
  /**
   * The parent's own model, not a copy: the controls drawn here belong to its Form, so what the
   * user enters goes straight into the claim. The template reads ControlsMap in its first line
   * without a check, so the parent must have the model ready before it draws this component.
   */
  @Input({ required: true }) model!: CorporateCardCreateFormViewModel;

  /**
   * While this is false the modal is absent from the template, not just hidden. The client profile
   * inside it is therefore created on each opening and destroyed on closing.
   */
  showClientInfoModal = false;

  /**
   * A template can reach the members of its class but not the imports of the module, so the
   * constant is repeated as a field. It holds only the text; whether the text is shown is decided
   * by the model's ShowKppWarning.
   */
  protected readonly kppWarning = kppWarning;

  toggleClientInfoModal(): void {
    // Serves both the button, which turns false into true, and the modal's close event, which
    // turns true back into false. This relies on the two taking turns: a second close event for
    // the same opening would bring the modal back.
    this.showClientInfoModal = !this.showClientInfoModal;
  }
}
