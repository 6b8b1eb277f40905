/*
 * Draws one message and decides by its author how it looks. `side` sets the CSS class of the host
 * and governs the avatar, the sender's name, the delivery state and the reply button. The text is
 * split into words so that addresses inside it become buttons. The component opens and sends
 * nothing itself: it emits `openLink` and `reply`, and the parent acts on them.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ChatWord, getMessageTime, getQuoteText, splitWords } from 'corvane/chat/chat-text';
import { ChatMessage } from 'corvane/chat/webim-plugin';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';

/** A message of the chat, aligned by its author. */
@Component({
  selector: 'chat-message',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, DateFormatPipe, TranslatePipe],
  template: `
    @if (side === 'incoming') {
      <span class="avatar">
        @if (message.operator?.avatar && !isAvatarLost) {
          <img alt="" [src]="message.operator?.avatar" (error)="isAvatarLost = true" />
        } @else {
          <app-custom-icon name="support" width="20" height="20" color="var(--brand)" />
        }
      </span>
    }
    <div class="message">
      @if (side === 'incoming') {
        <b>{{ message.sender }}</b>
      }
      @if (message.quote; as quote) {
        <blockquote>
          @if (quote.url; as url) {
            <button type="button" class="link" (click)="openLink.emit(url)">{{ quoteText | translate }}</button>
          } @else {
            {{ quoteText | translate }}
          }
        </blockquote>
      }
      @if (message.url; as url) {
        <button type="button" class="link" (click)="openLink.emit(url)">{{ message.text || ('Вложение' | translate) }}</button>
      } @else {
        <p>
          @for (word of viewText; track $index) {
            @if (word.isUrl) {
              <button type="button" class="link" (click)="openLink.emit(word.text)">{{ word.text }}</button>&ngsp;
            } @else {
              {{ word.text }}
            }
          }
        </p>
      }
      <small>
        {{ time | dateFormat: 'HH:mm' }}
        @if (side === 'outgoing') {
          {{ (message.isRead ? 'Прочитано' : message.isReceived ? 'Доставлено' : 'Отправлено') | translate }}
        }
      </small>
    </div>
    @if (canBeReplied) {
      <button type="button" class="reply" (click)="reply.emit()">{{ 'Ответить' | translate }}</button>
    }
  `,
  host: { '[class]': 'side' },
  styleUrl: './chat-message.component.scss',
})
export class ChatMessageComponent implements OnChanges {
  @Input({ required: true }) message!: ChatMessage;
  /**
   * Compared with the sender to find the visitor's own messages. Left empty, it makes no message
   * 'outgoing', because a message without an operator and a sender counts as 'info' first.
   */
  @Input() visitorName = '';
  @Output() readonly reply = new EventEmitter<void>();
  /** Emits the address of the message's file, or of a link in its text. */
  @Output() readonly openLink = new EventEmitter<string>();

  /**
   * Set when the picture fails to load, which swaps in the icon. It is never reset, so the failed
   * address isn't tried again while this component lives.
   */
  protected isAvatarLost = false;
  protected viewText: ChatWord[] = [];

  /**
   * Splitting here, not in a getter, spares the work at each change detection. It runs when an
   * input gets a new value, so a text changed inside the same message object would not be split
   * again. The getters below do see such changes.
   */
  ngOnChanges(): void {
    this.viewText = splitWords(this.message.text);
  }

  /** Notices of the chat itself belong to neither side. */
  get side(): 'outgoing' | 'incoming' | 'info' {
    // The order of the checks matters. With `visitorName` 'Guest', a message from 'Guest' without
    // an operator is 'outgoing'. The same name with an operator is 'incoming', and so is any other
    // sender.
    const { operator, sender } = this.message;
    if (!operator && !sender) return 'info';
    return !operator && sender === this.visitorName ? 'outgoing' : 'incoming';
  }

  /**
   * Both the visitor's own messages and the operator's can be answered.
   */
  get canBeReplied(): boolean {
    return this.side !== 'info';
  }

  get quoteText(): string {
    return getQuoteText(this.message.quote?.text);
  }

  get time(): Date {
    return getMessageTime(this.message);
  }
}
