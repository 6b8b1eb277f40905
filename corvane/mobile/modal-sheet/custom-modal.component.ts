import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, OnDestroy, OnInit, Output, ViewChild } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, skipWhile, Subscription } from 'rxjs';

import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { BottomTabsService } from 'corvane/shared/components/navigate-bar/bottom-tabs.service';

/** How far down a finger draws the sheet to dismiss it, in CSS pixels. */
const shortestSwipe = 50;

/** A sheet that a page places under a flag of its own; it reports `close`, and the page takes it away. */
@Component({
  selector: 'app-custom-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [OpenLayerDirective, TranslatePipe],
  templateUrl: './custom-modal.component.html',
  styleUrl: './custom-modal.component.scss',
})
export class CustomModalComponent implements OnInit, OnDestroy {
  /** The tab bar comes back when the sheet goes; pages without one pass false. */
  @Input() showTabsOnClose = false;
  @Input() top = 'initial';
  @Input() overflow = '';
  @Input() transformOrigin = '';
  @Output() readonly close = new EventEmitter<void>();

  showDragLine = true;

  @ViewChild('modal', { static: true }) modal!: ElementRef<HTMLElement>;

  private _swipeStart = 0;
  /** Callers often toggle their flag, so a second report would open the sheet again. */
  private _dismissed = false;
  private readonly _events = new Subscription();

  constructor(private readonly _router: Router) {}

  /** Opened by a tap, the sheet grows from there. */
  get animation(): string {
    return this.transformOrigin ? 'modal__body_grow' : 'modal__body_rise';
  }

  ngOnInit(): void {
    BottomTabsService.hideTabs();
    // Pages stay alive behind the next one: the sheet doesn't wait there. The navigation that brought it here is not meant.
    const leaving = this._router.events.pipe(
      skipWhile((event) => !(event instanceof NavigationStart)),
      filter((event) => event instanceof NavigationEnd),
    );
    this._events.add(leaving.subscribe(() => this.dismiss()));
  }

  ngOnDestroy(): void {
    this._events.unsubscribe();
    if (this.showTabsOnClose) BottomTabsService.showTabs();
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
    if (this._dismissed) return;
    this._dismissed = true;
    this.close.emit();
  }
}
