import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { MailActions, MessagesTypes } from 'corvane/mail/mail.enums';
import { MessageModel } from 'corvane/mail/message.model';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { canSendLetter } from './send-letter';

interface LetterButton {
  action: MailActions;
  title: string;
  icon: Icons;
}

const buttons: LetterButton[] = [
  { action: MailActions.end, title: 'Прочитано::letter', icon: Icons.eye_opened },
  { action: MailActions.answer, title: 'Ответить', icon: Icons.mail },
  { action: MailActions.sign_and_send, title: 'Отправить', icon: Icons.share },
  { action: MailActions.delete, title: 'Удалить', icon: Icons.bin },
];

/** A letter in a list, with what can be done about it there. Its list does it. */
@Component({
  selector: 'mail-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, DateFormatPipe, StatusComponent, TranslatePipe],
  templateUrl: './mail-item-mobile.component.html',
  styleUrl: './mail-item-mobile.component.scss',
})
export class MailItemMobileComponent {
  @Input({ required: true }) mail!: MessageModel;
  /** The box in which it is shown; without one it only opens. */
  @Input() mailSegmentType?: MessagesTypes;
  @Output() readonly action = new EventEmitter<MailActions>();

  protected readonly MailActions = MailActions;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  get buttons(): LetterButton[] {
    if (!this.mailSegmentType) return [];
    return buttons.filter(({ action }) =>
      action === MailActions.sign_and_send ? canSendLetter(this.mail) : this.mail.Actions.includes(action),
    );
  }

  /** The status of a letter from the bank says no more than the mark does. */
  get statusCaption(): string {
    return this.mail.IsSource ? getMergedStatusCaption(this.mail.Status) : '';
  }

  /** A letter that nobody has signed yet opens in its form. */
  selectAction(action: MailActions): void {
    this._element.nativeElement.scrollIntoView?.({ block: 'nearest', inline: 'center' });
    const { IsSource, Status } = this.mail;
    const isDraft = IsSource && Status.SignStatus === DocumentSignStatuses.not_signed;
    this.action.emit(action === MailActions.view && isDraft ? MailActions.update : action);
  }
}
