/*
 * Lists the ways to write to the bank and opens the chosen one. Each row comes from the `channels`
 * table, and its badge listens to a stream of unread messages. Entering the page asks the chat and
 * the mail for fresh counters, and leaving it drops those requests. The requests and the badges
 * meet only in the services: the page doesn't pass the numbers on itself.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, map, merge, Observable, of, Subscription } from 'rxjs';

import { WebimService } from 'corvane/chat/webim.service';
import { MailService } from 'corvane/mail/mail.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../page-addresses';

/**
 * One row of the page. Title and note are translation keys.
 */
interface Channel {
  title: string;
  note: string;
  icon: Icons;
  /**
   * Serves as the address to open and as the `track` key of the row, so it must be unique.
   */
  link: string;
  /**
   * The template tests the number for truth: 3 draws a badge, while 0 and null draw none.
   */
  unread$: Observable<number | null>;
}

/** The chat with the bank, and the letters. */
@Component({
  selector: 'app-chat-and-mail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, ContainerWithArrowComponent, ContainerWithShadowComponent, CustomIconComponent, PageComponent, TranslatePipe],
  template: `
    <app-page title="Чат и письма" [showBack]="false">
      @for (channel of channels; track channel.link) {
        <app-container-with-shadow>
          <app-container-with-arrow (click)="open(channel.link)">
            <span class="row">
              <app-custom-icon color="var(--brand)" width="24" height="24" [name]="channel.icon" />
              <span>
                {{ channel.title | translate }}
                <small>{{ channel.note | translate }}</small>
              </span>
              @if (channel.unread$ | async; as count) {
                <span class="badge" [attr.aria-label]="('Не прочитано:' | translate) + ' ' + count">{{ count }}</span>
              }
            </span>
          </app-container-with-arrow>
        </app-container-with-shadow>
      }
    </app-page>
  `,
  styles: `
    app-container-with-shadow + app-container-with-shadow {
      margin-top: var(--space-3);
    }

    .row {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: var(--touch-target);

      > span:not(.badge) {
        flex: 1 1 0;
        min-width: 0;
      }
    }

    .badge {
      flex: none;
      min-width: 24px;
      padding: 0 var(--space-2);
      font: var(--font-small);
      font-weight: 600;
      line-height: 24px;
      color: var(--text-on-brand);
      text-align: center;
      background: var(--danger);
      border-radius: var(--radius-round);
    }
  `,
})
export class ChatAndMailPage {
  /**
   * The initializer reads `_chat` and `_mail`, so the constructor's parameter properties have to
   * be assigned before the fields. TypeScript does this when it compiles fields to assignments;
   * native class fields would run first and find both undefined. For the letters, `{ Count: 5 }`
   * becomes 5 and a missing object becomes null. The claims have no counter, so their stream gives
   * a single null.
   */
  readonly channels: Channel[] = [
    {
      title: 'Онлайн-консультант',
      note: 'Ответим на вопросы в чате',
      icon: Icons.chat,
      link: '/cabinet/chat-and-mail/chat',
      unread$: this._chat.unreadMessages$,
    },
    {
      title: 'Письма',
      note: 'Официальная переписка с банком',
      icon: Icons.mail,
      link: pageAddresses.letters,
      unread$: this._mail.unreadMail$.pipe(map((unread) => unread?.Count ?? null)),
    },
    {
      title: 'Заявки',
      note: 'Что вы писали в банк за последний месяц',
      icon: Icons.orders,
      link: '/cabinet/client-claims',
      unread$: of(null),
    },
  ];

  /**
   * The requests of the latest visit, kept so that leaving can stop them.
   */
  private _counting?: Subscription;

  constructor(
    private readonly _chat: WebimService,
    private readonly _mail: MailService,
    private readonly _router: Router,
  ) {}

  /**
   * Ionic keeps pages alive in its stack, so this hook, unlike `ngOnInit`, also runs when the user
   * comes back, and the counters are asked for again.
   */
  ionViewWillEnter(): void {
    // The counters are optional: without them the page works as well.
    const chat = this._chat.initWebimAndGetCounter().pipe(catchError(() => EMPTY));
    // Both requests run side by side. The chat's error is swallowed before the merge, so a failed
    // chat leaves the mail request running. The emitted values are ignored, as the badges have
    // their own streams.
    this._counting = merge(chat, this._mail.getUnreadMessages()).subscribe();
  }

  /**
   * Ending the merged subscription ends both requests at once.
   */
  ionViewWillLeave(): void {
    this._counting?.unsubscribe();
  }

  /**
   * Expects a full address from the root, as `navigateByUrl` doesn't resolve against the current
   * route.
   */
  open(address: string): void {
    void this._router.navigateByUrl(address);
  }
}
