import { Directive, ElementRef, EventEmitter, inject, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';

import { Drafts } from 'corvane/core/application/back/drafts';
import { askToLeave, lostData } from 'corvane/core/application/back/leave-question';
import { FormBar, OpenBars } from 'corvane/core/application/back/open-bars';
import { AlertController } from 'corvane/core/modals/alert-controller';
import { RoutingState } from 'corvane/core/application/back/routing-state';

/** The common part of both navigation bars: how the user leaves a page. */
@Directive()
export abstract class BackNavigation implements FormBar, OnInit, OnDestroy {
  @Input() title = '';
  @Input() showBack = true;
  @Input() backButtonText = '';
  /** The page has a form that `Drafts` doesn't keep. */
  @Input() isForm = false;
  /** Where "back" goes instead of the previous page. */
  @Input() urlBack?: string;
  /** Replaces the bar's own way back; the phone's "back" calls it, too. */
  @Input() onBack?: () => void;
  /** The navigation back has started. */
  @Output() readonly afterBack = new EventEmitter<void>();

  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly _forms = inject(OpenBars);
  private readonly _drafts = inject(Drafts);

  constructor(
    private readonly _router: Router,
    private readonly _routingState: RoutingState,
    private readonly _alertController: AlertController,
    private readonly _translate: TranslateService,
  ) {}

  ngOnInit(): void {
    this._forms.add(this);
  }

  ngOnDestroy(): void {
    this._forms.remove(this);
  }

  get hasArrow(): boolean {
    return this.showBack || !!this.backButtonText;
  }

  get target(): string | undefined {
    return this.onBack ? undefined : this.urlBack || this._routingState.previous;
  }

  get hasInput(): boolean {
    const page = this.element.closest<HTMLElement>('.ion-page');
    return this._drafts.isShownFilled || (this.isForm && !!page && this._forms.isFilled(page));
  }

  /** Asks only when the user would lose something. Forms that are being sent go on in the background. */
  goBack(): void {
    if (this.onBack) this._routingState.leaveBy(this.onBack);
    else if (this.hasInput) void this.showAlert();
    else this.toBack();
  }

  toBack(): void {
    this._leave(() => {
      if (!this.urlBack) return this._routingState.toBack();
      // Otherwise "back" from that page would lead here again.
      this._routingState.clearNowUrl();
      void this._router.navigateByUrl(this.urlBack, { replaceUrl: true });
    });
  }

  showAlert(leave?: () => void): Promise<void> {
    return askToLeave(this._alertController, this._translate, lostData, () => (leave ? this._leave(leave) : this.toBack()));
  }

  reset(): void {
    this._routingState.StopRoutingState = false;
    this._routingState.RoutingUrlBack = undefined;
  }

  private _leave(go: () => void): void {
    this._drafts.giveUp();
    go();
    this.reset();
    this.afterBack.emit();
  }
}
