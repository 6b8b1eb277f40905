import { booleanAttribute, ChangeDetectionStrategy, Component, Input, OnDestroy, OnInit } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { Masks } from 'corvane/core/utils/masks';
import { EnterLeavesDirective } from 'corvane/form-controls/components/base/enter-leaves.directive';
import { MaskDirective } from 'corvane/form-controls/components/mask/mask.directive';
import { FormControlOptions, KwMaskOptions } from 'corvane/form-controls/view-models/form-control.options';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { AutofocusDirective } from 'corvane/shared/directives/autofocus.directive';

const wrongFormat = 'Неправильный формат поля';
let lastId = 0;

/** A field with a label, for pages that have only a form control and no view model. */
@Component({
  selector: 'app-custom-input',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AutofocusDirective, CustomHintComponent, EnterLeavesDirective, MaskDirective, ReactiveFormsModule, TranslatePipe],
  templateUrl: './custom-input.component.html',
  styleUrl: './custom-input.component.scss',
})
export class CustomInputComponent implements OnInit, OnDestroy {
  @Input() type = 'text';
  @Input() label = '';
  @Input() error = 'Поле обязательно для заполнения';
  @Input() patternError = wrongFormat;
  @Input() hint = '';
  @Input({ required: true }) control!: FormControl;
  @Input({ transform: booleanAttribute }) noBorder = false;
  @Input() maxLength?: number;
  /** The phone's keyboard for this field. By default it depends on `type`. */
  @Input() inputMode?: FormControlOptions['inputMode'];
  /** For logins and codes: the phone doesn't begin them with a capital letter. */
  @Input({ transform: booleanAttribute }) isLiteral = false;
  @Input() labelUp = false;
  /** The field takes the focus when it appears. */
  @Input({ transform: booleanAttribute }) takesFocus = false;
  @Input() mask?: KwMaskOptions;

  protected readonly id = `custom-input-${++lastId}`;
  private _subscription?: Subscription;

  ngOnInit(): void {
    this.labelMoveDown();
    this.controlChange();
    this.setMask();
  }

  ngOnDestroy(): void {
    this._subscription?.unsubscribe();
  }

  labelMoveUp(): void {
    this.labelUp = true;
  }

  labelMoveDown(): void {
    this.labelUp = !!this.control.value;
  }

  /** Updates the message after each change of the value. */
  controlChange(): void {
    const required = this.error;
    this._subscription = this.control.valueChanges.subscribe(() => {
      this.error = this.control.hasError('pattern') ? wrongFormat : required;
      this.labelUp ||= !!this.control.value;
    });
    this.control.updateValueAndValidity();
  }

  setMask(): void {
    if (this.type === 'tel') this.mask = { mask: AppOptions.Instance.PhoneMask || Masks.phone, unMask: true };
  }
}
