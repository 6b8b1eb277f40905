/*
 * Shows one letter and starts what the user can do with it: answer, send, sign or print. `find`
 * reads the letter named by the route, `show` reports it to the bank as read, and the getters
 * derive their values from the current `record`. `send` and `apply` share the flag `isSending`, so
 * one can't start while the other runs, and both refresh the reading after a result.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Observable } from 'rxjs';

import { runNow } from 'corvane/core/utils/run-now';
import { applyDocumentAction } from 'corvane/document/apply-document-action';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CaptionViewModel } from 'corvane/mail/caption.view-model';
import { MailActions, MessageModes, MessagesTypes } from 'corvane/mail/mail.enums';
import { MailService } from 'corvane/mail/mail.service';
import { MessageModel } from 'corvane/mail/message.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AttachmentDownloadDirective } from 'corvane/mobile/file-share/attachment-download.directive';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { sendLetter } from 'src/app.mobile/custom.module/mail/send-letter';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/** One letter. Opening it marks it as read. */
@Component({
  selector: 'app-mail-message',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AttachmentDownloadDirective,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DateFormatPipe,
    ExpandableBlockComponent,
    PageComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './mail-message.component.html',
  styleUrl: './mail-message.component.scss',
})
export class MailMessageComponent extends RecordPage<MessageModel> {
  /**
   * Shared by `send` and `apply`. Both set it before their request and clear it in `finalize`,
   * which also runs after an error, so a failure doesn't block the next try.
   */
  isSending = false;
  protected readonly actions = MailActions;

  /** The bank has been told that the letter is read. */
  private _isRead = false;

  constructor(
    private readonly _mail: MailService,
    private readonly _documentActions: ITemplateRouteResolver,
    private readonly _notices: CompanyNoticesService,
    private readonly _router: Router,
  ) {
    super();
  }

  /**
   * Compares with `false` strictly: while no letter is loaded the value is `undefined`, and the
   * letter doesn't count as incoming.
   */
  get isIncome(): boolean {
    return this.record?.IsSource === false;
  }

  get canAnswer(): boolean {
    return this.isIncome && Boolean(this.record?.Actions.includes(MailActions.answer));
  }

  /**
   * Builds the view model anew at each read, so the caption follows the record after a refresh.
   */
  get statusCaption(): string {
    return this.record ? new CaptionViewModel(this.record).StatusCaption : '';
  }

  /**
   * Leads to the route ":id/:mode", where `NewMailPage` takes the id and the mode from the path.
   * Needs a loaded letter, as the router rejects an undefined segment.
   */
  create(): void {
    void this._router.navigate(['/cabinet/mail', MessagesTypes.inbox, this.record?.Id, MessageModes.answer]);
  }

  /** Sends a letter that was written or signed earlier. */
  send(letter: MessageModel): void {
    if (this.isSending) return;
    this.isSending = true;
    sendLetter(letter, this._documentActions, this._notices)
      .pipe(finalize(() => (this.isSending = false)))
      .subscribe(() => this.reading.refresh());
  }

  /** Signs the letter for users who may not send it, or removes the user's signature, so that the letter can be corrected. */
  apply(letter: MessageModel, action: MailActions): void {
    if (this.isSending) return;
    this.isSending = true;
    // The identity gets the letter itself as `Model`, so the action receives both in one object.
    applyDocumentAction(this._documentActions, Object.assign(letter.toIdentity(), { Model: letter }), action)
      .pipe(finalize(() => (this.isSending = false)))
      .subscribe(() => this.reading.refresh());
  }

  printMessage(): void {
    if (this.record?.Id) this._documentActions.printDocument(this.record.Id);
  }

  protected find(): Observable<MessageModel> {
    const { data, params } = this._route.snapshot;
    // The second argument is true for the boxes `inbox` and `unread`. A letter opened from
    // `outbox` passes false.
    return this._mail.getMessage(params['id'], data['box'] === MessagesTypes.inbox || data['box'] === MessagesTypes.unread);
  }

  protected override show({ Actions, Id }: MessageModel): void {
    // Letters without the action `end` aren't reported.
    if (this._isRead || !Id || !Actions.includes(MailActions.end)) return;
    // Set before the request, so that showing the letter again, as after a refresh, doesn't report
    // it twice.
    this._isRead = true;
    runNow(this._mail.notifyReadMessage(Id));
  }
}
