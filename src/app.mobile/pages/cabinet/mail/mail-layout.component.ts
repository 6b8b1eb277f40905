/*
 * Shows the letters of one box at a time, with filters by period, type and text, and runs the
 * actions on a letter. Whatever changes the box or a filter ends in `_read`, which opens `list`
 * with the current values; `list` then loads its pages through `MailService`. Changes made
 * elsewhere just set `_isOutdated`, and the next entry to the page reads again. The unread count
 * is read separately, and each new count also updates the letters already loaded. Signing and
 * sending share one lock, `_isSending`.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, map, take } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { hasNextPage } from 'corvane/core/lists/day-list';
import { PagedList } from 'corvane/core/lists/paged-list';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { runNow } from 'corvane/core/utils/run-now';
import { applyDocumentAction } from 'corvane/document/apply-document-action';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { CaptionViewModel } from 'corvane/mail/caption.view-model';
import { DictionaryMailTypeModel } from 'corvane/mail/mail-dictionaries';
import { isNonresAggreg } from 'corvane/mail/is-nonres-aggreg';
import { MailListFilterFormViewModel } from 'corvane/mail/mail-list-filter-form.view-model';
import { MailTypeCodes } from 'corvane/mail/mail-type-codes.enum';
import { MailActions, MailTypeDirectory, MessageModes, MessagesTypes } from 'corvane/mail/mail.enums';
import { LettersFilter, MailService } from 'corvane/mail/mail.service';
import { MessageModel } from 'corvane/mail/message.model';
import { UnreadMailModel } from 'corvane/mail/unread-mail.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { deleteLetter } from 'src/app.mobile/custom.module/mail/delete-letter';
import { MailItemMobileComponent } from 'src/app.mobile/custom.module/mail/mail-item-mobile.component';
import { sendLetter } from 'src/app.mobile/custom.module/mail/send-letter';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { pageAddresses } from '../page-addresses';
import { MailContainerService } from './mail-container.service';
import { MailFilterComponent } from './mail-filter.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

const { drafts, inbox, outbox, unread } = MessagesTypes;
/**
 * Decides which directory of types applies and whether letters can be marked as read, so a new box
 * with incoming letters belongs here.
 */
const fromBank: MessagesTypes[] = [inbox, unread];

/** Automatic answers that the bank creates in the company's name; they aren't shown. */
const hiddenMailToClientTypes: (string | undefined)[] = [MailTypeCodes.ChangesLegalAddressAnswer, MailTypeCodes.ChangesLegalDossierAnswer];

/** Only these boxes begin with a limited period, as letters pile up there. Unread letters and drafts are shown regardless of their age. */
const archives: MessagesTypes[] = [inbox, outbox];

/** The company's mailbox with the bank. */
@Component({
  selector: 'app-mail-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    CalendarInChipComponent,
    CustomButtonComponent,
    CustomChipComponent,
    IconButtonComponent,
    CustomSearchbarComponent,
    KwNavigateBarModule,
    ListEndComponent,
    LoadStateComponent,
    MailItemMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './mail-layout.component.html',
  styleUrl: './mail-layout.component.scss',
})
export class MailLayoutComponent implements OnDestroy {
  readonly segments = [
    { box: inbox, label: 'Входящие' },
    { box: unread, label: 'Непрочитанные' },
    { box: outbox, label: 'Исходящие' },
    { box: drafts, label: 'Черновики' },
  ];
  /**
   * Templates can't see constants of the module, so the value is repeated as a field.
   */
  readonly unreadBox = unread;
  /**
   * Relies on TypeScript assigning constructor parameter properties before field initialisers run.
   * With native class fields `_mail` would still be undefined here.
   */
  readonly unread$ = this._mail.unreadMail$;

  box = inbox;
  /** The period that the user has chosen. */
  period: DateRangeModel | null = null;
  /** The period that applies while the user hasn't chosen one. It ends today, and the list may stay open for days. */
  usualPeriod: DateRangeModel | null = null;
  search: string | null = null;

  /** The type codes for the filter; letters to the bank and from it have different types. */
  private readonly _mailTypes: Partial<Record<MailTypeDirectory, string>> = {};

  /**
   * The period in the filter is the user's own; when it is null, the usual one for the box is
   * worked out at load time.
   */
  readonly list = new PagedList<CaptionViewModel, LettersFilter>({
    idOf: ({ Id }) => Id,
    load: (filter, page) =>
      this._mail.getFilteredMail({ ...filter, period: filter.period ?? this._findUsualPeriod(filter) }, page).pipe(
        map(({ message, page: info }) => {
          // Hidden letters are removed after loading, so a page can hold fewer letters than were
          // received, or none. `hasMore` therefore comes from the page information and not from
          // the number of items.
          const items = filter.box === outbox ? message.filter(({ MailType }) => !hiddenMailToClientTypes.includes(MailType)) : message;
          return { items: CaptionViewModel.prepareData(items), hasMore: hasNextPage(info) };
        }),
      ),
  });

  /**
   * Starts as true, so the first entry to the page reads the list.
   */
  private _isOutdated = true;
  private _isSending = false;
  /** The number on the chip, which is read again together with the list. */
  private readonly _unread = new Reading(() => this._mail.getUnreadMessages());

  constructor(
    private readonly _router: Router,
    private readonly _modalService: IModalService,
    private readonly _mail: MailService,
    private readonly _documentActions: ITemplateRouteResolver,
    private readonly _container: MailContainerService,
    private readonly _notices: CompanyNoticesService,
  ) {
    // `takeUntilDestroyed` without an argument needs an injection context, so both subscriptions
    // must be made in the constructor. An empty count is skipped, as it says nothing about single
    // letters.
    _mail.unreadMail$.pipe(takeUntilDestroyed()).subscribe((counted) => counted && this._markRead(counted));
    // Doesn't read at once: the change usually happens while another page is on top, and
    // `ionViewWillEnter` looks at the flag on return.
    _mail.lettersChange$.pipe(takeUntilDestroyed()).subscribe(() => (this._isOutdated = true));
  }

  /**
   * Kept per direction and not per box. A type chosen in the inbox also applies to unread letters;
   * the outbox and drafts share another one, and each choice is still there when the user comes
   * back.
   */
  get mailType(): string | undefined {
    return this._mailTypes[this._direction];
  }

  set mailType(code: string | undefined) {
    this._mailTypes[this._direction] = code;
  }

  private get _direction(): MailTypeDirectory {
    return fromBank.includes(this.box) ? MailTypeDirectory.MailFromBank : MailTypeDirectory.MailToBank;
  }

  /**
   * The order goes from the narrowest case to the widest. A search within a chosen period gives
   * the first text, a type alone the second, an inbox with no filters the third because of its
   * usual period, and empty drafts the last.
   */
  get emptyText(): string {
    if (this.isSearchNarrow) return 'За выбранный период письма не найдены';
    if (this.hasFilter || this.search) return 'Письма не найдены';
    return this.usualPeriod ? 'За этот период писем нет' : 'Нет сообщений';
  }

  /** The letter may be outside the period that the user has chosen. */
  get isSearchNarrow(): boolean {
    return Boolean(this.search && this.period);
  }

  /**
   * Leaves out the search and the usual period, as neither is a filter that the user has set.
   */
  get hasFilter(): boolean {
    return Boolean(this.period || this.mailType);
  }

  /** Reads again, as the page stays alive while a letter is read or written. */
  ionViewWillEnter(): void {
    // Reading this property also clears it, so it is read once into a constant; a second read
    // would give undefined.
    const wanted = this._container.MessagesType;
    if (wanted && wanted !== this.box) {
      this.box = wanted;
      this._isOutdated = true;
    }
    // The count is resumed at every entry, even when the list is still up to date and isn't read
    // again.
    this._unread.resume();
    if (this._isOutdated) this._read();
  }

  ionViewWillLeave(): void {
    this._unread.end();
  }

  ngOnDestroy(): void {
    // The list isn't cleared on leaving, so the loaded letters are still there when the user
    // returns from one of them.
    this.list.clear();
  }

  onSegmentChange(box: MessagesTypes): void {
    // A tap on the current segment changes nothing and so causes no requests.
    if (box === this.box) return;
    this.box = box;
    this._unread.refresh();
    // The search and the chosen period carry over to the new box; the type carries over if the
    // direction is the same.
    this._read();
  }

  onPeriodChange(period: DateRangeModel): void {
    this.period = period;
    this._read();
  }

  find(text: string | null): void {
    this.search = text;
    this._read();
  }

  /**
   * Keeps the text and drops the chosen period. As a search has no usual period either, the next
   * load covers letters of all dates.
   */
  searchAll(): void {
    this.period = null;
    this._read();
  }

  reset(): void {
    this.period = null;
    // Clears the type for the current direction; one chosen for the other direction remains, and
    // so does the search.
    this.mailType = undefined;
    this._read();
  }

  openFilterModal(): void {
    this._mail
      .getMailTypes()
      .pipe(take(1))
      .subscribe((types) => {
        // The sheet is created after the types have arrived, and its instance is filled before
        // `open`, so it never appears with an empty list.
        const container = this._modalService.showModal(MailFilterComponent);
        const { instance } = container.InnerComponent;
        instance.types = this.filterMailTypes(types);
        // With no type chosen the code is undefined, which marks the first entry.
        instance.selectedType = { Code: this.mailType };
        // One choice ends the subscription. A sheet dismissed without a choice leaves the filter
        // and the list as they are.
        instance.submit.pipe(take(1)).subscribe((code?: string) => {
          container.close();
          this.mailType = code;
          this._read();
        });
        void container.open();
      });
  }

  /** Letters to the bank and from it have different types; the first entry stands for all. */
  filterMailTypes(types: DictionaryMailTypeModel[]): MailFilterComponent['types'] {
    // The first entry carries no code, so choosing it sets `mailType` to undefined and thereby
    // removes the filter.
    return [{ Caption: 'Все' }, ...types.filter(({ VelmoraMailType }) => VelmoraMailType === this._direction)];
  }

  write(): void {
    void this._router.navigateByUrl('/cabinet/mail/new-mail');
  }

  performAction(action: MailActions, mail: CaptionViewModel): void {
    const { Id = '', Message } = mail;
    // Includes the current box, so the same letter has a different address in the inbox and among
    // the unread ones.
    const link = ['/cabinet/mail', this.box, Id];
    switch (action) {
      case MailActions.view:
        return void this._router.navigate(link);
      case MailActions.update:
        // The same split as in the list of claims: letters recognised by `isNonresAggreg` are
        // edited on their own page, others below their box.
        return void this._router.navigate(
          isNonresAggreg(Message) ? [pageAddresses.aggregatorLetter, 'update', Id] : [...link, MessageModes.update],
        );
      case MailActions.answer:
        return void this._router.navigate([...link, MessageModes.answer]);
      case MailActions.end:
        return this.markMailAsReaded(mail);
      case MailActions.print:
        return this._documentActions.printDocument(Id);
      case MailActions.sign_and_send:
        return this.signAndSendMail(Message);
      // Both signing actions go through `_apply`, which passes the action on unchanged.
      case MailActions.sign_on_client:
      case MailActions.delete_sign:
        return this._apply(action, Message);
      case MailActions.delete:
        return this.deleteMail(mail);
    }
  }

  /** The letter leaves the unread ones and the badges change before the bank answers. */
  markMailAsReaded({ Id = '' }: CaptionViewModel): void {
    runNow(this._mail.notifyReadMessage(Id));
  }

  signAndSendMail(mail: MessageModel): void {
    // The lock is shared with `_apply`, so a second tap, or signing during sending, is ignored
    // until the first operation ends.
    if (this._isSending) return;
    this._isSending = true;
    sendLetter(mail, this._documentActions, this._notices)
      .pipe(
        take(1),
        finalize(() => (this._isSending = false)),
      )
      .subscribe((outcome) => {
        // A cancelled sending has changed nothing; after any other outcome the letter may have
        // changed, so the list is read again.
        if (outcome !== 'cancelled') this._read();
      });
  }

  deleteMail(mail: CaptionViewModel): void {
    // The letter is taken out of the loaded list by the callback, which saves a new reading and
    // keeps the pages already loaded.
    deleteLetter(mail.Id, this._modalService, this._mail, () => this.list.remove(mail));
  }

  private _apply(action: MailActions, mail: MessageModel): void {
    if (this._isSending) return;
    this._isSending = true;
    // The identity gets the whole letter attached as `Model`, so the action has both in one
    // object.
    applyDocumentAction(this._documentActions, Object.assign(mail.toIdentity(), { Model: mail }), action)
      .pipe(finalize(() => (this._isSending = false)))
      .subscribe((isDone) => isDone && this._read());
  }

  private _read(): void {
    // Cleared before the request starts, so a change reported while it is running marks the list
    // as outdated again.
    this._isOutdated = false;
    const { box, mailType, period, search } = this;
    this.list.open({ box, mailType, search, period });
  }

  /**
   * Returns the period and also stores it, since `emptyText` tells by it whether older letters may
   * exist. An inbox without a search gets the default range; drafts, or an inbox with a search,
   * get null. It isn't called while the user's own period applies, but then `emptyText` returns
   * before it looks at the stored value.
   */
  private _findUsualPeriod({ box, search }: LettersFilter): DateRangeModel | null {
    // A search covers all letters, as users seldom remember when a letter came.
    return (this.usualPeriod = box && archives.includes(box) && !search ? MailListFilterFormViewModel.getDefaultRange() : null);
  }

  /** Also marks letters that were read elsewhere, and removes them from the list of unread ones. */
  private _markRead({ Ids }: UnreadMailModel): void {
    // Read marks concern letters from the bank; without this check all letters in the outbox and
    // drafts would count as read, as their ids aren't among the unread ones.
    if (!fromBank.includes(this.box)) return;
    for (const mail of this.list.Items) {
      const { Message } = mail;
      // `Ids` holds the letters that are still unread. If it contains just "5", letter 5 stays
      // unread and letter 7 becomes read, loses the action that marks it as read and, in the
      // unread box, leaves the list. In the inbox it stays visible.
      Message.IsReaded = !Ids.includes(String(mail.Id));
      if (!Message.IsReaded) continue;
      Message.Actions = Message.Actions.filter((action) => action !== MailActions.end);
      if (this.box === unread) this.list.remove(mail);
    }
  }
}
