/*
 * Sizes the body from the measured heights of panel, header and footer. Each call of
 * `recalculateHeight` waits a moment, reads the elements, keeps the results in two fields and has
 * `setBodyStyles` write them to the body as inline styles. Destroying the layer cancels the timers
 * that are still waiting.
 */
import { AnimationEvent } from '@angular/animations';
import { ChangeDetectionStrategy, Component, ElementRef, Input, OnDestroy, ViewChild } from '@angular/core';

import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { OverPageDirective } from 'corvane/core/modals/layers/over-page.directive';
import { guid } from 'corvane/core/utils/guid';
import { getFadeInAnimation, getOnlyFadeInAnimation } from 'corvane/shared/animations/animations';
import { ModalLayoutComponent } from './modal-layout.component';

/** In milliseconds, until an animation or the keyboard has nearly finished. */
const settlingTime = 100;

/** A layer with a header, a scrolling body and a footer. The body gets the height that the other two leave. */
@Component({
  selector: 'modal-layer',
  changeDetection: ChangeDetectionStrategy.Eager,
  hostDirectives: [OverPageDirective],
  imports: [OpenLayerDirective],
  animations: [getFadeInAnimation(), getOnlyFadeInAnimation()],
  templateUrl: './modal-layer-mobile.component.html',
  styleUrl: './modal-layer.scss',
})
export class ModalLayerMobileComponent extends ModalLayoutComponent implements OnDestroy {
  @Input() noFullSize = false;
  @Input() autoHeight = false;

  @ViewChild('modalRef') ModalNode?: ElementRef<HTMLElement>;
  @ViewChild('modalHeaderRef') ModalHeaderNode?: ElementRef<HTMLElement>;
  @ViewChild('modalFooterRef') ModalFooterNode?: ElementRef<HTMLElement>;

  /**
   * Part of the body's element id, so that each layer finds its own body when several are in the
   * document.
   */
  readonly Guid = guid();

  private _footerHeight = 0;
  private _bodyHeight?: number;
  private readonly _timers = new Set<ReturnType<typeof setTimeout>>();

  ngOnDestroy(): void {
    this._timers.forEach(clearTimeout);
  }

  override complete(motion: AnimationEvent): void {
    super.complete(motion);
    this.recalculateHeight();
  }

  recalculateHeight(isVisible = false): void {
    const timer = setTimeout(() => {
      this._timers.delete(timer);
      // Checked only when the timer fires, since the layer may have closed in the meantime. With
      // `autoHeight` nothing is measured or written.
      if (!this.ModalNode || !(this.visible || isVisible) || this.autoHeight) return;
      this._footerHeight = this.getHeight(this.ModalFooterNode?.nativeElement);
      // The footer isn't subtracted but becomes bottom padding: a panel of 640, a header of 56 and
      // a footer of 72 give a height of 584px and a padding of 72px.
      this._bodyHeight = this.getHeight(this.ModalNode.nativeElement) - this.getHeight(this.ModalHeaderNode?.nativeElement);
      this.setBodyStyles();
    }, settlingTime);
    this._timers.add(timer);
  }

  getHeight(element?: HTMLElement): number {
    return element?.offsetHeight ?? 0;
  }

  /**
   * An empty string removes the inline style, whereas a height of 0 gives `0px`.
   */
  getHeightString(height?: number): string {
    return height === undefined ? '' : `${height}px`;
  }

  setBodyStyles(): void {
    const body = document.getElementById(`modalLayerBody_${this.Guid}`);
    if (!body) return;
    body.style.height = this.getHeightString(this._bodyHeight);
    body.style.paddingBottom = this.getHeightString(this._footerHeight);
  }
}
