import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { Alert } from './alert';
import { AlertIconComponent } from './alert-icon.component';

/** A short message beside the content that it is about. It disappears only when the user closes it. */
@Component({
  selector: 'kw-alert',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AlertIconComponent, TranslatePipe],
  host: { '[attr.title]': 'null' },
  templateUrl: './alert.component.html',
  styleUrl: './alert.scss',
})
export class AlertComponent extends Alert {
  @Input({ transform: booleanAttribute }) withIcon = false;
  /** Swaps the colours of text and background. */
  @Input({ transform: booleanAttribute }) inversion = false;
  @Input() disabledParts?: string[];

  isPartEnabled(part: string): boolean {
    return !this.disabledParts?.includes(part);
  }
}
