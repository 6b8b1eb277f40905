/*
 * Shows a paged list of the letters sent to the bank during the last month and opens them for
 * reading or editing. `list` fetches page after page through `MailService` and turns the messages
 * into view models for the template. It is opened anew whenever the page is entered and cleared
 * when the component is destroyed. Actions on an item all end in `open`, which chooses the
 * address.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { map } from 'rxjs';

import { hasNextPage } from 'corvane/core/lists/day-list';
import { PagedList } from 'corvane/core/lists/paged-list';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { CaptionViewModel } from 'corvane/mail/caption.view-model';
import { isNonresAggreg } from 'corvane/mail/is-nonres-aggreg';
import { MailActions, MessageModes, MessagesTypes } from 'corvane/mail/mail.enums';
import { MailService } from 'corvane/mail/mail.service';
import { MailItemMobileComponent } from 'src/app.mobile/custom.module/mail/mail-item-mobile.component';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../page-addresses';

/** The company's letters to the bank of the last month. */
@Component({
  selector: 'app-client-claims',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ListEndComponent, MailItemMobileComponent, PageComponent],
  template: `
    <app-page
      title="Заявки"
      urlBack="/cabinet/chat-and-mail"
      skeleton="historyItem"
      failedText="Не удалось получить письма"
      emptyIcon="letters"
      emptyText="За последний месяц писем в банк не было"
      [of]="list"
    >
      @for (mail of list.Items; track mail.Id) {
        <mail-item [mail]="mail" (action)="open($event, mail)" />
      }
      <app-list-end failedText="Не удалось получить письма" [list]="list" (more)="list.loadMore()" />
    </app-page>
  `,
  styles: `
    mail-item + mail-item {
      margin-top: var(--space-3);
    }
  `,
})
export class ClientClaimsComponent implements OnDestroy {
  /**
   * The filter argument is ignored because the period is fixed here. The period is worked out at
   * each load, so a page left open past midnight may ask for a slightly different month.
   */
  readonly list = new PagedList<CaptionViewModel>({
    idOf: ({ Id }) => Id,
    load: (_, page) =>
      this._mail
        .getFilteredMail({ period: DateRangeModel.getLastMonth() }, page)
        .pipe(map(({ message, page: info }) => ({ items: CaptionViewModel.prepareData(message), hasMore: hasNextPage(info) }))),
  });

  constructor(
    private readonly _mail: MailService,
    private readonly _router: Router,
  ) {}

  ionViewWillEnter(): void {
    // Also runs on the way back from a letter, so a change made there can appear in the list.
    this.list.open();
  }

  ngOnDestroy(): void {
    this.list.clear();
  }

  /**
   * Just `update` leads to a form; any other action opens the letter for reading.
   */
  open(action: MailActions, { Message: mail }: CaptionViewModel): void {
    const letter = ['/cabinet/mail', MessagesTypes.outbox, mail.Id];
    // Letters that `isNonresAggreg` recognises have a form of their own. With the id 7 that gives
    // the aggregator address, "update" and 7; other letters use the outbox address with 7 and the
    // update mode at its end.
    const form = isNonresAggreg(mail) ? [pageAddresses.aggregatorLetter, 'update', mail.Id] : [...letter, MessageModes.update];
    void this._router.navigate(action === MailActions.update ? form : letter);
  }
}
