/*
 * Pages through the letters given to `initialize` and draws the current one with its attachments.
 * Until that call there is no active letter and the template stays empty. The first display and
 * each turn of the page go through `_show`, which keeps the index and the reported id in step. On
 * the last letter the button that leads on is replaced by one that emits `cancel`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { MessageModel } from 'corvane/mail/message.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AttachmentDownloadDirective } from 'corvane/mobile/file-share/attachment-download.directive';
import { EscapeHtmlPipe } from 'corvane/shared/pipes/escape-html.pipe';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** The letters that the user must read before anything else, one at a time. Emits `submit` with the id of each letter that was shown. */
@Component({
  selector: 'mail-required-list-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AttachmentDownloadDirective, CustomButtonComponent, EscapeHtmlPipe, IconButtonComponent, TranslatePipe],
  template: `
    @if (ActiveMessage; as letter) {
      <small>{{ letter.CreateDate }}</small>
      <h2>{{ letter.Caption }}</h2>
      @if (letter.FormatedDescription) {
        <div class="text" [innerHTML]="letter.FormatedDescription | sanitizeHtml"></div>
      } @else {
        <p class="text">{{ letter.Description }}</p>
      }
      @if (letter.Attachments?.length) {
        <b>{{ 'Приложенные документы:' | translate }}</b>
        @for (file of letter.Attachments; track file.Id) {
          <button type="button" class="file" [attachmentDownload]="file">
            {{ file.FileName || ('Документ без названия' | translate) }}
          </button>
        }
      }
      @if (MessagesLength > 1) {
        <div class="pager">
          <button
            type="button"
            icon-button="arrow_left"
            [disabled]="!ActiveIndex"
            [attr.aria-label]="'Предыдущее письмо' | translate"
            (click)="toggleMessage()"
          ></button>
          {{ ActiveIndex + 1 }}/{{ MessagesLength }}
          <button
            type="button"
            icon-button="arrow_left"
            class="next"
            [disabled]="isLast"
            [attr.aria-label]="'Следующее письмо' | translate"
            (click)="toggleMessage(true)"
          ></button>
        </div>
      }
      @if (isLast) {
        <app-custom-button (click)="cancel.next(true)">{{ 'Прочитано::letter' | translate }}</app-custom-button>
      } @else {
        <app-custom-button (click)="toggleMessage(true)">{{ 'Далее' | translate }}</app-custom-button>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
    }

    .text {
      margin: var(--space-3) 0 var(--space-4);
    }

    p {
      white-space: pre-line;
    }

    .file {
      display: block;
      width: 100%;
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
    }

    .pager {
      display: flex;
      align-items: center;
      justify-content: center;

      .next {
        transform: scaleX(-1);
      }
    }
  `,
})
export class MailRequiredListModal extends ModalBaseComponent {
  /**
   * Counts from zero, while the pager adds one: index 0 of three letters reads 1/3.
   */
  ActiveIndex = 0;

  private _letters: MessageModel[] = [];

  get ActiveMessage(): MessageModel | undefined {
    return this._letters[this.ActiveIndex];
  }

  get MessagesLength(): number {
    return this._letters.length;
  }

  /**
   * Of three letters only index 2 is the last. An empty list also gives true, as 0 is not less
   * than -1.
   */
  get isLast(): boolean {
    return this.ActiveIndex >= this.MessagesLength - 1;
  }

  /**
   * Reports the first id before it returns, so a host has to subscribe to `submit` before it calls
   * this, as `RequiredLettersService` does.
   */
  override initialize(letters: MessageModel[]): void {
    this._letters = letters;
    this._show(0);
  }

  /**
   * The index is held within the list: from index 2 of three letters, a step forward gives min(3,
   * 2) and stays at 2. Going back to a letter reports its id again, so listeners must accept the
   * same id more than once.
   */
  toggleMessage(next = false): void {
    this._show(Math.min(Math.max(this.ActiveIndex + (next ? 1 : -1), 0), this.MessagesLength - 1));
  }

  /**
   * The index has to be set first, because `ActiveMessage` reads it. In the other order the id of
   * the letter just left would be reported.
   */
  private _show(index: number): void {
    this.ActiveIndex = index;
    this.submit.next(this.ActiveMessage?.Id);
  }
}
