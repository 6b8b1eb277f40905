/*
 * Adds to the mobile form control a placeholder that follows the state of the office search. Both
 * flags live in the view model and the class stores nothing itself, so a change there shows up the
 * next time the placeholder is read.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { SelectSimpleMobileComponent } from 'corvane/form-controls/components/select/select-simple-mobile.component';
import { OfficeFormControlViewModel } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { WorktimePipe } from 'corvane/shared/pipes/worktime.pipe';

/** Lets the user choose the office that serves the chosen account. It shows the offices' working hours. */
@Component({
  selector: 'office-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, ReactiveFormsModule, SelectSimpleMobileComponent, TranslatePipe, WorktimePipe],
  templateUrl: './office-form-control.component.html',
  styleUrl: './office-form-control.component.scss',
})
export class OfficeFormControlComponent extends FormControlMobileComponent<OfficeFormControlViewModel> {
  /**
   * The order matters: when the choice is left to the bank, that text wins even while Loading is
   * set. With neither flag, or before there is a model, the base class supplies the placeholder.
   */
  override get placeholder(): string {
    if (this.model?.IsLeftToBank) return this.translate('Отделение выберет банк');
    return this.model?.Loading ? this.translate('Ищем отделения…') : super.placeholder;
  }
}
