import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';

/** The button that opens the phone's file dialog. The caller sets its text. */
@Component({
  selector: 'button[attachButton]',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent],
  template: `
    <app-custom-icon name="attachments" color="currentcolor" width="24" height="24" />
    <span>
      <ng-content />
      @if (extensions) {
        <small>({{ extensions }})</small>
      }
    </span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: 56px;
      padding: var(--space-2) var(--space-4);
      font: var(--font-body-strong);
      color: var(--brand);
      background: var(--surface);
      border: 1px dashed var(--border-strong);
      border-radius: var(--radius-m);
    }

    :host(:active) {
      background: var(--surface-pressed);
    }

    :host(:disabled) {
      color: var(--text-muted);
      background: var(--background);
    }
  `,
})
export class AttachButtonComponent {
  /** The allowed file extensions, as one text. */
  @Input('attachButton') extensions = '';
}
