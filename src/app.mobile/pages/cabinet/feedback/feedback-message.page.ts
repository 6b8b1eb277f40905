/*
 * Shows a mobile form with a message and an e-mail address and sends both to the bank. The base
 * page supplies `Model`, which `begin` provides through `open`, and the template renders the
 * fields only while there is a model. The button leads to `sendFeedbackMessage`, which turns the
 * form into a request and hands it to `saveRecord` together with the success text and the step
 * that leaves the page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { FeedbackMessageService } from 'corvane/bank-contacts/feedback-message.service';
import { FeedbackMessageViewModel } from 'corvane/bank-contacts/feedback-message.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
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
    <app-page [title]="title" [form]="Model">
      @if (Model; as model) {
        <kw-form-group isFirst>
          <textarea-control [minHeight]="240" [showSymbolsCount]="true" [model]="model.ControlsMap.message" [form]="model.Form" />
          <text-control [model]="model.ControlsMap.email" [form]="model.Form" />
        </kw-form-group>
        <app-custom-button [disabled]="model.Form.invalid" [loading]="model.isUnderWay" (click)="sendFeedbackMessage()">
          {{ 'Отправить' | translate }}
        </app-custom-button>
      }
    </app-page>
  `,
  styles: `
    app-custom-button {
      margin-top: var(--space-6);
    }
  `,
})
export class FeedbackMessagePage extends KeptFormPage<FeedbackMessageViewModel> {
  readonly title = 'Написать отзыв';
  readonly backRoute = pageAddresses.contactBank;

  constructor(
    private readonly _service: FeedbackMessageService,
    private readonly _router: Router,
  ) {
    super();
  }

  override begin(): void {
    this.open(() => new FeedbackMessageViewModel());
  }

  /** After a failure the message stays in the form. */
  sendFeedbackMessage(): void {
    const { Model: form } = this;
    // The button reflects two of these conditions, but the method doesn't rely on the template:
    // with no model, a sending under way or an invalid field it returns before a request is
    // created.
    if (!form || form.isUnderWay || form.Form.invalid) return;
    // `replaceUrl` puts the contact page in the place of this form in the history, so going back
    // doesn't lead to a message that has already been sent.
    this.saveRecord(
      form,
      this._service.sendMessage(form.toModel()),
      'Отзыв успешно отправлен в Банк',
      () => void this._router.navigateByUrl(this.backRoute, { replaceUrl: true }),
    );
  }
}
