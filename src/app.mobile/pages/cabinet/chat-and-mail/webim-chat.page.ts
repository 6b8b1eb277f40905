/*
 * Runs the chat: it shows the history by day, sends texts and files, and takes the rating of the
 * operator. The conversation itself lives in WebimService; the page follows its `history$` and
 * `question$` between entering and leaving, and rebuilds `groups` whenever the history changes.
 * Sent messages aren't added here by hand. The rating sheet can be opened in two ways, by the user
 * or by a survey question, and `_isSurvey` remembers which, as the answer then goes a different
 * way.
 */
import { ChangeDetectionStrategy, Component, ElementRef, ViewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AsyncPipe } from '@angular/common';
import { map, of, Subscription, switchMap } from 'rxjs';

import { getChatFilePath } from 'corvane/chat/get-chat-file-path';
import { ChatMessage } from 'corvane/chat/webim-plugin';
import { getMessageTime } from 'corvane/chat/chat-text';
import { WebimService } from 'corvane/chat/webim.service';
import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { groupByDay } from 'corvane/core/utils/group-by-day';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { FileSystemService } from 'corvane/mobile/file-share/native/file-system.service';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { ChatMessageComponent } from './chat-message.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** The chat with the bank's operators. */
@Component({
  selector: 'app-webim-chat',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    IconButtonComponent,
    AsyncPipe,
    ChatMessageComponent,
    CustomAlertComponent,
    CustomButtonComponent,
    CustomIconComponent,
    CustomModalComponent,
    DateFormatPipe,
    FormsModule,
    KwNavigateBarModule,
    LoadStateComponent,
    TranslatePipe,
  ],
  templateUrl: './webim-chat.page.html',
  styleUrl: './webim-chat.page.scss',
})
export class WebimChatPage {
  readonly stars = [1, 2, 3, 4, 5];
  readonly isOperatorTyping$ = this._chat.operatorTyping$;
  readonly isChatClosed$ = this._chat.isClosed$;

  groups: { date?: Date; messages: ChatMessage[] }[] = [];
  /**
   * The function looks at `isOnlyOnPhone` when the reading starts, not when the field is created.
   * Outside the phone app it yields true at once and never starts the chat.
   */
  readonly conversation = new Reading(() => (this.isOnlyOnPhone ? of(true) : this._chat.initWebimAndLoadMessages().pipe(map(() => true))), {
    isFixed: true,
  });
  /** The chat only works in the app on a phone, so a browser doesn't offer to try again. */
  isOnlyOnPhone = false;
  newMsg = '';
  /**
   * Blocks a second sending until the first one has succeeded or failed.
   */
  isSending = false;
  /**
   * The message being answered, or null for an ordinary one.
   */
  repliedMessage: ChatMessage | null = null;
  /** The menu of the chat is open. */
  isMenuShown = false;
  isRatingShown = false;
  /**
   * 0 means that no star has been chosen yet.
   */
  rating = 0;

  /** The bank has asked for the rating. */
  private _isSurvey = false;
  /**
   * Holds both subscriptions of a visit, so that one `unsubscribe` ends them together.
   */
  private _visit?: Subscription;

  @ViewChild('end') private readonly _end?: ElementRef<HTMLElement>;

  constructor(
    private readonly _chat: WebimService,
    private readonly _modals: IModalService,
    private readonly _links: LinkOpenerService,
    private readonly _files: FileSystemService,
  ) {}

  get visitorName(): string {
    return this._chat.visitorName;
  }

  /** The operator who has written last. */
  get operatorId(): string | undefined {
    // Searches from the newest message back and skips those without an operator's id. With
    // operators 7, 9 and then a message of the visitor, the result is 9; if no operator has
    // written, it is undefined.
    return this._chat.history$.value.findLast(({ operator }) => operator?.id)?.operator?.id;
  }

  ionViewWillEnter(): void {
    // Subscribing comes before the reading starts, so that no history it brings is missed.
    this._visit = this._chat.history$.subscribe((history) => this._show(history));
    this._visit.add(
      this._chat.question$.subscribe((question) => {
        // Also passes over the `undefined` with which `closeRate` takes the question back.
        if (question?.type !== 'stars') return;
        this._isSurvey = true;
        this.openRate();
      }),
    );
    // Must be set before `read()`, which depends on it.
    this.isOnlyOnPhone = !this._chat.isAvailable;
    this.conversation.read();
  }

  /**
   * Undoes what entering has set up: the page stops listening first, then ends the reading and
   * leaves the chat.
   */
  ionViewWillLeave(): void {
    this._visit?.unsubscribe();
    this.conversation.end();
    this._chat.leave();
  }

  sendMessage(): void {
    const text = this.newMsg.trim();
    // Text made of spaces alone counts as empty.
    if (!text || this.isSending) return;
    // Kept aside because the field is cleared at once, while a failure has to put it back.
    const replied = this.repliedMessage;
    this.repliedMessage = null;
    this.isSending = true;
    this._chat.sendMessage(text, replied).subscribe({
      next: () => {
        this.isSending = false;
        // Text that was changed while the message was being sent is kept as the next message.
        if (this.newMsg.trim() === text) this.newMsg = '';
      },
      error: (failure) => {
        this.isSending = false;
        // After a failure the text stays, together with the message that it answers.
        this.repliedMessage = replied;
        this._modals.showError(failure);
      },
    });
  }

  attachFile(input: HTMLInputElement): void {
    // `files` can be null, and cancelling the choice gives an empty list; in both cases `file` is
    // undefined.
    const [file] = input.files ?? [];
    // Clearing lets the same file be chosen again, as the browser reports no change for an equal
    // value. The file has to be taken out first, because clearing also empties the list.
    input.value = '';
    if (!file) return;
    // The chat sends files by path, so the chosen file is first turned into one. A failure of
    // either step ends in the same error message.
    getChatFilePath(file, this._files)
      .pipe(switchMap((path) => this._chat.sendFile(path)))
      .subscribe({ error: (failure) => this._modals.showError(failure) });
  }

  typing(): void {
    this._chat.typingMessage(this.newMsg);
  }

  replyAction(message: ChatMessage): void {
    this.repliedMessage = message;
  }

  openLink(address: string): void {
    this._links.openInBrowser(address);
  }

  openSettings(): void {
    this.isMenuShown = !this.isMenuShown;
  }

  /**
   * Used for the survey too. The old rating is reset here, since closing leaves it in place.
   */
  openRate(): void {
    this.isMenuShown = false;
    this.rating = 0;
    this.isRatingShown = true;
  }

  closeRate(): void {
    // Closing a survey, answered or not, withdraws its question from the service.
    if (this._isSurvey) this._chat.question$.next(undefined);
    this.isRatingShown = this._isSurvey = false;
  }

  rateOperator(): void {
    const { operatorId, rating } = this;
    // The way of sending must be chosen before `closeRate`, which resets `_isSurvey`. A rating of
    // 4 goes out as the text '4' in a survey, otherwise as the number 4 with the operator's id.
    const answer = this._isSurvey ? this._chat.sendSurveyAnswer(String(rating)) : this._chat.rateOperator(operatorId ?? '', rating);
    this.closeRate();
    // The sheet is closed by now, so the result is reported in a separate message.
    answer.subscribe({
      next: () => this._modals.showSuccess('Спасибо за оценку!'),
      error: (failure) => this._modals.showError(failure),
    });
  }

  /**
   * Puts the days in ascending order, the oldest first, which leaves the newest at the end that
   * `scrollToBottom` goes to. `Number` turns each date into milliseconds for the subtraction.
   */
  groupMessagesByDate(messages: ChatMessage[]): WebimChatPage['groups'] {
    return groupByDay(messages, getMessageTime)
      .map(({ Key, Values }) => ({ date: Key, messages: Values }))
      .sort((one, other) => Number(one.date) - Number(other.date));
  }

  /** Scrolls to the newest message once it is drawn. */
  scrollToBottom(): void {
    // The timeout lets Angular draw the new `groups` first; scrolling at once would stop at the
    // old end. Nothing happens if the end marker isn't drawn.
    setTimeout(() => this._end?.nativeElement.scrollIntoView({ block: 'end' }));
  }

  /**
   * Gets the whole history each time, so the groups are replaced, not added to.
   */
  private _show(history: ChatMessage[]): void {
    this.groups = this.groupMessagesByDate(history);
    this.scrollToBottom();
  }
}
