import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subscription, take } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { companyEnd$ } from 'corvane/core/storage/company-holder';
import { runNow } from 'corvane/core/utils/run-now';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { letterNotices } from 'corvane/mail/letter-notices';
import { MailActions, MessageModes, MessagesTypes } from 'corvane/mail/mail.enums';
import { MailService } from 'corvane/mail/mail.service';
import { MessageModel } from 'corvane/mail/message.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AttachmentDownloadDirective } from 'corvane/mobile/file-share/attachment-download.directive';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';

/** One letter. Whoever opens it has read it. */
@Component({
  selector: 'app-mail-message',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AttachmentDownloadDirective,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DateFormatPipe,
    ExpandableBlockComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './mail-message.component.html',
  styleUrl: './mail-message.component.scss',
})
export class MailMessageComponent implements OnDestroy {
  message?: MessageModel;
  /** Why there is no letter. */
  failure = '';
  isSending = false;

  private _reading?: Subscription;

  constructor(
    private readonly _mail: MailService,
    private readonly _documentActions: ITemplateRouteResolver,
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _modals: IModalService,
  ) {
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => {
      this._reading?.unsubscribe();
      this.message = undefined;
    });
  }

  get isIncome(): boolean {
    return this.message?.IsSource === false;
  }

  get canAnswer(): boolean {
    return this.isIncome && Boolean(this.message?.Actions.includes(MailActions.answer));
  }

  /** What is signed already only has to be sent. */
  get canSend(): boolean {
    return Boolean(this.message?.Actions.some((action) => action === MailActions.send || action === MailActions.sign_and_send));
  }

  /** The status of a letter from the bank only says that the user is reading it. */
  get statusCaption(): string {
    return this.message?.IsSource ? getMergedStatusCaption(this.message.Status) : '';
  }

  ionViewWillEnter(): void {
    this.read();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  read(): void {
    const { data, params } = this._route.snapshot;
    const { id } = params;
    const isFromBank = data['box'] === MessagesTypes.inbox || data['box'] === MessagesTypes.unread;
    this.failure = '';
    this._reading?.unsubscribe();
    this._reading = this._mail.getMessage(id, isFromBank).subscribe({
      next: (message) => {
        this.message = message;
        if (message.Actions.includes(MailActions.end)) runNow(this._mail.notifyReadMessage(id));
      },
      error: (error) => (this.failure = ErrorModel.safeCast(error).ErrorText || 'Не удалось открыть письмо'),
    });
  }

  create(): void {
    void this._router.navigate(['/cabinet/mail', MessagesTypes.inbox, this.message?.Id, MessageModes.answer]);
  }

  send(): void {
    const { isSending, message } = this;
    if (!message || isSending) return;
    this.isSending = true;
    this._documentActions
      .signAndSend(Object.assign(message.toIdentity(), { Model: message }))
      .pipe(
        take(1),
        finalize(() => (this.isSending = false)),
      )
      .subscribe((outcome) => {
        const notice = letterNotices[outcome];
        if (notice) this._modals.showSuccess(notice);
        if (outcome !== 'cancelled') this.read();
      });
  }

  printMessage(): void {
    if (this.message?.Id) this._documentActions.printDocument(this.message.Id);
  }
}
