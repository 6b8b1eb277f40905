import { AnimationEvent } from '@angular/animations';
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { OverPageDirective } from 'corvane/core/modals/layers/over-page.directive';
import { getFadeInAnimation } from 'corvane/shared/animations/animations';
import { ConfigurableTemplateComponent } from 'corvane/shared/directives/configurable-template.component';

/**
 * A panel over a backdrop that a page places in its own view. The page sets `visible` and hides the layer again when it
 * hears `onClose`.
 */
@Component({
  selector: 'modal-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  hostDirectives: [OverPageDirective],
  imports: [OpenLayerDirective],
  animations: [getFadeInAnimation()],
  templateUrl: './modal-layout.component.html',
  styleUrl: './modal-layer.scss',
})
export class ModalLayoutComponent extends ConfigurableTemplateComponent {
  @Output() readonly onClose = new EventEmitter<unknown>();

  /** The container of panel and backdrop exists: it outlives them until they have faded out. */
  visibleContainer = false;

  private _visible = false;

  /** Panel and backdrop exist. */
  get visible(): boolean {
    return this._visible;
  }

  @Input() set visible(visible: boolean) {
    this._visible = visible;
    if (visible) this.visibleContainer = true;
  }

  /** The value goes to the page; a tap on the backdrop brings none. */
  close(value?: unknown, _isBackdrop = false): void {
    if (!this.visible) return;
    this.visible = false;
    this.onClose.emit(value);
  }

  /** The panel has finished coming or going. A panel that leaves while it still comes has finished neither. */
  complete(motion: AnimationEvent): void {
    if (this.visible || motion.toState === 'void') this.visibleContainer = this.visible;
  }
}
