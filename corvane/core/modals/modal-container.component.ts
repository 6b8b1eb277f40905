import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  ElementRef,
  EventEmitter,
  inject,
  Input,
  OnDestroy,
  Optional,
  Output,
  ViewChild,
  ViewContainerRef,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { GoBackEventBaseService } from 'corvane/core/application/back/go-back-event-base.service';
import { ContainerDirective } from 'corvane/shared/directives/container.directive';
import { IModalContainer, ModalContent, ModalOpenOptions } from './i-modal-container';
import { OpenLayerDirective } from './layers/open-layer.directive';

/** In milliseconds. The content can be used once the opening has been drawn. */
const openingTime = 300;
/** In milliseconds, a little more than the container's fade takes. */
const hidingTime = 250;

/**
 * A place in the root component for one modal content at a time. The service puts the content in, and the caller opens the container. After
 * the container has faded out, the content is destroyed and the container can be used again.
 */
@Component({
  selector: 'modal-container',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerDirective, OpenLayerDirective, TranslatePipe],
  templateUrl: './modal-container.component.html',
  // The layout classes are named by callers of `open`, so they have to be global.
  encapsulation: ViewEncapsulation.None,
  styleUrls: ['./modal-container.component.scss', './kit-alert.scss'],
})
export class ModalContainerComponent implements IModalContainer, OnDestroy {
  /** The container of the PIN: above everything, and "back" doesn't close it. */
  @Input() pin = false;
  /** The container above the PIN. */
  @Input() abovePin = false;

  /** Replaced each time the container closes, so that former listeners don't hear of later openings. */
  @Output() onClose = new EventEmitter<void>();

  @ViewChild(ContainerDirective) container?: ContainerDirective;

  /** It has had content: until then the page needn't draw it. */
  isUsed = false;
  Visible = false;
  /** Opened, and its content not removed yet. */
  _open = false;
  className = '';
  HideClose?: boolean;
  OffOverlayClose?: boolean;
  OffCloseAll?: boolean;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- as in the contract
  InnerComponent!: ModalContent<any>;
  /** While true, the content stays when the container is hidden. */
  offComplete = false;

  translateY = '';
  modalOverlayFade = '';

  private readonly _changes = inject(ChangeDetectorRef);
  private readonly _element = inject<ElementRef<HTMLElement>>(ElementRef);
  private _hiding?: ReturnType<typeof setTimeout>;
  private _backEvents?: Subscription;

  constructor(@Optional() private readonly _backService: GoBackEventBaseService | null) {}

  get insertionPoint(): ViewContainerRef {
    return (this.container ?? this._draw()).viewContainerRef;
  }

  ngOnDestroy(): void {
    clearTimeout(this._hiding);
    this._backEvents?.unsubscribe();
  }

  open(className = '', options?: ModalOpenOptions): Promise<void> {
    clearTimeout(this._hiding);
    this.setOptions(options);
    this.Visible = true;
    this._open = true;
    this.className = className;
    this.translateY = '0';
    this.modalOverlayFade = 'modal-overlay_visible';
    this.listenToBackButtonEvent();
    return new Promise((resolve) => setTimeout(resolve, openingTime));
  }

  setOptions({ hideClose, offOverlayClose, offCloseAll }: ModalOpenOptions = {}): void {
    this.HideClose = hideClose;
    this.OffOverlayClose = offOverlayClose;
    this.OffCloseAll = offCloseAll;
  }

  close(): void {
    if (!this.Visible) return;
    this.Visible = false;
    this.translateY = '';
    this.modalOverlayFade = '';
    this._backEvents?.unsubscribe();
    this._hiding = setTimeout(() => this.complete(), hidingTime);
  }

  innerClose(): void {
    if (!this.Visible) return;
    // A listener may fill and open this container again at once, so it needs a new stream by then.
    const closing = this.onClose;
    this.onClose = new EventEmitter<void>();
    this.close();
    closing.emit();
    closing.complete();
  }

  overlayClick(): void {
    if (!this.OffOverlayClose) this.innerClose();
  }

  /** "Back" and Escape close the container as the user does. */
  leave(): void {
    if (!this.pin) this.innerClose();
  }

  /** Removes the content, after the container was hidden or before it gets new content. */
  complete(): void {
    if (this.offComplete || this.Visible) return;
    clearTimeout(this._hiding);
    const content = this.InnerComponent as ModalContent<unknown> | undefined;
    if (content) {
      this.insertionPoint.clear();
      content.destroy?.();
      this.InnerComponent = undefined as never;
    }
    this._open = false;
    this.setOptions();
    this.onClose = new EventEmitter<void>();
  }

  /** Subscribes only while the container is open, as a subscriber takes over "back". */
  listenToBackButtonEvent(): void {
    this._backEvents?.unsubscribe();
    this._backEvents = this._backService?.goBackEvent.subscribe(() => this.leave());
  }

  private _draw(): ContainerDirective {
    this.isUsed = true;
    this._changes.detectChanges();
    // It only slides in if the browser knows how it looks while it is hidden.
    void this._element.nativeElement.offsetHeight;
    return this.container!;
  }
}
