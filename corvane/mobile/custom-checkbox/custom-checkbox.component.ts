import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** Shows whether something is chosen; the page changes `selected` when it hears the element's own `click`. */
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
  /** One of a group, or as many as the user likes. */
  @Input() type: 'single' | 'multiple' = 'multiple';
  @Input({ transform: booleanAttribute }) selected = false;
}
