/*
 * Puts the mobile template and its controls on top of HistoryPrintAccountNumbersBaseComponent,
 * from which the form's state and logic are inherited. The class itself adds two ways out of the
 * form: an event for the parent and a route change. The showHistory event carries no value and
 * does not navigate, so the parent decides how the earlier statements appear. There is no
 * constructor here, so Angular uses the one of the base class. The imports list has to name each
 * component, directive and pipe that the HTML template uses, because a standalone component
 * resolves its template against that list.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { NoteChoicesDirective } from 'corvane/core/forms/base/note-choices.directive';
import { ScrollAndFocusToFirstInvalidFieldDirective } from 'corvane/core/forms/scroll-to-control/scroll-and-focus-to-first-invalid-field.directive';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { MultiselectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/multiselect-product-form-control.component';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { HistoryPrintAccountNumbersBaseComponent } from 'corvane/statement/account-numbers/history-print-account-numbers-base.component';
import { FormatTilesComponent } from './format-tiles.component';

/** The form that orders a statement. */
@Component({
  selector: 'history-print-account-numbers-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomHintComponent,
    DateRangePickerFormControlComponent,
    FormatTilesComponent,
    LoadStateComponent,
    MultiselectProductFormControlComponent,
    NoteChoicesDirective,
    RadioButtonFormControlMobileComponent,
    ScrollAndFocusToFirstInvalidFieldDirective,
    SwitchToggleFormControlMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './history-print-account-numbers-form.component.html',
  styleUrl: './history-print-account-numbers-form.component.scss',
})
export class HistoryPrintAccountNumbersFormComponent extends HistoryPrintAccountNumbersBaseComponent {
  /** Emits when the user wants to see the earlier statements. */
  @Output() readonly showHistory = new EventEmitter<void>();

  /**
   * Leaves the form for the self-collection page through the inherited router, without an event to
   * the parent.
   */
  goToSelfInkassList(): void {
    // The path is absolute, so it does not depend on the route that hosts the form. The promise is
    // dropped, so nothing here waits for the navigation or handles its result.
    void this._router.navigateByUrl('/cabinet/statement/self-collection');
  }
}
