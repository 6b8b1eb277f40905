import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { OverPageDirective } from 'corvane/core/modals/layers/over-page.directive';

/** How far down a finger draws the sheet to dismiss it, in CSS pixels. */
const shortestSwipe = 50;

/** A sheet that a page places under a flag of its own; it reports `close`, and the page takes it away. */
@Component({
  selector: 'app-custom-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  hostDirectives: [OverPageDirective],
  imports: [OpenLayerDirective, TranslatePipe],
  templateUrl: './custom-modal.component.html',
  styleUrl: './custom-modal.component.scss',
})
export class CustomModalComponent {
  /** What the page says of its tab bar. The sheet lies over the bar and leaves it as it is. */
  @Input() showTabsOnClose = false;
  @Input() top = 'initial';
  @Input() overflow = '';
  @Input() transformOrigin = '';
  /** Something is on its way that closing the sheet wouldn't stop. */
  @Input() locked = false;
  @Output() readonly close = new EventEmitter<void>();

  showDragLine = true;

  @ViewChild('modal', { static: true }) modal!: ElementRef<HTMLElement>;

  private _swipeStart = 0;
  /** Callers often toggle their flag, so a second report would open the sheet again. */
  private _dismissed = false;

  /** Opened by a tap, the sheet grows from there. */
  get animation(): string {
    return this.transformOrigin ? 'modal__body_grow' : 'modal__body_rise';
  }

  backdropClick(event: Event): void {
    if (event.target === this.modal.nativeElement) this.dismiss();
  }

  /** Gets both ends of a touch on the drag line. */
  detectSwipe(event: TouchEvent): void {
    const { clientY } = event.changedTouches[0];
    if (event.type === 'touchstart') this._swipeStart = clientY;
    else if (clientY - this._swipeStart > shortestSwipe) this.dismiss();
  }

  dismiss(): void {
    if (this._dismissed || this.locked) return;
    this._dismissed = true;
    this.close.emit();
  }
}
