import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subscription } from 'rxjs';

import { FeedbackMessageService } from 'corvane/bank-contacts/feedback-message.service';
import { FeedbackMessageViewModel } from 'corvane/bank-contacts/feedback-message.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../page-addresses';

/** The user writes to the bank, which answers by e-mail. */
@Component({
  selector: 'feedback-message',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    KwFormGroupMobileComponent,
    PageComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    <app-page [title]="title" [isForm]="true">
      <kw-form-group isFirst>
        <textarea-control [minHeight]="240" [showSymbolsCount]="true" [model]="model.ControlsMap.message" [form]="model.Form" />
        <text-control [model]="model.ControlsMap.email" [form]="model.Form" />
      </kw-form-group>
      <app-custom-button [disabled]="model.Form.invalid" [loading]="isloading" (click)="sendFeedbackMessage()">
        {{ 'Отправить' | translate }}
      </app-custom-button>
    </app-page>
  `,
  styles: `
    app-custom-button {
      margin-top: var(--space-6);
    }
  `,
})
export class FeedbackMessagePage implements OnDestroy {
  readonly title = 'Написать отзыв';
  readonly backRoute = pageAddresses.contactBank;
  readonly model = new FeedbackMessageViewModel();
  isloading = false;

  private _sending?: Subscription;

  constructor(
    private readonly _service: FeedbackMessageService,
    private readonly _modals: IModalService,
    private readonly _router: Router,
  ) {}

  /** The page lives on in its tab: a late answer must not lead the user away from another. */
  ionViewWillLeave(): void {
    this._sending?.unsubscribe();
  }

  ngOnDestroy(): void {
    this._sending?.unsubscribe();
    this.model.unsubscribeFromChanges();
  }

  /** What could not be sent stays in the form: nobody writes it twice. */
  sendFeedbackMessage(): void {
    if (this.isloading || this.model.Form.invalid) return;
    this.isloading = true;
    this._sending = this._service
      .sendMessage(this.model.toModel())
      .pipe(finalize(() => (this.isloading = false)))
      .subscribe({
        next: () => {
          this._modals.showSuccess('Отзыв успешно отправлен в Банк');
          this.model.Form.reset();
          void this._router.navigateByUrl(this.backRoute, { replaceUrl: true });
        },
        error: (failure) => this._modals.showError(failure),
      });
  }
}
