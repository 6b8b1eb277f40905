import { booleanAttribute, ChangeDetectionStrategy, Component, Input, ViewEncapsulation } from '@angular/core';

/** Marks the control inside it as required, even when the form doesn't require it. */
@Component({
  selector: 'app-required',
  changeDetection: ChangeDetectionStrategy.Eager,
  encapsulation: ViewEncapsulation.None,
  template: `<ng-content />`,
  styleUrl: './required.component.scss',
  host: { '[class.required_marked]': 'showAsterisk' },
})
export class RequiredComponent {
  @Input({ transform: booleanAttribute }) showAsterisk = true;
}
