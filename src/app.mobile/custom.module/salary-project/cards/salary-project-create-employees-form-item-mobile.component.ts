/*
 * Draws one employee as a card that folds open to the address and bank card fields. The heading
 * flips IsExpanded on the view model, so the open state outlives this component and other code can
 * change it. The opened part shows a loader driven by Loading and adds the fields once Initialized
 * is set. Removing the employee and changing personal data are left to the parent, which hears of
 * them through the two outputs.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { SalaryProjectCreateEmployeesFormItemViewModel } from 'corvane/salary-project/card-register/salary-project-create-employees-form-item.view-model';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** One employee of a register for salary cards. */
@Component({
  selector: 'kw-salary-project-create-employees-form-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    IconButtonComponent,
    ContainerWithShadowComponent,
    CustomIconComponent,
    CustomSelectFormControlComponent,
    LoaderComponent,
    StringAutocompleteInputFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  animations: [getSoftHeightAnimation()],
  template: `
    <app-container-with-shadow>
      <div class="heading">
        <button type="button" class="title" [attr.aria-expanded]="model.IsExpanded" (click)="model.IsExpanded = !model.IsExpanded">
          <b>{{ model.Title }}</b>
          <app-custom-icon width="20" height="20" color="currentColor" [name]="model.IsExpanded ? 'arrow_up' : 'arrow_down'" />
        </button>
        @if (!model.IsSingle) {
          <button
            type="button"
            class="icon"
            icon-button="bin"
            [size]="20"
            [attr.aria-label]="('Убрать из реестра' | translate) + ' ' + model.Title"
            (click)="onDelete.emit()"
          ></button>
        }
      </div>
      @if (model.IsExpanded) {
        <div @SoftHeightAnimation>
          <loader [loading]="model.Loading" />
          @if (model.Initialized) {
            @let fields = model.ControlsMap;
            <div class="fields">
              <button type="button" class="link" (click)="edit.emit()">{{ 'Изменить личные данные' | translate }}</button>
              <h3>{{ 'Адрес фактического проживания' | translate }}</h3>
              <switch-toggle-control [model]="fields.FactCoincideReg" [form]="model.Form" />
              @if (!model.getFormValue('FactCoincideReg')) {
                <text-control useScrollToControl [model]="fields.OwnerAddrIndexFact" [form]="model.Form" />
                <string-autocomplete-input-control useScrollToControl [model]="fields.OwnerAddrRegionFact" [form]="model.Form" />
                <text-control useScrollToControl [model]="fields.OwnerAddrCityFact" [form]="model.Form" />
                <text-control useScrollToControl [model]="fields.OwnerAddrStreetFact" [form]="model.Form" />
                <text-control useScrollToControl [model]="fields.OwnerAddrHouseFact" [form]="model.Form" />
                <text-control useScrollToControl [model]="fields.OwnerAddrCorpusFact" [form]="model.Form" />
                <text-control useScrollToControl [model]="fields.OwnerAddrFlatFact" [form]="model.Form" />
              }
              @if (!model.IsCommonCardType) {
                <h3>{{ 'Карта' | translate }}</h3>
                <select-control useScrollToControl [model]="fields.CardType" [form]="model.Form" />
                @if (!model.HideBranchId) {
                  <select-control useScrollToControl [model]="fields.BranchId" [form]="model.Form" />
                }
                <text-control useScrollToControl [model]="fields.SecretWord" [form]="model.Form" />
                <text-control useScrollToControl [model]="fields.OwnerPhoneAction" [form]="model.Form" />
              }
            </div>
          }
        </div>
      }
    </app-container-with-shadow>
  `,
  styleUrl: '../salary-form.scss',
  styles: `
    .title {
      display: flex;
      flex: 1;
      gap: var(--space-2);
      align-items: center;
      justify-content: space-between;
      min-width: 0;
      min-height: var(--touch-target);
      text-align: start;
    }

    b {
      min-width: 0;
    }
  `,
})
export class SalaryProjectCreateEmployeesFormItemMobileComponent {
  /**
   * The flags of this model choose the fields. While FactCoincideReg is off, seven fields for the
   * actual address are drawn; when it is on, they are gone. While IsCommonCardType is set, the
   * section about the card is missing; otherwise it has the card type, the branch unless
   * HideBranchId is set, the secret word and the phone. With the addresses equal, an own card type
   * and a hidden branch, for example, three text or select fields remain: CardType, SecretWord and
   * OwnerPhoneAction.
   */
  @Input({ required: true }) model!: SalaryProjectCreateEmployeesFormItemViewModel;
  /**
   * Asks the parent to take this employee off the register; nothing is removed here. The button
   * for it is missing when IsSingle is set. It stands beside the heading's button, not inside it,
   * so pressing it doesn't also fold or unfold the card. The event has no payload, as the parent
   * knows which item it has bound.
   */
  @Output() readonly onDelete = new EventEmitter<void>();
  /** Opens the steps with the employee's data again. */
  @Output() readonly edit = new EventEmitter<void>();
}
