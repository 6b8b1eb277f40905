import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { AbstractControl, FormControl, ReactiveFormsModule } from '@angular/forms';

/** A switch for a form control. `isActive` overrides how it is drawn, without changing the control's value. */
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
  /** The label for screen readers, as the text beside the switch doesn't belong to it. */
  @Input('aria-label') label?: string;

  get formControl(): FormControl {
    return this.control as FormControl;
  }
}
