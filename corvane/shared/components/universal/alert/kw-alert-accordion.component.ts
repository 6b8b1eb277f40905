import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { AlertIconComponent } from './alert-icon.component';
import { Alert } from './styled-alert';

/** An alert that shows only its header until the user opens it. Mark its content with `alert-header`, `alert-button` and `alert-body`. */
@Component({
  selector: 'kw-alert-accordion',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AlertIconComponent, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  templateUrl: './kw-alert-accordion.component.html',
  styleUrl: './alert.scss',
})
export class KwAlertAccordionComponent extends Alert {
  /** Shows an icon at the beginning of the header. */
  @Input() iconClass: string | boolean = false;
  /** The caller's own button replaces the arrow. */
  @Input() CustomButton = false;
  @Output() readonly toggleShow = new EventEmitter<boolean>();

  ShowContent = false;
  HideAlert = false;

  toggleShowContent(): void {
    this.ShowContent = !this.ShowContent;
    this.toggleShow.emit(this.ShowContent);
  }

  hideAlert(): void {
    this.HideAlert = true;
  }
}
