/*
 * Shows letters in the mail list and messages in the chat, with texts chosen to strain the layout.
 * Letters pass through create, which turns a plain dto into the caption model that mail-item
 * expects, while chat messages are plain objects given straight to chat-message.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CaptionViewModel } from 'corvane/mail/caption.view-model';
import { getDocumentIdentity } from 'corvane/mail/mail.kinds';
import { MessagesTypes } from 'corvane/mail/mail.enums';
import { MessageDto, MessageModel } from 'corvane/mail/message.model';
import { MailItemMobileComponent } from 'src/app.mobile/custom.module/mail/mail-item-mobile.component';
import { ChatMessageComponent } from 'src/app.mobile/pages/cabinet/chat-and-mail/chat-message.component';
import { DevStateComponent } from '../dev-state.component';

const long =
  'Просим предоставить договоры, акты, накладные и пояснения по операциям с основными контрагентами за последние четыре квартала';

@Component({
  selector: 'letters-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ChatMessageComponent, DevStateComponent, MailItemMobileComponent],
  template: `
    <dev-state name="Новое письмо с длинной темой"><mail-item [mail]="unread" [mailSegmentType]="boxes.inbox" /></dev-state>
    <dev-state name="Прочитанное, с ответом и вложением"><mail-item [mail]="answered" [mailSegmentType]="boxes.inbox" /></dev-state>
    <dev-state name="Черновик"><mail-item [mail]="draft" [mailSegmentType]="boxes.drafts" /></dev-state>
    <dev-state name="Чат">
      @for (message of messages; track message.id) {
        <chat-message visitorName="Анна" [message]="message" />
      }
    </dev-state>
  `,
})
export class LettersShowcaseComponent {
  /**
   * A template sees only members of its class, so the enum is exposed through a field.
   */
  protected readonly boxes = MessagesTypes;
  protected readonly unread = create(true, { caption: long, description: long, status: 'send', actions: ['end', 'answer'] });
  protected readonly answered = create(true, {
    ...{ caption: 'Вопрос о платеже', description: 'Уточните назначение', status: 'end', hasAnswer: true },
    attachment: [{ id: 1, fileName: 'Письмо.pdf' }],
  });
  protected readonly draft = create(false, {
    caption: '',
    description: '',
    status: 'new',
    signStatus: 0,
    actions: ['sign_and_send', 'delete'],
  });
  /**
   * The second message ends in an address with sixty letters in a row, which has no space to wrap
   * at. The third quotes a text that is itself JSON with a file name.
   */
  protected readonly messages = [
    { id: '1', timestamp: Date.now(), text: 'Вы в чате банка' },
    { id: '2', timestamp: Date.now(), text: `${long} https://velmora.example/${'a'.repeat(60)}`, sender: 'Мария', operator: {} },
    { id: '3', timestamp: Date.now(), text: 'Спасибо', sender: 'Анна', isReceived: true, quote: { text: '{"filename":"Счёт.pdf"}' } },
  ];
}

/**
 * The dto is spread last, so it can replace the default id and date. None of the letters here
 * does, so they all share id 1.
 */
function create(isFromBank: boolean, dto: MessageDto): CaptionViewModel {
  return new CaptionViewModel(new MessageModel(getDocumentIdentity(isFromBank), { id: 1, docDate: '2026-03-05', ...dto }));
}
