import { AnimationEvent } from '@angular/animations';
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { OverPageDirective } from 'corvane/core/modals/layers/over-page.directive';
import { getFadeInAnimation } from 'corvane/shared/animations/animations';
import { ConfigurableTemplateComponent } from 'corvane/shared/directives/configurable-template.component';

/** A panel over a backdrop, in a page's own template. The page sets `visible`, and sets it to false again after `onClose`. */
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

  /** Whether the container exists. It stays until panel and backdrop have faded out. */
  visibleContainer = false;

  private _visible = false;

  /** Whether panel and backdrop exist. */
  get visible(): boolean {
    return this._visible;
  }

  @Input() set visible(visible: boolean) {
    this._visible = visible;
    if (visible) this.visibleContainer = true;
  }

  /** Emits the value to the page; a tap on the backdrop has none. */
  close(value?: unknown, _isBackdrop = false): void {
    if (!this.visible) return;
    this.visible = false;
    this.onClose.emit(value);
  }

  /** Called when the panel has moved in or out. A panel that is closed while it still moves in isn't finished yet. */
  complete(motion: AnimationEvent): void {
    if (this.visible || motion.toState === 'void') this.visibleContainer = this.visible;
  }
}
