import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { AbstractControl, FormControl, ReactiveFormsModule } from '@angular/forms';

/** A switch of a form control. `isActive` draws it otherwise than the control's value says. */
@Component({
  selector: 'app-custom-toggle',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ReactiveFormsModule],
  template: `
    <input
      type="checkbox"
      role="switch"
      [formControl]="formControl"
      [class.is-on]="isActive ?? formControl.value"
      [attr.aria-label]="label"
    />
  `,
  styleUrl: './custom-toggle.component.scss',
})
export class CustomToggleComponent {
  @Input({ required: true }) control!: AbstractControl;
  @Input() isActive?: boolean | null;
  /** For whoever can't see the text beside it. */
  @Input('aria-label') label?: string;

  get formControl(): FormControl {
    return this.control as FormControl;
  }
}
