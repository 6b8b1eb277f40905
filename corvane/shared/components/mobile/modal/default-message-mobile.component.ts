import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, Subscription } from 'rxjs';

import { GoBackEventBaseService } from 'corvane/core/application/back/go-back-event-base.service';
import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { MessageButton, MessageLayer } from 'corvane/core/modals/message-layer';
import { MessageTypeEnum } from 'corvane/core/modals/message-type.enum';
import { toMarkup } from 'corvane/core/modals/alert-markup';

/** Higher than the app's own back navigation, lower than the interface kit's alerts. */
const backPriority = 90;
const closingTime = 100;
/** In milliseconds, until the next page has appeared. */
const routeTime = 500;

/** The phone's toast: a message over the darkened screen. It closes by a tap beside it, by "back" or after a few seconds. */
@Component({
  selector: 'default-message-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [OpenLayerDirective, TranslatePipe],
  templateUrl: './default-message-mobile.component.html',
  styleUrl: './default-message-mobile.component.scss',
})
export class DefaultMessageMobileComponent implements MessageLayer, OnDestroy {
  title = '';
  message = '';
  css = '';
  type = '';
  messageType?: MessageTypeEnum;
  messageId?: number;
  isHideCloseBtn = false;
  link?: string | null;
  customButton?: MessageButton | null;
  position?: string;

  opened = true;
  readonly close = new Subject<number | undefined>();
  readonly toMarkup = toMarkup;

  private _finished = false;
  private _timer?: ReturnType<typeof setTimeout>;
  private readonly _backButton: Subscription;

  constructor(
    platform: Platform,
    private readonly _backService: GoBackEventBaseService,
    private readonly _router: Router,
  ) {
    _backService.disableGoingBack(this);
    this._backButton = platform.backButton.subscribeWithPriority(backPriority, () => this.onClickedExit());
  }

  /** Also emits `close` when the service clears the screen, for those who wait for it. */
  ngOnDestroy(): void {
    this._finish();
  }

  onClickedWrapperExit(event: Event): void {
    event.stopPropagation();
    if ((event.target as Element).classList[0] === 'message__wrapper') this.closeLayer();
  }

  onClickedExit(): void {
    this.closeLayer();
  }

  closeLayer(): void {
    if (!this.opened) return;
    this.opened = false;
    this._timer = setTimeout(() => {
      const route = this.customButton?.route;
      this._finish();
      if (route) void this._router.navigateByUrl(route);
    }, closingTime);
  }

  toRoute(link?: string | null): void {
    if (!link || !this.opened) return;
    this.opened = false;
    void this._router.navigateByUrl(link);
    this._timer = setTimeout(() => this._finish(), routeTime);
  }

  private _finish(): void {
    if (this._finished) return;
    this._finished = true;
    clearTimeout(this._timer);
    this._backButton.unsubscribe();
    this._backService.enableGoingBack(this);
    this.close.next(this.messageId);
  }
}
