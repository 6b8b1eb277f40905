import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** Shows whether something is chosen. The page listens to the element's own `click` and changes `selected`. */
@Component({
  selector: 'app-custom-checkbox',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <button type="button" [attr.role]="type === 'single' ? 'radio' : 'checkbox'" [attr.aria-checked]="selected">
      <span class="mark" [class.is-round]="type === 'single'" [class.is-selected]="selected">
        <svg viewBox="0 0 24 24" aria-hidden="true"><path d="m6 12.5 4 4 8-9" /></svg>
      </span>
      <span class="caption"><ng-content /></span>
    </button>
  `,
  styleUrl: './custom-checkbox.component.scss',
})
export class CustomCheckboxComponent {
  /** Whether the user chooses only one of a group or as many as they like. */
  @Input() type: 'single' | 'multiple' = 'multiple';
  @Input({ transform: booleanAttribute }) selected = false;
}
