import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

import { toMarkup } from 'corvane/core/modals/alert-markup';
import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { OverPageDirective } from 'corvane/core/modals/layers/over-page.directive';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';

/** The app's own alert. The page shows it by an `@if` and removes it after `close` or `confirm`. */
@Component({
  selector: 'app-custom-alert',
  changeDetection: ChangeDetectionStrategy.Eager,
  hostDirectives: [OverPageDirective],
  imports: [CustomButtonComponent, OpenLayerDirective],
  host: { '[attr.title]': 'null' },
  templateUrl: './custom-alert.component.html',
  styleUrl: './custom-alert.component.scss',
})
export class CustomAlertComponent {
  @Input() title = '';
  @Input() text = '';
  @Input() confirmButtonText = '';
  @Input() cancelButtonText = '';
  @Output() readonly close = new EventEmitter<void>();
  @Output() readonly confirm = new EventEmitter<void>();

  readonly toMarkup = toMarkup;

  /** A tap on the panel inside the backdrop doesn't close the alert. */
  backdropClick(event: Event): void {
    if (!(event.target as Element).classList.contains('alert__background')) return;
    event.stopPropagation();
    this.closeAlert();
  }

  confirmButtonClick(): void {
    this.confirm.emit();
  }

  cancelButtonClick(): void {
    this.close.emit();
  }

  closeAlert(): void {
    this.close.emit();
  }
}
