import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { OverPageDirective } from 'corvane/core/modals/layers/over-page.directive';

/** In CSS pixels. A swipe down of this length closes the sheet. */
const shortestSwipe = 50;

/** A sheet that a page shows by an `@if`. It emits `close`, and the page removes it. */
@Component({
  selector: 'app-custom-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  hostDirectives: [OverPageDirective],
  imports: [OpenLayerDirective, TranslatePipe],
  templateUrl: './custom-modal.component.html',
  styleUrl: './custom-modal.component.scss',
})
export class CustomModalComponent {
  /** Has no effect: the sheet covers the tab bar and doesn't hide it. */
  @Input() showTabsOnClose = false;
  @Input() top = 'initial';
  @Input() overflow = '';
  @Input() transformOrigin = '';
  /** The sheet can't be closed, as that wouldn't stop the running action. */
  @Input() locked = false;
  @Output() readonly close = new EventEmitter<void>();

  showDragLine = true;

  @ViewChild('modal', { static: true }) modal!: ElementRef<HTMLElement>;

  private _swipeStart = 0;
  /** Pages often toggle their flag, so a second event would open the sheet again. */
  private _dismissed = false;

  /** After a tap the sheet grows from the tapped place. */
  get animation(): string {
    return this.transformOrigin ? 'modal__body_grow' : 'modal__body_rise';
  }

  backdropClick(event: Event): void {
    if (event.target === this.modal.nativeElement) this.dismiss();
  }

  /** Called at the beginning and the end of a touch on the drag line. */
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
