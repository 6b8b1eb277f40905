/*
 * Draws texts as buttons and emits the text that was clicked. It keeps the highlighted position
 * itself, so the highlight moves without the parent's help, and the parent can still set it
 * through `selectedIndex`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

/** A plain list of texts, one of them highlighted. */
@Component({
  selector: 'select-input',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    @for (option of options; track $index) {
      <button type="button" [attr.aria-current]="$index === selectedIndex" (click)="selectValue(option)">{{ option }}</button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-1);
    }

    button {
      min-height: var(--touch-target);
      padding: var(--space-3) var(--space-4);
      text-align: start;
      overflow-wrap: anywhere;
      border-radius: var(--radius-m);
    }

    [aria-current='true'] {
      font: var(--font-body-strong);
      color: var(--brand);
      background: var(--brand-soft);
    }
  `,
})
export class SelectInputMobileComponent {
  @Input() options: string[] = [];
  /**
   * No row has the index -1, so nothing is highlighted at first.
   */
  @Input() selectedIndex = -1;
  @Output() readonly selectedValueChanged = new EventEmitter<string>();

  selectValue(option: string): void {
    // Set before the event goes out, so a handler already finds the new index.
    this.selectedIndex = this.options.indexOf(option);
    this.selectedValueChanged.emit(option);
  }
}
